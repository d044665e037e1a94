#include "zadiz/presentation/media/thumbnails.h"

#include <QDir>

#include "runtime/files/paths.h"
#include "runtime/window/list_view.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/presentation/media/media_folder.h"
#include "zadiz/presentation/media/media_kind.h"

Thumbnails::Thumbnails(ListView& list, const char* mark)
    : list_(list),
      mark_(mark),
      folder_(paths::inProgramFolder("temp")),
      maker_([&list] { list.picturesChanged(); }) {
    list.setPlaceholder("file-picture.svg");
}

void Thumbnails::begin() {
    maker_.cancel();
    list_.clear();
    QDir().mkdir(folder_);
}

void Thumbnails::add(const QString& path, int size, bool renew) {
    const QString name = f_path_to_file(path);
    switch (mediaKind(path)) {
        case MediaKind::None:
            return;
        case MediaKind::Video:
            return list_.add(name, "file-video.svg");
        case MediaKind::Sound:
            return list_.add(name, "file-sound.svg");
        case MediaKind::Slides:
            return list_.add(name, "slides.svg");
        case MediaKind::Picture:
            const QString thumbnail = pathOf(path);
            if (renew || !paths::fileExists(thumbnail))
                maker_.make(paths::native(path), thumbnail, size);
            return list_.add(name, thumbnail);
    }
}

QString Thumbnails::pathOf(const QString& picture) const {
    const QString name = f_path_to_file(picture);
    QString folder = picture.chopped(name.size());
    folder.chop(1);
    for (const char separator : {'/', '\\', ':'})
        folder.replace(separator, '_');
    return media_folder::pathIn(folder_, media_folder::shortEnough(folder + mark_ + name));
}
