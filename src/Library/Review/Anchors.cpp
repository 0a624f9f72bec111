#include "Library/Review/Anchors.h"

#include "Catalog/CatalogNeighbour.h"
#include "Library/Library.h"
#include "Library/Shown/Grouping.h"

#include "Library/Shown/PhotoStore.h"

Anchors::Anchors(Library *library) : QObject(library), m_library(library) {}

void Anchors::loadAnchorIndex()
{
    const QString directory = m_library->catalog()->directory();
    if (directory.isEmpty())
        return;
    m_building.start(
        Threads::pool(Urgency::Utility),
        [directory, volumes = m_library->catalog()->mountedVolumes(), cache = m_cache](std::stop_token) {
            return std::make_shared<const AnchorIndex>(AnchorIndex::build(directory, volumes, *cache));
        },
        [this](const std::shared_ptr<const AnchorIndex> &index) {
            m_index = index;
            Q_EMIT indexChanged();
        });
}

void Anchors::reviewAnchors(const Photo &photo, int limit, std::function<void(const QList<ReviewAnchor> &)> answer)
{
    const auto find = [photo, limit, photos = m_library->photos()->list(),
                       embeddings = m_library->grouping()->embeddings(), index = m_index](std::stop_token) {
        return ReviewAnchor::find(photo, photos, embeddings->read().value_or(Embeddings()), *index, limit);
    };
    m_search.start(Threads::pool(Urgency::User), find, std::move(answer));
}
