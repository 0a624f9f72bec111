#include "DuplicateGroup.h"

#include "Platform/System/FileNames.h"

#include <algorithm>
#include <tuple>

namespace
{
// "IMG_1 copy.jpg" or "IMG_1-2.jpg" for "IMG_1.jpg": whoever copies a whole folder may mix up their times.
bool isNamedAfter(const DuplicateFile &file, const DuplicateFile &other)
{
    const QString name = FileNames::stemOf(file.name);
    const QString before = FileNames::stemOf(other.name);
    return name.size() > before.size() && name.startsWith(before) && !name[before.size()].isLetterOrNumber();
}

// What somebody decided on counts more than any size, and what the camera made more than an enlargement. On a tie the
// computer's own drive comes first, then the folder that was worked through, then what the other is named after, then
// the older file, then the shorter name.
bool isBetter(const DuplicateFile &a, const DuplicateFile &b)
{
    const auto worth = [](const DuplicateFile &file, bool isCopy) {
        const bool isFromCamera = file.origin != DuplicateFile::Unknown;
        return std::tuple(file.hasDecision(), file.work.stars, isFromCamera, file.pixels(), file.origin, file.size,
                          !file.work.isRejected, file.online, file.isAtHome, file.analyzed, !isCopy, file.mtime > 0,
                          -file.mtime, -file.name.size());
    };
    return worth(a, isNamedAfter(a, b)) > worth(b, isNamedAfter(b, a));
}
} // namespace

void DuplicateFile::setDecision(const StoredDecision &stored)
{
    const DecisionSnapshot &decision = stored.decision;
    rating = decision.rating;
    isSuggested = decision.ratingAuto;
    isDecided = stored.hasDecision && !(decision.ratingAuto && decision.flagFollowsStars);
    // One star can mean that the photo shall go.
    const bool isRejectedByStars = decision.flagFollowsStars && !isSuggested && decision.flag == Flag::Reject;
    work.stars = isSuggested || isRejectedByStars ? 0 : rating;
    work.isPicked = !decision.flagFollowsStars && decision.flag == Flag::Pick;
    work.isRejected = isRejectedByStars || (!decision.flagFollowsStars && decision.flag == Flag::Reject);
    work.turns = stored.rotation;
}

DuplicateGroup::DuplicateGroup(Kind kind, const QList<DuplicateFile> &files) : kind(kind), files(files)
{
    const DuplicateFile *best = nullptr;
    for (const DuplicateFile &file : this->files) {
        if (!best || isBetter(file, *best))
            best = &file;
    }
    if (!best)
        return;
    id = this->files.first().id;
    keep = best->id;
}

const DuplicateFile *DuplicateGroup::file(qint64 wanted) const
{
    const auto found = std::find_if(files.begin(), files.end(), [&](const auto &file) { return file.id == wanted; });
    return found == files.end() ? nullptr : &*found;
}

QList<DuplicateFile> DuplicateGroup::others(qint64 kept) const
{
    const DuplicateFile *stays = file(kept);
    if (!stays || !stays->online || kind == Kind::Edited)
        return {};
    QList<DuplicateFile> others;
    for (const DuplicateFile &file : files) {
        // A file of unknown size may be the large original.
        const bool isSmaller = kind == Kind::Identical || (file.pixels() > 0 && file.pixels() <= stays->pixels());
        if (file.id != kept && file.online && isSmaller && file.origin <= stays->origin && file.work.isIn(stays->work))
            others << file;
    }
    return others;
}

std::optional<DuplicateGroup> DuplicateGroup::without(const QSet<qint64> &gone) const
{
    QList<DuplicateFile> left = files;
    left.removeIf([&](const DuplicateFile &file) { return gone.contains(file.id); });
    if (left.size() < 2)
        return {};
    if (left.size() == files.size())
        return *this;
    DuplicateGroup group(kind, left);
    group.id = id;
    if (group.file(keep))
        group.keep = keep;
    return group;
}
