#pragma once
#include <QImageReader>
#include <functional>

/// Reads a picture file that may come from anywhere. One that could hold up the program or take all
/// its memory counts as unreadable. A photo may have the extension of another format; a drawing,
/// which can take any time, comes only under its own.
class PictureReader : public QImageReader {
  public:
    /// The memory that reading may take. Enough for a photo of 200 megapixels in any form that
    /// cameras write, and for A3 scanned with 600 dpi.
    static constexpr int kMostMegabytes = 600;

    explicit PictureReader(const QString& file);

    /// About the most that reading takes.
    int megabytes() const { return megabytes_; }
    /// Upright, with 32 bits to a pixel, in the size that `fitted` gives for its own.
    QImage readScaled(const std::function<QSize(QSize)>& fitted);

  private:
    int megabytes_ = 0;
};
