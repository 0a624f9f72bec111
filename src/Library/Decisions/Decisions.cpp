#include "Library/Decisions/Decisions.h"

#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"

#include <algorithm>

namespace
{
DecisionChanges::Change flagChange(FlagMark::Mark mark)
{
    return [flag = FlagMark::flag(mark)](Photo &photo) {
        photo.flag = flag;
        photo.flagFollowsStars = false;
    };
}

QString flagLabel(FlagMark::Mark flag)
{
    return flag == FlagMark::Pick     ? Decisions::tr("Pick")
           : flag == FlagMark::Reject ? Decisions::tr("Reject")
                                      : Decisions::tr("Unflag");
}

// What is no flag at all changes nothing.
bool isKnown(FlagMark::Mark flag)
{
    return flag >= FlagMark::None && flag <= FlagMark::Reject;
}
} // namespace

Decisions::Decisions(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts) {}

void Decisions::setRating(int stars, bool advance)
{
    const auto change = [stars = std::clamp(stars, 0, 5)](Photo &photo) {
        photo.rating = stars;
        photo.ratingAuto = false;
        photo.ratingConfirmed = false;
    };
    decide(stars > 0 ? tr("Rating") : tr("Clear Rating"), change, advance);
}

void Decisions::setFlag(FlagMark::Mark flag, bool advance)
{
    if (isKnown(flag))
        decide(flagLabel(flag), flagChange(flag), advance);
}

QStringList Decisions::targets(const QString &clickedID) const
{
    const Selection *selection = m_parts.selection;
    const QString id = clickedID.isEmpty() ? selection->selectedID() : clickedID;
    const bool showsSelection = m_parts.view->screen() == ViewState::Screen::Grid;
    if (showsSelection && !selection->multiSelection().isEmpty() && selection->contains(id))
        return selection->selection();
    const Photo *photo = clickedID.isEmpty() ? selection->selected() : m_parts.photos->photo(id);
    return photo ? QStringList{id} : QStringList();
}

void Decisions::goOn() const
{
    m_parts.selection->selectShown(m_parts.selection->neighbor(1));
}

void Decisions::decide(const QString &label, const DecisionChanges::Change &change, bool advance)
{
    const QStringList ids = targets();
    if (ids.isEmpty())
        return;
    const QString next = ids.size() == 1 ? m_parts.selection->neighbor(1) : QString();
    const auto byUser = [change](Photo &photo) {
        change(photo);
        photo.hasDecision = true;
    };
    if (!m_parts.changes->undoable(label, ids, byUser))
        return;
    Q_EMIT decided(int(ids.size()));
    if (advance)
        m_parts.selection->selectShown(next);
}

void Decisions::setFlagOf(const QString &photoID, FlagMark::Mark flag)
{
    if (isKnown(flag))
        m_parts.changes->undoable(flagLabel(flag), {photoID}, flagChange(flag));
}

void Decisions::toggleFlag(const QString &photoID, FlagMark::Mark flag)
{
    const Photo *photo = m_parts.photos->photo(photoID);
    if (!photo)
        return;
    const bool isSuggested = photo->isOnlySuggested();
    const FlagMark::Mark wanted = photo->flagMark() == flag && !isSuggested ? FlagMark::None : flag;
    const QStringList selected = targets();
    if (isKnown(flag))
        m_parts.changes->undoable(flagLabel(wanted), selected.contains(photoID) ? selected : QStringList{photoID},
                                  flagChange(wanted));
}

void Decisions::clearFlags()
{
    const FilterCounts &counts = m_parts.photos->counts();
    if (counts[Filter::Picked] + counts[Filter::Rejected] == 0)
        return;
    m_parts.changes->undoableMany(tr("Clear All Flags"), [](PhotoList &photos) {
        QList<int> changed;
        for (int position = 0; position < photos.size(); ++position) {
            // Also one without a flag: no stars give it one again.
            if (!photos[position].flag && !photos[position].flagFollowsStars)
                continue;
            flagChange(FlagMark::None)(photos.edit(position));
            changed << position;
        }
        return changed;
    });
}
