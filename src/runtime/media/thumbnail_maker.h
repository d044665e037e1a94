#pragma once
#include <QThreadPool>
#include <functional>
#include <memory>

/// Writes a copy of a picture, upright and at most `size` pixels wide and high, in the format that
/// the target's extension names. False leaves the target as it was, also when the picture has
/// become unwanted before it was read.
bool writeThumbnail(
    const QString& source, const QString& target, int size,
    const std::function<bool()>& isUnwanted = [] { return false; });

/// Writes thumbnails on other threads, in the order in which they are asked for, so that a window
/// stays alive meanwhile.
class ThumbnailMaker {
  public:
    /// `written` is called on this thread after each one.
    explicit ThumbnailMaker(std::function<void()> written);
    /// Does not wait for a large picture: the program may be ending.
    ~ThumbnailMaker();

    void make(const QString& source, const QString& target, int size);
    /// Drops those that have not been begun.
    void cancel() { threads_->clear(); }
    bool isBusy() const { return threads_->activeThreadCount() > 0; }

  private:
    std::shared_ptr<const std::function<void()>> written_;  ///< gone when the maker ends
    std::unique_ptr<QThreadPool> threads_;
};
