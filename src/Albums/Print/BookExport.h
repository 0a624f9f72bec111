#pragma once

#include "Albums/Book.h"
#include "Albums/Print/Darkroom.h"

#include <QHash>
#include <QStringList>

// Writes a photo book as the two files that printing services take: its pages and its cover. Everything here blocks:
// call it on a worker.
class BookExport
{
public:
    using Photos = QHash<qint64, AlbumPhoto>; // by their number in the catalog
    struct Outcome {
        QStringList warnings; // a line for each photo that won't print as wished
        bool failed = false;
        QString reason; // why, unless it was stopped
    };
    // Told how many pages are done; answers whether to go on. Called from several threads, one after the other.
    using Progress = std::function<bool(int done, int count)>;

    explicit BookExport(EditSource edits) : m_darkroom(std::move(edits)) {}

    // An older file stays whole until the new one is.
    Outcome exportPages(const Book &book, const Photos &photos, const QString &target, const Progress &progress) const;
    // `size` is that of the whole cover, unfolded, and `spine` its width, both in points.
    Outcome exportCover(const Book &book, const std::optional<AlbumPhoto> &photo, const QSizeF &size, double spine,
                        const QString &target) const;

    // What an export would warn of, found in a moment.
    QStringList check(const Book &book, const Photos &photos, const std::function<bool()> &isStopped) const;

private:
    const Darkroom m_darkroom;
};
