#include "runtime/media/mp3_length.h"

#include <QtEndian>

namespace {
/// A frame of samples. Frames of one stream share the kind: version, layer and sample rate.
struct Frame {
    int size = 0, samples = 0, rate = 0;
    quint32 kind = 0;
};

/// A frame of size 0 where no header stands.
Frame frameAt(const QByteArray& file, qsizetype at) {
    // Bits a second in thousands, by version 1 or a later one, and samples a second.
    static const int kBitRates[2][16] = {
        {0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 0},
        {0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160, 0}};
    static const int kRates[4] = {44100, 48000, 32000, 0};

    if (at + 4 > file.size()) return {};
    const quint32 header = qFromBigEndian<quint32>(file.constData() + at);
    const int version = header >> 19 & 3, layer = header >> 17 & 3;
    const int bitRate = kBitRates[version == 3 ? 0 : 1][header >> 12 & 15];
    const int rate = kRates[header >> 10 & 3] >> (version == 3 ? 0 : version == 2 ? 1 : 2);
    if (header >> 21 != 0x7ff || version == 1 || layer != 1 || !bitRate || !rate) return {};

    const int samples = version == 3 ? 1152 : 576;
    const int padding = header >> 9 & 1;
    return {samples / 8 * bitRate * 1000 / rate + padding, samples, rate, header & 0xfffe0c00};
}

/// Tags in front of the sound may be large: they often hold a picture.
qsizetype endOfTags(const QByteArray& file) {
    qsizetype at = 0;
    while (at + 10 <= file.size() && file.mid(at, 3) == "ID3") {
        const auto sevenBits = [&](int byte) { return file[at + 6 + byte] & 0x7f; };
        const bool footer = file[at + 5] & 0x10;
        at += 10 + (sevenBits(0) << 21 | sevenBits(1) << 14 | sevenBits(2) << 7 | sevenBits(3)) +
              (footer ? 10 : 0);
    }
    return at;
}

/// The first frame of many files holds no sound but a table for finding places.
bool isTable(const QByteArray& frame) {
    return frame.contains("Xing") || frame.contains("Info") || frame.contains("VBRI");
}

struct Frames {
    Frame first;
    qint64 samples = 0;
    bool isCut = false;
};

Frames readFrames(const QByteArray& file) {
    Frames frames;
    Frame& first = frames.first;
    qsizetype end = -1;  // of the last frame
    for (qsizetype at = endOfTags(file); at < file.size();) {
        const Frame frame = frameAt(file, at);
        const qsizetype next = at + frame.size;
        // Bytes can look like a header by chance, so the first must be followed by its like.
        const bool known = first.size ? frame.kind == first.kind
                                      : frame.size && frameAt(file, next).kind == frame.kind;
        if (known && next <= file.size()) {
            const bool table = !first.size && isTable(file.mid(at, qMin(frame.size, 48)));
            if (!table) frames.samples += frame.samples;
            if (!first.size) first = frame;
            at = end = next;
            continue;
        }
        // Right behind a frame stands the next one, or a tag. The last bytes may be half a header.
        const bool isHalf = file.size() - at < 4 && file[at] == '\xff';
        frames.isCut |= at == end && (known || isHalf);
        ++at;
    }
    return frames;
}
}  // namespace

int mp3Length(const QByteArray& file) {
    const Frames frames = readFrames(file);
    return frames.first.size ? int(frames.samples * 1000 / frames.first.rate) : 0;
}

bool isMp3Cut(const QByteArray& file) { return readFrames(file).isCut; }
