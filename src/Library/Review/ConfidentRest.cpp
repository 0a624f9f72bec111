#include "Library/Review/ConfidentRest.h"

#include "Library/Decisions/DecisionChanges.h"
#include "Library/Reading/Loading.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Photos/ReviewQuestions.h"

#include <algorithm>

ConfidentRest::ConfidentRest(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.photos, &PhotoStore::renamed, this, [this](const RenamedPhotos &renamed) {
        RestMemory &memory = m_restMemory[m_parts.loading->folder()];
        renamed.follow(memory.ids);
        renamed.follow(memory.top);
    });
}

QList<Photo> ConfidentRest::reviewRest() const
{
    QList<Photo> rest;
    const PhotoList &photos = m_parts.photos->list();
    std::copy_if(photos.begin(), photos.end(), std::back_inserter(rest), ReviewQuestions::isRest);
    std::stable_sort(rest.begin(), rest.end(), [](const Photo &a, const Photo &b) {
        const double x = a.capturedAt.value_or(0);
        const double y = b.capturedAt.value_or(0);
        return x != y ? x < y : a.id < b.id;
    });
    return rest;
}

bool ConfidentRest::isRestOpen() const
{
    const PhotoList &photos = m_parts.photos->list();
    return std::any_of(photos.begin(), photos.end(), ReviewQuestions::isRest);
}

void ConfidentRest::reviewApplyRest(const QStringList &ids)
{
    QStringList open = ids;
    open.removeIf([this](const QString &id) {
        const Photo *photo = m_parts.photos->photo(id);
        return !photo || !ReviewQuestions::isRest(*photo);
    });
    const auto stored = m_parts.changes->undoable(GuidedReview::tr("Guided Review"), open, [](Photo &photo) {
        photo.ratingAuto = false;
        photo.ratingConfirmed = true;
    });
    if (!stored)
        return;
    m_restMemory.remove(m_parts.loading->folder());
    m_parts.review->change([&](ReviewSession &session) {
        session.restChecked = true;
        session.restStep = *stored;
    });
}

void ConfidentRest::reviewKeepRest()
{
    m_parts.review->change([](ReviewSession &session) { session.restChecked = true; });
}

void ConfidentRest::reviewRateRest(const QString &id, int stars)
{
    if (m_parts.photos->photo(id))
        (void)m_parts.review->reviewSetStars({{id, std::clamp(stars, 1, 5)}});
}

void ConfidentRest::reviewOpenRest(const QString &id)
{
    m_parts.review->leaveZoom();
    m_parts.selection->selectShown(id);
    m_parts.review->change(
        [&](ReviewSession &session) { session.restOpen = id.isEmpty() ? std::nullopt : std::optional(id); });
}

ConfidentRest::RestMemory ConfidentRest::restMemory() const
{
    return m_restMemory.value(m_parts.loading->folder());
}

void ConfidentRest::setRestMemory(const RestMemory &memory)
{
    // Photos of a year or a person have no folder in common: each such list would come back in the next one's place.
    if (const QString folder = m_parts.loading->folder(); !folder.isEmpty())
        m_restMemory.insert(folder, memory);
}
