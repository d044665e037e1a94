#include "zadiz/app/mail_text.h"

#include "zadiz/app/maker.h"

MailText::MailText(QWidget* parent) : LineEdit(parent, "sle_1") {
    setText(maker::kMail);
    setReadOnly(true);
    setFrame(false);
    QPalette look = palette();
    look.setColor(QPalette::Base, Qt::transparent);
    look.setColor(QPalette::Text, QColor(0, 0, 255));
    setPalette(look);
}
