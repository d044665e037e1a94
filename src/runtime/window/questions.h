#pragma once
#include <QString>
#include <functional>

class QPrinter;

/// Every question to the user goes through here, belongs to the window in front, and can be
/// answered in advance by a test.
namespace questions {
enum Icon { Information, Question, Exclamation, Stop, NoIcon };
enum Buttons { Ok, YesNo };

/// Shows a message as plain text. Answers 1 for the first button and 2 for the second; closing the
/// box is the last button.
int ask(const QString& title, const QString& text, Icon icon = Information, Buttons buttons = Ok,
        int defaultButton = 1);

/// Filters as in "Resimler (*.png *.jpg)". Empty when the user gives up.
QString openFile(const QString& title, const QString& folder, const QString& filter);
QString chooseFolder(const QString& title, const QString& folder);
/// Lets the user choose and set the printer. False when the user gives up.
bool setUpPrinter(QPrinter& printer);

struct Asked {
    QString title, text;
    Icon icon;
    Buttons buttons;
    int defaultButton;
};
/// For tests, and when nobody is there: answers instead of the user. Null gives the user back.
void answerWith(std::function<int(const Asked&)> answer);
void answerFileWith(std::function<QString(const QString& title)> answer);
void answerPrinterWith(std::function<bool(QPrinter&)> answer);
}  // namespace questions
