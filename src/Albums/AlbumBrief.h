#pragma once

#include "Albums/Names.h"

#include <QList>
#include <QString>
#include <optional>

// What a photo book should hold: from this the program plans one. Times are seconds since 1970.
struct AlbumBrief {
    // As many pages as printers bind.
    static constexpr int mostPages = 240;

    QList<qint64> people;       // their numbers in the people index
    bool requireAll = false;    // all of them in each photo, rather than any
    std::optional<double> from; // the first moment that counts
    std::optional<double> to;   // the first that doesn't any more
    int pages = 40;
    BookFormat format = BookFormat::StandardLandscape;
    Density density = Density::Balanced;
    bool newestFirst = false;
    std::optional<ChapterMode> chapters; // none: a book without chapters
    std::optional<ChapterStyle> chapterStyle;

    bool operator==(const AlbumBrief &) const = default;

    static QString title(Density density);
    static QString title(ChapterMode mode);
    static QString title(ChapterStyle style);
};
