#include "zadiz/app/mail_text.h"

#include "zadiz/app/maker.h"

MailText::MailText(QWidget* parent) : LineEdit(parent, "sle_1") {
    setText(maker::kMail);
    setReadOnly(true);
    setFrame(false);
    setTextMargins(-2, 0, -3, 0);  // in line with the plain texts above and below it
    QPalette look = palette();
    look.setColor(QPalette::Base, Qt::transparent);
    look.setColor(QPalette::Text, QColor(0, 0, 255));
    setPalette(look);
}
