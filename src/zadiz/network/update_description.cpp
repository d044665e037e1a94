#include "zadiz/network/update_description.h"

#include <QRegularExpression>
#include <QVersionNumber>

#include "runtime/files/settings_file.h"

UpdateDescription UpdateDescription::read(const QByteArray& file) {
    const SettingsFile settings = SettingsFile::fromContent(file);
    const auto value = [&](const char* key) { return settings.value("GENEL", key).trimmed(); };
    return {value("guncelleme_version"), value("yama_version").toInt(), value("medya_version")};
}

bool UpdateDescription::isNewerThan(const QString& version) const {
    static const QRegularExpression dotted(R"(^\d{1,9}(\.\d{1,9}){0,7}$)");
    const auto numbers = [](const QString& text) {
        return QVersionNumber::fromString(text).normalized();
    };
    return program.contains(dotted) && numbers(program) > numbers(version);
}
