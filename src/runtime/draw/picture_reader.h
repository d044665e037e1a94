#pragma once
#include <QImageReader>
#include <functional>

/// Reads a picture file that may come from anywhere. It refuses one that could hold up the program
/// or take all its memory. A photo may have the extension of another format; a drawing, which can
/// take any time, comes only under its own.
class PictureReader {
  public:
    /// The memory that reading may take. Enough for a photo of 200 megapixels in any form that
    /// cameras write, and for A3 scanned with 600 dpi.
    static constexpr int kMostMegabytes = 600;

    explicit PictureReader(const QString& file);

    /// False for a refused file and for what is no picture: it has no size, and reads as nothing.
    bool canRead() const { return canRead_; }
    /// It has no pixels of its own and is sharp in any size.
    bool isDrawing() const { return isDrawing_; }
    /// In pixels, upright.
    QSize size() const;
    /// About the most that reading takes.
    int megabytes() const { return megabytes_; }
    /// Upright, with 32 bits to a pixel, in the size that `fitted` gives for its own.
    QImage readScaled(const std::function<QSize(QSize)>& fitted);

  private:
    QImageReader reader_;
    bool canRead_, isDrawing_;
    int megabytes_ = 0;
};
