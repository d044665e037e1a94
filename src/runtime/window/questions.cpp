#include "runtime/window/questions.h"

#include <QApplication>
#include <QFileDialog>
#include <QMessageBox>
#include <QPrintDialog>
#include <QPushButton>

#include "runtime/window/window.h"

namespace questions {
namespace {
std::function<int(const Asked&)> answer;
std::function<QString(const QString&)> fileAnswer;
std::function<bool(QPrinter&)> printerAnswer;

QMessageBox::Icon qtIcon(Icon icon) {
    switch (icon) {
        case Information:
            return QMessageBox::Information;
        case Question:
            return QMessageBox::Question;
        case Exclamation:
            return QMessageBox::Warning;
        case Stop:
            return QMessageBox::Critical;
        case NoIcon:
            break;
    }
    return QMessageBox::NoIcon;
}
}  // namespace

int ask(const QString& title, const QString& text, Icon icon, Buttons buttons, int defaultButton) {
    if (answer) return answer({title, text, icon, buttons, defaultButton});

    QMessageBox box(qtIcon(icon), title, QString(), QMessageBox::NoButton, Window::front());
    // Texts come from files and from the network: none is taken for markup.
    box.setTextFormat(Qt::PlainText);
    box.setText(text);
    QList<QPushButton*> choices;
    if (buttons == YesNo) {
        choices = {box.addButton(QStringLiteral("Evet"), QMessageBox::YesRole),
                   box.addButton(QStringLiteral("Hayır"), QMessageBox::NoRole)};
    } else {
        choices = {box.addButton(QStringLiteral("Tamam"), QMessageBox::AcceptRole)};
    }
    box.setDefaultButton(choices.value(defaultButton - 1, choices.first()));
    box.setEscapeButton(choices.last());
    // Behind a window that stays on top, it would hold up the program unseen.
    box.setWindowFlag(Qt::WindowStaysOnTopHint,
                      std::ranges::any_of(QApplication::topLevelWidgets(), [](QWidget* widget) {
                          return widget->isVisible() &&
                                 widget->windowFlags().testFlag(Qt::WindowStaysOnTopHint);
                      }));
    box.exec();
    return int(choices.indexOf(box.clickedButton())) + 1;
}

QString openFile(const QString& title, const QString& folder, const QString& filter) {
    if (fileAnswer) return fileAnswer(title);
    return QFileDialog::getOpenFileName(Window::front(), title, folder, filter);
}

QString chooseFolder(const QString& title, const QString& folder) {
    if (fileAnswer) return fileAnswer(title);
    return QFileDialog::getExistingDirectory(Window::front(), title, folder);
}

bool setUpPrinter(QPrinter& printer) {
    if (printerAnswer) return printerAnswer(printer);
    return QPrintDialog(&printer, Window::front()).exec() == QDialog::Accepted;
}

void answerWith(std::function<int(const Asked&)> newAnswer) { answer = std::move(newAnswer); }
void answerFileWith(std::function<QString(const QString&)> newAnswer) {
    fileAnswer = std::move(newAnswer);
}
void answerPrinterWith(std::function<bool(QPrinter&)> newAnswer) {
    printerAnswer = std::move(newAnswer);
}
}  // namespace questions
