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

/// A dialog that gives the keyboard back.
template <class Dialog>
class InFront : public Dialog {
  public:
    using Dialog::Dialog;
    void setVisible(bool visible) override {
        if (!visible) Window::handOver(*this);
        Dialog::setVisible(visible);
    }
};

bool runInFront(QDialog& dialog) {
    // The window in front may close meanwhile; deleted, it would take the dialog along.
    const handler::Frame frame;
    dialog.setWindowFlag(Qt::WindowStaysOnTopHint, Window::isAnyTopmost());
    return dialog.exec() == QDialog::Accepted;
}

QString choose(QFileDialog::FileMode what, const QString& title, const QString& folder,
               const QString& filter = {}) {
    if (fileAnswer) return fileAnswer(title);
    InFront<QFileDialog> dialog(Window::front(), title, folder, filter);
    dialog.setFileMode(what);
    dialog.setOption(QFileDialog::ShowDirsOnly, what == QFileDialog::Directory);
    return runInFront(dialog) ? dialog.selectedFiles().value(0) : QString();
}
}  // namespace

int ask(const QString& title, const QString& text, Icon icon, Buttons buttons, int defaultButton) {
    if (answer) return answer({title, text, icon, buttons, defaultButton});

    InFront<QMessageBox> box(qtIcon(icon), title, QString(), QMessageBox::NoButton,
                             Window::front());
    // Texts come from files and from the network: none is taken for markup.
    box.setTextFormat(Qt::PlainText);
    box.setText(text);
    QList<QPushButton*> choices;
    if (buttons == YesNo) {
        choices = {box.addButton(QStringLiteral("&Evet"), QMessageBox::YesRole),
                   box.addButton(QStringLiteral("&Hayır"), QMessageBox::NoRole)};
    } else {
        choices = {box.addButton(QStringLiteral("Tamam"), QMessageBox::AcceptRole)};
    }
    box.setDefaultButton(choices.value(defaultButton - 1, choices.first()));
    box.setEscapeButton(choices.last());
    runInFront(box);
    return int(choices.indexOf(box.clickedButton())) + 1;
}

QString openFile(const QString& title, const QString& folder, const QString& filter) {
    return choose(QFileDialog::ExistingFile, title, folder, filter);
}

QString chooseFolder(const QString& title, const QString& folder) {
    return choose(QFileDialog::Directory, title, folder);
}

bool setUpPrinter(QPrinter& printer) {
    if (printerAnswer) return printerAnswer(printer);
    InFront<QPrintDialog> dialog(&printer, Window::front());
    return runInFront(dialog);
}

void answerWith(std::function<int(const Asked&)> newAnswer) { answer = std::move(newAnswer); }
void answerFileWith(std::function<QString(const QString&)> newAnswer) {
    fileAnswer = std::move(newAnswer);
}
void answerPrinterWith(std::function<bool(QPrinter&)> newAnswer) {
    printerAnswer = std::move(newAnswer);
}
}  // namespace questions
