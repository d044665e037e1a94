#pragma once
#include <QOperatingSystemVersion>
#include <QString>

class QWidget;

/// Tells n_cst_theme the version of the system and the visual style of its desktop: whether one is
/// on, its file and its colours. This one answers with Qt's version numbers and the style "off"; a
/// class derived from it can be given to n_cst_theme instead.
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
