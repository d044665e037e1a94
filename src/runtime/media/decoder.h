#pragma once
#include <QImage>
#include <QPointer>
#include <QThread>
#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>

/// Plays one file or stream once, from its opening to its end, with libmpv. All work on the library
/// happens in a thread of its own, so no call here ever waits: not for the library to load, not for
/// a server, not for a picture to be scaled. The functions and the two listeners belong to the
/// thread of the windows.
///
/// A decoder deletes itself when it has ended or has been closed: keep it in a QPointer. Those that
/// still play when the application ends are closed then.
class Decoder : public QThread {
  public:
    struct Options {
        QString address;  ///< a file, or a text with a scheme such as "http://"
        int volume = 100;
        bool muted = false;    ///< takes no sound card at all
        bool pictures = true;  ///< false plays only the sound
        bool enlarged = true;  ///< false never shows a picture larger than it is
    };
    enum Outcome { Played, Unplayable, NoLibrary };

    static QPointer<Decoder> open(const Options& options);
    /// Ends sound and pictures; the listeners hear nothing more.
    void close();
    /// What to tell the user about an outcome other than Played.
    static QString explain(Outcome outcome, const QString& address);
    /// For tests: from now on the sound of each decoder goes into a new file of this folder instead
    /// of to the sound card, as fast as it can be made, in one channel of 16 bits.
    static void recordSoundIn(const QString& folder, int samplesASecond);

    std::function<void()> onPicture;
    std::function<void(Outcome)> onEnd;

    void setPaused(bool paused);
    void setVolume(int percent);
    void seek(double seconds);
    /// The pixels that pictures are fitted into, with black bars. While it is empty none are made.
    void setPictureSize(QSize size);

    /// Seconds; 0 while they are not known. The length of a live stream is that of what has
    /// arrived.
    double position() const { return position_; }
    double length() const { return length_; }
    /// The newest picture, null before the first.
    QImage picture() const;

  private:
    class Session;

    explicit Decoder(const Options& options) : options_(options) {}
    void run() override;
    void finish(Outcome outcome);
    static void closeAll();
    /// Changes what is wished and wakes the thread.
    template <class Change>
    void wish(Change change);

    /// What the windows want; the thread takes a copy and brings the library in line with it.
    struct Wishes {
        bool closed = false, paused = false;
        int volume = 100;
        double seekTo = 0;
        int seeks = 0;  ///< counts, so that the same place can be asked for twice
        QSize size;
    };

    const Options options_;
    std::atomic<double> position_ = 0, length_ = 0;
    std::atomic<bool> opened_ = false, pictureAnnounced_ = false;

    mutable std::mutex mutex_;  ///< guards the three below
    Wishes wishes_;
    bool woken_ = false;
    QImage picture_;
    std::condition_variable wakeUp_;
};
