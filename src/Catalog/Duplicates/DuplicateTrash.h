#pragma once

#include "Catalog/Duplicates/DuplicateGroup.h"

#include <functional>

// Moves copies of a photo into the desktop's Trash, from where they can be put back. The last copy that can be reached
// now never goes, whatever was asked for. One order after the other, on a worker: a drive may take its time.
class DuplicateTrash
{
public:
    // Whether the file is in the Trash now.
    using Move = std::function<bool(const QString &path)>;
    struct Outcome {
        QList<qint64> moved;
        int failed = 0;   // the drive may be read-only or away
        int withheld = 0; // no other copy was found in its place, or the file isn't what was compared
        int needed = 0;   // by now it has something that the kept one lacks
    };

    explicit DuplicateTrash(Move move = &toDesktop) : m_move(std::move(move)) {}

    // `files` are of the group, and what is left of it has to hold a copy of each.
    Outcome move(const DuplicateGroup &group, const QSet<qint64> &files) const;

private:
    static bool toDesktop(const QString &path);

    const Move m_move;
};
