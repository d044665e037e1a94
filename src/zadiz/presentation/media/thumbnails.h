#pragma once
#include "runtime/media/thumbnail_maker.h"

class ListView;

/// The pictures of one media list: an icon for each kind of file, and for a picture its thumbnail.
/// Thumbnails are kept in the folder "temp" for good; a missing one appears in the list as soon as
/// it has been made.
class Thumbnails {
  public:
    /// The mark stands between folder and file in a thumbnail's name and tells the lists apart.
    Thumbnails(ListView& list, const char* mark);

    /// Empties the list for a new filling.
    void begin();
    /// Adds a file under its name, unless it is of no known kind.
    void add(const QString& path, int size, bool renew);

    QString pathOf(const QString& picture) const;
    bool isBusy() const { return maker_.isBusy(); }

  private:
    ListView& list_;
    QString mark_, folder_;
    ThumbnailMaker maker_;
};
