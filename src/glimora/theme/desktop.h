#pragma once
#include <QOperatingSystemVersion>
#include <QString>

class QWidget;

/// What the desktop tells of its version and of its visual style. Qt knows of no such style, so
/// this one has none; another can be given to n_cst_theme.
class Desktop {
  public:
    virtual ~Desktop() = default;

    virtual bool isNtFamily() const {
        return QOperatingSystemVersion::currentType() == QOperatingSystemVersion::Windows;
    }
    virtual int majorVersion() const { return QOperatingSystemVersion::current().majorVersion(); }
    virtual int minorVersion() const { return QOperatingSystemVersion::current().minorVersion(); }

    virtual bool isStyleActive() const { return false; }
    virtual bool isStyleApplied() const { return false; }
    virtual QString styleFile() const { return {}; }
    virtual void setStyle(QWidget* /*window*/, const QString& /*application*/,
                          const QString& /*classes*/) const {}

    /// Style data of a list of classes; 0 for none. Whoever opens it closes it.
    virtual quint32 openStyle(const QString& /*classes*/) const { return 0; }
    virtual quint32 styleColour(quint32 /*style*/, int /*part*/, int /*state*/,
                                int /*property*/) const {
        return 0;
    }
    virtual void closeStyle(quint32 /*style*/) const {}
};
