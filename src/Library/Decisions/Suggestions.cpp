#include "Library/Decisions/Suggestions.h"

#include "Library/Decisions/Decisions.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Library/StatusNotes.h"
#include "Photos/SuggestedStars.h"

namespace
{
constexpr auto CountPause = std::chrono::milliseconds(100);

bool isConfirmed(const Photo &photo)
{
    return photo.ratingConfirmed;
}

QStringList shown(const VisiblePhotos &visible, bool (*matches)(const Photo &))
{
    QStringList ids;
    for (int index = 0; index < visible.count(); ++index) {
        if (matches(visible.at(index)))
            ids << visible.at(index).id;
    }
    return ids;
}
} // namespace

Suggestions::Suggestions(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    const auto countSoon = [this] { m_pause.after(CountPause, [this] { countShown(); }); };
    connect(parts.visible, &VisiblePhotos::versionChanged, this, countSoon);
    connect(parts.photos, &PhotoStore::decisionsRevisionChanged, this, countSoon);
}

void Suggestions::suggestForRead()
{
    refreshSuggestions([this](int count) {
        // While an analysis runs, it tells how far it is, and suggests anew every few seconds.
        if (count > 0 && !m_parts.analysis->isBusyWithShown())
            m_parts.status->flash(tr("Suggested stars for %Ln photo(s)", nullptr, count));
    });
}

void Suggestions::refreshSuggestions(std::function<void(int)> done)
{
    if (m_parts.loading->offline() || m_parts.photos->count() == 0) {
        if (done)
            done(0);
        return;
    }
    // A person's or a topic's photos are a part of their folders, and are judged with all the others: after an analysis
    // by whoever looks at the whole folder.
    const auto which = m_parts.loading->collection() ? SuggestedStars::Refresh::Missing : SuggestedStars::Refresh::All;
    const auto suggest = [which](PhotoList &photos) { return SuggestedStars::refresh(photos, which); };
    m_parts.changes->changeMany(suggest, DecisionChanges::Found::Suggestions, std::move(done));
}

void Suggestions::acceptSuggestedRating()
{
    const QStringList ids = m_parts.decisions->targets();
    const auto isOpen = [this](const QString &id) { return SuggestedStars::isOpen(*m_parts.photos->photo(id)); };
    if (std::none_of(ids.begin(), ids.end(), isOpen))
        return m_parts.decisions->goOn();
    const auto accept = [medians = m_parts.photos->indexes().medians](Photo &photo) {
        if (!SuggestedStars::isOpen(photo))
            return;
        if (photo.rating == 0 && !photo.ratingAuto)
            photo.rating = SuggestedStars::autoRating(photo, medians.value(photo.source));
        photo.ratingAuto = false;
        photo.ratingConfirmed = false;
    };
    m_parts.decisions->decide(tr("Accept Rating"), accept, true);
}

void Suggestions::confirmSuggestedRatings()
{
    if (!m_parts.loading->acceptsDecisions())
        return;
    const QStringList ids = shown(*m_parts.visible, &SuggestedStars::areUnconfirmed);
    if (ids.isEmpty())
        return;
    m_parts.changes->undoable(tr("Confirm Suggested Ratings"), ids, [](Photo &photo) {
        photo.ratingConfirmed = photo.ratingAuto || photo.ratingConfirmed;
        photo.ratingAuto = false;
    });
    m_parts.status->flash(tr("Confirmed the suggested stars of %Ln photo(s)", nullptr, int(ids.size())));
}

void Suggestions::resetSuggestions()
{
    if (!m_parts.loading->acceptsDecisions())
        return;
    const QStringList ids = shown(*m_parts.visible, &isConfirmed);
    if (ids.isEmpty())
        return;
    m_parts.changes->undoable(tr("Reset Suggestions"), ids,
                              [medians = m_parts.photos->indexes().medians](Photo &photo) {
                                  if (!photo.ratingConfirmed)
                                      return;
                                  photo.rating = SuggestedStars::autoRating(photo, medians.value(photo.source));
                                  photo.ratingAuto = true;
                                  photo.ratingConfirmed = false;
                              });
    m_parts.status->flash(tr("%Ln photo(s) are back to Quirn's suggested stars", nullptr, int(ids.size())));
}

void Suggestions::countShown()
{
    const auto count = [photos = m_parts.photos->list(), positions = m_parts.visible->positions()](auto) {
        std::pair<int, int> counts;
        for (const int position : positions) {
            counts.first += SuggestedStars::areUnconfirmed(photos[position]);
            counts.second += isConfirmed(photos[position]);
        }
        return counts;
    };
    m_count.start(Threads::pool(Urgency::Utility), count, [this](const std::pair<int, int> &counts) {
        if (counts == std::pair(m_unconfirmed, m_confirmed))
            return;
        std::tie(m_unconfirmed, m_confirmed) = counts;
        Q_EMIT shownChanged();
    });
}
