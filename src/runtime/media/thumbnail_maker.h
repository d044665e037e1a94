#pragma once
#include <QObject>
#include <QThreadPool>
#include <functional>

/// Writes a copy of a picture, upright and at most `size` pixels wide and high, in the format that
/// the target's extension names. False leaves the target as it was.
bool writeThumbnail(const QString& source, const QString& target, int size);

/// Writes thumbnails on other threads, in the order in which they are asked for, so that a window
/// stays alive meanwhile.
class ThumbnailMaker {
  public:
    /// `written` is called on this thread after each one.
    explicit ThumbnailMaker(std::function<void()> written);
    /// Waits for those that have been begun.
    ~ThumbnailMaker() { cancel(); }

    void make(const QString& source, const QString& target, int size);
    /// Drops those that have not been begun.
    void cancel() { threads_.clear(); }
    bool isBusy() const { return threads_.activeThreadCount() > 0; }

  private:
    std::function<void()> written_;
    QObject receiver_;
    QThreadPool threads_;  ///< last, so that it ends before what its work uses
};
