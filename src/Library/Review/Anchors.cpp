#include "Library/Review/Anchors.h"

#include "Catalog/CatalogNeighbour.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/PhotoStore.h"

Anchors::Anchors(PhotoStore *photos, Grouping *grouping, CatalogNeighbour *catalog, QObject *parent)
    : QObject(parent), m_photos(photos), m_grouping(grouping), m_catalog(catalog)
{
}

void Anchors::loadAnchorIndex()
{
    const QString directory = m_catalog->directory();
    if (directory.isEmpty())
        return;
    m_building.start(
        Threads::pool(Urgency::Utility),
        [directory, volumes = m_catalog->mountedVolumes(), cache = m_cache](std::stop_token) {
            return std::make_shared<const AnchorIndex>(AnchorIndex::build(directory, volumes, *cache));
        },
        [this](const std::shared_ptr<const AnchorIndex> &index) {
            m_index = index;
            Q_EMIT indexChanged();
        });
}

void Anchors::reviewAnchors(const Photo &photo, int limit, std::function<void(const QList<ReviewAnchor> &)> answer)
{
    const auto find = [photo, limit, photos = m_photos->list(), embeddings = m_grouping->embeddings(),
                       index = m_index](std::stop_token) {
        return ReviewAnchor::find(photo, photos, embeddings->read().value_or(Embeddings()), *index, limit);
    };
    m_search.start(Threads::pool(Urgency::User), find, std::move(answer));
}
