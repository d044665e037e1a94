#pragma once
#include <QString>

enum class MediaKind { None, Picture, Video, Sound, Slides };

inline const QString is_imagepattern = ".png .bmp .jpg .jpeg";
inline const QString is_moviepattern =
    ".gif .avi .mov .flv .wmv .mpg .mpeg .mkv .mms .mp4 sorvinal";
inline const QString is_audiopattern = ".mp3 .wav .wma .ogg";
inline const QString is_powerpointpattern;  ///< empty: no file is taken for slides

/// The kind of a file name, path or stream address: that of the first pattern in which its last
/// three characters stand, in whatever letter case. ".jpeg" is a picture and ".mpeg" a video.
MediaKind mediaKind(const QString& name);
/// What a media player plays.
inline bool isVideoOrSound(MediaKind kind) {
    return kind == MediaKind::Video || kind == MediaKind::Sound;
}
/// The quick search is stricter: the three characters must be a whole extension of a pattern.
bool isSearchedKind(const QString& name);
