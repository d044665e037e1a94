#include "runtime/media/decoder.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QRegularExpression>
#include <QTimer>
#include <array>
#include <clocale>
#include <new>

#include "runtime/files/paths.h"
#include "runtime/media/mpv_library.h"

namespace {
/// Milliseconds. The library's own limit does not hold for every kind of stream.
constexpr int kLongestOpening = 15000;
constexpr int kLongestClosing = 2000;

const std::pair<const char*, const char*> kFixedOptions[] = {
    {"vo", "libmpv"},
    {"audio-client-name", "Tavoren"},
    {"audio-fallback-to-null", "yes"},  // without a sound card time still passes
    {"gapless-audio", "no"},            // or the end is reported before the last sound is out
    {"video-timing-offset", "0"},
    {"video-rotate", "no"},  // the library's software renderer aborts on a turned picture
    {"profile", "sw-fast"},
    {"osd-level", "0"},
    {"network-timeout", "5"},
    {"rtsp-transport", "lavf"},
    // Nothing but the medium itself is opened: no playlist in disguise, no script, no neighbour.
    {"demuxer", "lavf"},
    {"autoload-files", "no"},
    {"load-scripts", "no"},
    {"load-stats-overlay", "no"},
    {"load-osd-console", "no"},
    {"load-auto-profiles", "no"},
    {"osc", "no"},
    {"ytdl", "no"},
#ifdef Q_OS_LINUX
    // PulseAudio first: most desktops with PipeWire offer it too, and where it is missing its
    // driver, unlike the next two, writes nothing to stderr.
    {"ao", "pulse,pipewire,alsa,null"},
#endif
};

enum Observed : uint64_t { Position = 1, Length, Rotation };

QList<Decoder*> running;

struct {
    QString folder;
    int rate = 0;
    std::atomic<int> files = 0;
} recording;

bool hasScheme(const QString& address) {
    return address.contains(QRegularExpression("^[A-Za-z][A-Za-z0-9+.-]+://"));
}

/// Rows that begin at multiples of 64 bytes spare the library a copy of every picture.
QImage alignedImage(QSize size) {
    constexpr std::align_val_t kAlignment{64};
    const qsizetype stride = (size.width() * 4 + 63) & ~63;
    void* pixels = operator new(stride* size.height(), kAlignment);
    return QImage(
        static_cast<uchar*>(pixels), size.width(), size.height(), stride, QImage::Format_RGB32,
        [](void* pixels) { operator delete(pixels, kAlignment); }, pixels);
}

/// The library leaves the fourth byte of a pixel to chance; Qt may take it for transparency.
void makeOpaque(QImage& image) {
    auto* pairs = reinterpret_cast<quint64*>(image.bits());
    for (quint64* end = pairs + image.sizeInBytes() / 8; pairs != end; ++pairs)
        *pairs |= 0xff000000ff000000;
}
}  // namespace

/// The library's player for one decoder. It lives in the decoder's thread and uses only calls that
/// do not wait for the library, which in turn waits for its pictures to be taken.
class Decoder::Session {
  public:
    Session(const MpvLibrary& mpv, Decoder& decoder)
        : mpv_(mpv), decoder_(decoder), handle_(mpv.create()) {}
    ~Session() {
        if (renderer_) mpv_.freeRenderer(renderer_);
        if (handle_) mpv_.destroy(handle_);
    }

    Outcome play() {
        if (!start()) return Unplayable;
        while (!outcome_) {
            const Wishes wishes = awaitWork();
            if (wishes.closed) return Played;
            takeEvents();
            follow(wishes);
        }
        return *outcome_;
    }

  private:
    bool start() {
        const Options& options = decoder_.options_;
        if (!handle_) return false;
        setOptions(options);
        if (mpv_.initialize(handle_) < 0) return false;
        if (options.pictures && !makeRenderer()) return false;

        mpv_.onEvent(handle_, wake, &decoder_);
        mpv_.observe(handle_, Position, "time-pos", MPV_FORMAT_DOUBLE);
        mpv_.observe(handle_, Length, "duration", MPV_FORMAT_DOUBLE);
        mpv_.observe(handle_, Rotation, "current-tracks/video/demux-rotation", MPV_FORMAT_DOUBLE);
        const QString& address = options.address;
        if (hasScheme(address)) mpv_.addHook(handle_, 0, "on_preloaded", 0);
        send("loadfile", hasScheme(address) ? address.toUtf8() : QFile::encodeName(address));
        return true;
    }

