#include "zadiz/sysutil/n_bitmap.h"

#include <QClipboard>
#include <QDataStream>
#include <QDir>
#include <QGuiApplication>
#include <QMimeData>
#include <QScreen>

#include "runtime/files/safe_file.h"
#include "runtime/window/control.h"
#include "runtime/window/questions.h"

namespace {
constexpr qint16 kBitsPerPixel = 32;
constexpr qint32 kFileHeaderSize = 14, kInfoHeaderSize = 40;
/// One unused entry for each bit of depth lies between the headers and the pixels.
constexpr qint32 kColourAreaSize = 4 * kBitsPerPixel;
constexpr qint32 kPixelOffset = kFileHeaderSize + kInfoHeaderSize + kColourAreaSize;

QByteArray toBmp(const QImage& picture) {
    const QImage rows = picture.convertToFormat(QImage::Format_RGB32).mirrored();
    const auto imageSize = qint32(rows.sizeInBytes());
    const qint32 none = 0;

    QByteArray block;
    QDataStream headers(&block, QIODevice::WriteOnly);
    headers.setByteOrder(QDataStream::LittleEndian);
    headers << n_bitmap::bitmaptype << kPixelOffset + imageSize << none << kPixelOffset;
    headers << kInfoHeaderSize << qint32(rows.width()) << qint32(rows.height())
            << qint16(1) /* plane */ << kBitsPerPixel << none /* compression */ << imageSize;
    block.append(kPixelOffset - block.size(), '\0');
    return block.append(reinterpret_cast<const char*>(rows.constBits()), imageSize);
}

bool putOnClipboard(const QImage& picture) {
    QClipboard* clipboard = QGuiApplication::clipboard();
    clipboard->setImage(picture);
    const QMimeData* content = clipboard->mimeData();
    return content && content->hasImage();
}
}  // namespace

QByteArray n_bitmap::of_controlcapture(const ControlBase& a_object, bool ab_clipboard) const {
    const QWidget* control = a_object.widget();
    const QPoint place = control->mapTo(control->window(), QPoint());
    return of_capture(control->window(), place.x(), place.y(), control->width(), control->height(),
                      ab_clipboard);
}

QByteArray n_bitmap::of_windowcapture(QWidget& a_window, bool ab_clipboard) const {
    return of_capture(&a_window, 0, 0, a_window.width(), a_window.height(), ab_clipboard);
}

QByteArray n_bitmap::of_screencapture(bool ab_clipboard) const {
    const QSize size = QGuiApplication::primaryScreen()->size();
    return of_capture(nullptr, 0, 0, size.width(), size.height(), ab_clipboard);
}

QByteArray n_bitmap::of_capture(QWidget* al_hwnd, int al_xpos, int al_ypos, int al_width,
                                int al_height, bool ab_clipboard) const {
    if (al_width <= 0 || al_height <= 0) return {};
    const QImage picture = (al_hwnd ? al_hwnd->grab(QRect(al_xpos, al_ypos, al_width, al_height))
                                    : QGuiApplication::primaryScreen()->grabWindow(
                                          0, al_xpos, al_ypos, al_width, al_height))
                               .toImage();
    if (picture.isNull()) return {};
    if (ab_clipboard && !putOnClipboard(picture))
        questions::ask("OpenClipboard Failed", of_getlasterror());
    return toBmp(picture);
}

quint32 n_bitmap::of_writeblob(const QString& as_filename, const QByteArray& ablb_bitmap) const {
    return saveFile(as_filename, ablb_bitmap).isEmpty() ? 0 : kNotWritten;
}

QString n_bitmap::of_gettemppath() const {
    return QDir::toNativeSeparators(QDir::tempPath() + '/');
}

QString n_bitmap::of_getlasterror() const { return qt_error_string(); }
