#pragma once

#include "Library/Review/AnchorIndex.h"
#include "Library/Review/ReviewAnchor.h"
#include "Platform/System/Threads.h"

#include <QObject>

class CatalogNeighbour;
class Grouping;
class PhotoStore;

// Finds photos that the user has rated already and that look like the one in question, so that stars mean the same
// everywhere.
class Anchors : public QObject
{
    Q_OBJECT
public:
    Anchors(PhotoStore *photos, Grouping *grouping, CatalogNeighbour *catalog, QObject *parent = nullptr);

    // Reads what was rated in other folders, soon. Until then the open photos answer alone.
    void loadAnchorIndex();
    // Answers on the main thread, best first; a newer question replaces one that is still being answered.
    void reviewAnchors(const Photo &photo, int limit, std::function<void(const QList<ReviewAnchor> &)> answer);

Q_SIGNALS:
    void indexChanged();

private:
    PhotoStore *m_photos;
    Grouping *m_grouping;
    CatalogNeighbour *m_catalog;
    std::shared_ptr<const AnchorIndex> m_index = std::make_shared<AnchorIndex>();
    std::shared_ptr<AnchorIndex::Cache> m_cache = std::make_shared<AnchorIndex::Cache>();
    Task m_building;
    Task m_search;
};