    void setOptions(const Options& options) {
        const auto set = [this](const char* name, const char* value) {
            mpv_.setOption(handle_, name, value);
        };
        for (const auto& [name, value] : kFixedOptions)
            set(name, value);
        done_.volume = options.volume;
        set("volume", QByteArray::number(options.volume));
        if (recording.rate) {
            set("ao", "pcm");
            set("ao-pcm-file",
                (recording.folder + '/' + QString::number(++recording.files)).toUtf8());
            set("ao-pcm-waveheader", "no");
            set("audio-format", "s16");
            set("audio-channels", "mono");
            set("audio-samplerate", QByteArray::number(recording.rate));
        }
        if (options.muted) set("ao", "null");
        if (!options.pictures) set("vid", "no");
        if (!options.enlarged) set("video-unscaled", "downscale-big");
        // Some streams consist of links to their pieces; a file has no business with any.
        if (!hasScheme(options.address)) set("access-references", "no");
    }

    bool makeRenderer() {
        char software[] = MPV_RENDER_API_TYPE_SW;
        mpv_render_param parameters[] = {{MPV_RENDER_PARAM_API_TYPE, software}, {}};
        if (mpv_.createRenderer(&renderer_, handle_, parameters) < 0) return false;
        mpv_.onFrame(renderer_, wake, &decoder_);
        return true;
    }

    static void wake(void* decoder) {
        static_cast<Decoder*>(decoder)->wish([](Wishes&) {});
    }

    Wishes awaitWork() {
        std::unique_lock lock(decoder_.mutex_);
        decoder_.wakeUp_.wait(lock, [this] { return std::exchange(decoder_.woken_, false); });
        return decoder_.wishes_;
    }

    void send(const char* command, const char* first, const char* second = nullptr) {
        const char* words[] = {command, first, second, nullptr};
        mpv_.command(handle_, 0, words);
    }

    void takeEvents() {
        for (mpv_event* event; (event = mpv_.nextEvent(handle_, 0))->event_id != MPV_EVENT_NONE;) {
            if (event->event_id == MPV_EVENT_HOOK) {
                askForLength();
                mpv_.continueHook(handle_, static_cast<mpv_event_hook*>(event->data)->id);
            } else if (event->event_id == MPV_EVENT_FILE_LOADED) {
                decoder_.opened_ = true;
            } else if (event->event_id == MPV_EVENT_PROPERTY_CHANGE) {
                const auto* property = static_cast<mpv_event_property*>(event->data);
                if (property->format == MPV_FORMAT_DOUBLE)
                    note(event->reply_userdata, *static_cast<double*>(property->data));
            } else if (event->event_id == MPV_EVENT_END_FILE) {
                const bool failed = static_cast<mpv_event_end_file*>(event->data)->error < 0;
                outcome_ = failed || hasBrokenOff() ? Unplayable : Played;
            }
        }
    }

    /// Of a stream, before its first packet is read: from then on the library gives one without a
    /// length the length of what has arrived.
    void askForLength() {
        double length = 0;
        isEndless_ = mpv_.property(handle_, "duration", MPV_FORMAT_DOUBLE, &length) < 0;
    }

    /// The library takes the end of a connection for that of the medium.
    bool hasBrokenOff() const {
        constexpr double kInexactness = 5;  ///< of lengths and of the last place, in seconds
        const double reached = std::max<double>(decoder_.position_, done_.seekTo);
        return isEndless_ ||
               (hasScheme(decoder_.options_.address) && decoder_.length_ - reached > kInexactness);
    }

    void note(uint64_t observed, double value) {
        if (observed == Position) decoder_.position_ = std::max(value, 0.0);
        if (observed == Length) decoder_.length_ = value;
        if (observed == Rotation) {
            quarterTurns_ = qRound(value / 90) & 3;
            done_.size = {};
        }
    }

    void follow(const Wishes& wishes) {
        if (std::exchange(done_.paused, wishes.paused) != wishes.paused)
            send("set", "pause", wishes.paused ? "yes" : "no");
        if (std::exchange(done_.volume, wishes.volume) != wishes.volume)
            send("set", "volume", QByteArray::number(wishes.volume));
        if (decoder_.opened_ && std::exchange(done_.seeks, wishes.seeks) != wishes.seeks) {
            done_.seekTo = wishes.seekTo;
            send("seek", QByteArray::number(wishes.seekTo, 'f'), "absolute");
        }
        if (!renderer_) return;

        const bool newFrame = mpv_.updateRenderer(renderer_) & MPV_RENDER_UPDATE_FRAME;
        const bool newSize = std::exchange(done_.size, wishes.size) != wishes.size;
        hasFrame_ = hasFrame_ || newFrame;
        if (hasFrame_ && (newFrame || newSize)) draw(wishes.size);
    }

