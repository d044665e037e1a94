#pragma once
#include <QImage>
#include <QPointer>
#include <memory>

#include "runtime/window/control.h"

class Decoder;

struct PlayerSettings {
    bool autoStart = false;  ///< plays as soon as it is given an address
    int volume = 92;
    bool muted = false;
    bool stretched = true;  ///< a small picture grows to fit; it always keeps its shape
};

/// Plays a video, a sound or a stream. It has no buttons of its own and paints its pictures like
/// any other control, on black: so it lies over or under its neighbours and is part of a grab.
/// Hidden, it goes on playing. Nothing is loaded before the first play, and no call ever waits.
class MediaPlayer : public Control<QWidget> {
  public:
    enum State { Stopped = 1, Paused = 2, Playing = 3 };

    MediaPlayer(QWidget* parent, const char* name, const PlayerSettings& settings = {});
    ~MediaPlayer() override;

    Event<void()> clicked{this, "clicked"};
    /// The medium cannot be played, and the player has stopped. The text is for the user.
    Event<void(const QString& reason)> failed{this, "failed"};

    /// A file or a stream's address, as it was given; it stays when the player stops.
    const QString& url() const { return url_; }
    /// Ends what played before.
    void setUrl(const QString& url);

    /// Stopped also at the end of the medium.
    State state() const { return state_; }
    /// Starts from the beginning, or goes on after a pause.
    void play();
    void pause();
    void stop();

    /// Seconds. A stopped player stands at 0 and cannot be moved; a place past the end ends it.
    double position() const;
    void setPosition(double seconds);
    /// 0 until the medium has been opened.
    double length() const;
    /// "mm:ss", from an hour on "hh:mm:ss".
    static QString timeText(double seconds);

    /// 0 to 100.
    int volume() const { return settings_.volume; }
    void setVolume(int percent);

    /// The picture covers the whole screen on which the player's window stands, until it is
    /// switched back, the player stops, or the user presses Escape or double-clicks there.
    /// Switching it on once more brings it to the front.
    bool fillsScreen() const;
    void setFillsScreen(bool fills);

    /// What it shows now, with its black bars; null when there is nothing.
    const QImage& picture() const { return picture_; }

  protected:
    bool event(QEvent* event) override;
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;

  private:
    class WholeScreen;

    void closeDecoder();
    void fitPictures();
    void setPicture(const QImage& picture);
    void paintOn(QWidget& surface) const;

    PlayerSettings settings_;
    QString url_;
    State state_ = Stopped;
    double length_ = 0;  ///< of the medium that has stopped
    QPointer<Decoder> decoder_;
    QImage picture_;
    std::unique_ptr<WholeScreen> wholeScreen_;
};
