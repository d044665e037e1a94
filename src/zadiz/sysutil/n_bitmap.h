#pragma once
#include <QByteArray>
#include <QString>

class ControlBase;
class QWidget;

/// Takes pictures of windows, controls and the screen. Each gives the whole content of a BMP file
/// with 32 bits to a pixel, or nothing where there is nothing to see, and puts the picture on the
/// clipboard when asked to.
///
/// A window draws itself into the picture, so it is whole also when it is covered or hidden.
class n_bitmap {
  public:
    static constexpr quint32 kNotWritten = 4294966297;  ///< -999
    static constexpr qint16 bitmaptype = 19778;         ///< "BM"

    QByteArray of_controlcapture(const ControlBase& a_object, bool ab_clipboard) const;
    QByteArray of_windowcapture(QWidget& a_window, bool ab_clipboard) const;
    QByteArray of_screencapture(bool ab_clipboard) const;
    /// A rectangle in pixels of a window or, for null, of the screen.
    QByteArray of_capture(QWidget* al_hwnd, int al_xpos, int al_ypos, int al_width, int al_height,
                          bool ab_clipboard) const;

    /// 0, or kNotWritten when not all could be written; then the file is as it was before.
    quint32 of_writeblob(const QString& as_filename, const QByteArray& ablb_bitmap) const;
    /// With a separator at its end.
    QString of_gettemppath() const;
    QString of_getlasterror() const;
};