    /// A frame that nobody sees must be taken all the same, or the library waits for it.
    void draw(QSize size) {
        int skip = size.isEmpty(), block = 0;
        if (quarterTurns_ % 2) size.transpose();
        QImage& image = freeImage(size.expandedTo({1, 1}));
        int extent[] = {image.width(), image.height()};
        size_t stride = image.bytesPerLine();
        char format[] = "bgr0";
        mpv_render_param parameters[] = {{MPV_RENDER_PARAM_SW_SIZE, extent},
                                         {MPV_RENDER_PARAM_SW_FORMAT, format},
                                         {MPV_RENDER_PARAM_SW_STRIDE, &stride},
                                         {MPV_RENDER_PARAM_SW_POINTER, image.bits()},
                                         {MPV_RENDER_PARAM_SKIP_RENDERING, &skip},
                                         {MPV_RENDER_PARAM_BLOCK_FOR_TARGET_TIME, &block},
                                         {}};
        if (mpv_.render(renderer_, parameters) < 0 || skip) return;
        makeOpaque(image);
        publish(image.transformed(QTransform().rotate(90 * quarterTurns_)));
    }

    /// Pictures are large, so their memory goes round: one is shown, one waits, one is drawn.
    QImage& freeImage(QSize size) {
        QImage& image = images_[nextImage_++ % images_.size()];
        if (image.size() != size || !image.isDetached()) image = alignedImage(size);
        return image;
    }

    void publish(const QImage& image) {
        {
            const std::lock_guard lock(decoder_.mutex_);
            decoder_.picture_ = image;
        }
        if (decoder_.pictureAnnounced_.exchange(true)) return;
        QMetaObject::invokeMethod(&decoder_, [decoder = &decoder_] {
            decoder->pictureAnnounced_ = false;
            if (decoder->onPicture) decoder->onPicture();
        });
    }

    const MpvLibrary& mpv_;
    Decoder& decoder_;
    mpv_handle* const handle_;
    mpv_render_context* renderer_ = nullptr;
    Wishes done_;
    std::optional<Outcome> outcome_;
    bool isEndless_ = false;  ///< a live stream
    bool hasFrame_ = false;
    int quarterTurns_ = 0;
    std::array<QImage, 3> images_;
    size_t nextImage_ = 0;
};

QPointer<Decoder> Decoder::open(const Options& options) {
    static std::once_flag once;
    std::call_once(once, [] {
        // The library refuses to work where a comma is the decimal sign, as in Turkish.
        std::setlocale(LC_NUMERIC, "C");
        qAddPostRoutine(closeAll);
    });

    Options full = options;
    if (!hasScheme(full.address)) full.address = paths::inProgramFolder(full.address);
    auto* decoder = new Decoder(full);
    decoder->setVolume(options.volume);
    running << decoder;
    connect(decoder, &QThread::finished, decoder, [decoder] {
        running.removeOne(decoder);
        decoder->deleteLater();
    });
    QTimer::singleShot(kLongestOpening, decoder, [decoder] {
        if (!decoder->opened_) decoder->finish(Unplayable);
    });
    decoder->start();
    return decoder;
}

void Decoder::run() {
    const MpvLibrary* mpv = MpvLibrary::get();
    const Outcome outcome = mpv ? Session(*mpv, *this).play() : NoLibrary;
    QMetaObject::invokeMethod(this, [this, outcome] { finish(outcome); });
}

void Decoder::finish(Outcome outcome) {
    const auto listener = onEnd;
    close();
    if (listener) listener(outcome);
}

void Decoder::close() {
    onPicture = nullptr;
    onEnd = nullptr;
    wish([](Wishes& wishes) { wishes.closed = true; });
}

void Decoder::closeAll() {
    for (Decoder* decoder : running)
        decoder->close();
    const QDeadlineTimer deadline(kLongestClosing);
    for (Decoder* decoder : running)
        if (decoder->wait(deadline)) delete decoder;
}

QString Decoder::explain(Outcome outcome, const QString& address) {
    return outcome == NoLibrary
               ? QStringLiteral("Ses ve video için gereken libmpv kitaplığı bulunamadı.")
               : "Medya oynatılamadı:\n" + address;
}

void Decoder::recordSoundIn(const QString& folder, int samplesASecond) {
    recording.folder = folder;
    recording.rate = samplesASecond;
}

template <class Change>
void Decoder::wish(Change change) {
    const std::lock_guard lock(mutex_);
    change(wishes_);
    woken_ = true;
    wakeUp_.notify_one();
}

void Decoder::setPaused(bool paused) {
    wish([=](Wishes& wishes) { wishes.paused = paused; });
}

void Decoder::setVolume(int percent) {
    wish([=](Wishes& wishes) { wishes.volume = percent; });
}

void Decoder::seek(double seconds) {
    wish([=](Wishes& wishes) {
        wishes.seekTo = seconds;
        ++wishes.seeks;
    });
}

void Decoder::setPictureSize(QSize size) {
    wish([=](Wishes& wishes) { wishes.size = size; });
}

QImage Decoder::picture() const {
    const std::lock_guard lock(mutex_);
    return picture_;
}
