#include "zadiz/presentation/media/media_kind.h"

#include "runtime/text.h"
#include "zadiz/app/file_functions.h"

namespace {
MediaKind kindOfEnding(const QString& ending) {
    static const std::pair<const QString&, MediaKind> patterns[] = {
        {is_imagepattern, MediaKind::Picture},
        {is_moviepattern, MediaKind::Video},
        {is_audiopattern, MediaKind::Sound},
        {is_powerpointpattern, MediaKind::Slides},
    };
    for (const auto& [pattern, kind] : patterns)
        if (pattern.contains(ending)) return kind;
    return MediaKind::None;
}
}  // namespace

MediaKind mediaKind(const QString& name) {
    const QString lower = lowerText(name.trimmed());
    if (lower.isEmpty()) return MediaKind::None;
    return lower.endsWith(".mpeg") ? MediaKind::Video : kindOfEnding(f_file_ext(lower));
}

bool isSearchedKind(const QString& name) {
    return kindOfEnding('.' + lowerText(f_file_ext(name))) != MediaKind::None;
}
