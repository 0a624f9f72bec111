#pragma once

#include "Library/Shown/PhotoStore.h"

class SettingsStore;

// The mark that joins neighbouring photos of one burst.
struct GroupBracket {
    bool starts = false;
    bool ends = false;

    bool operator==(const GroupBracket &) const = default;
};

// The photos on show: those that the filter lets through, in the order of the grid. A view follows inserted(),
// removed() and changed(), which name one place each, and reads everything anew only at reset().
class VisiblePhotos : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int count READ count NOTIFY countChanged)
    Q_PROPERTY(int version READ version NOTIFY versionChanged)
    Q_PROPERTY(Filter filter READ filter WRITE setFilter NOTIFY filterChanged)
    Q_PROPERTY(Filter::Kind filterKind READ filterKind WRITE setFilterKind NOTIFY filterChanged)
    Q_PROPERTY(bool onePerGroup READ onePerGroup WRITE setOnePerGroup NOTIFY onePerGroupChanged)
public:
    // Bursts: each burst's photos stand together, best first. Captured: plainly by time.
    // Confident: the likeliest photos of a person first.
    enum class Order { Bursts, Captured, Confident };

    VisiblePhotos(PhotoStore *photos, SettingsStore *settings, QObject *parent = nullptr);

    int count() const { return int(m_positions.size()); }
    bool isEmpty() const { return m_positions.isEmpty(); }
    // The photo itself, not a copy; valid until the photos change.
    const Photo &operator[](int index) const { return m_photos->list()[m_positions.at(index)]; }
    const Photo &at(int index) const { return (*this)[index]; }
    // The same for QML.
    Q_INVOKABLE Photo photo(int index) const;
    // -1 when the photo isn't on show.
    Q_INVOKABLE int indexOf(const QString &id) const { return indexOfPosition(m_photos->position(id)); }
    int indexOfPosition(int position) const;
    // Where the photo stands among those on show, or would stand; 0 when there is no such photo.
    int placeOf(const QString &id) const;
    // Where each photo on show stands among all photos.
    const QList<int> &positions() const { return m_positions; }
    // The same burst, its photos in the order in which they are shown or would be.
    QList<Photo> inOrder(QList<Photo> burst) const;
    // Nothing unless a neighbour on show belongs to the same burst.
    std::optional<GroupBracket> bracket(int index) const;

    // Rises whenever other photos are on show, or in another order; not when only their contents change.
    int version() const { return m_version; }

    Filter filter() const { return m_filter; }
    Filter::Kind filterKind() const { return m_filter.kind(); }
    void setFilter(Filter filter);
    void setFilterKind(Filter::Kind kind) { setFilter(kind); }
    bool onePerGroup() const { return m_onePerGroup; }
    void setOnePerGroup(bool on);
    // Confidence of a photo by its path, for that order alone: workers ask it as well. Long lists follow a moment
    // later.
    using Confidence = std::function<double(const QString &path)>;
    void setOrder(Order order, const Confidence &confidence = {});
    // While this names a photo, somebody goes through them and is at that one: those on show keep their order, whatever
    // the analysis finds out, and that one stays, and stands for its burst. The new order comes with the next filter,
    // or when it is asked for.
    void setHold(const std::function<QString()> &hold) { m_hold = hold; }
    // The photos that are published next are wanted in their own order.
    void renewOrder() { m_isRenewed = true; }

Q_SIGNALS:
    void inserted(int index);
    void removed(int index);
    void changed(int index);
    // Other photos, or all of them may look different.
    void reset();

    void countChanged();
    void versionChanged();
    void filterChanged();
    void onePerGroupChanged();

private:
    struct Steps {
        QList<int> removals;   // indexes among the photos on show before, last first
        QList<int> insertions; // indexes among those on show afterwards, first first
    };
    QList<int> shownOrder(const PhotoList &photos, const PhotoIndexes &indexes) const;
    QList<int> keptOrder(const PhotoStore::Prepared &prepared) const;
    bool isSortedLater(const PhotoList &photos) const;
    void sortLater();
    void takeNewOrder();
    QList<int> select(const PhotoIndexes &indexes, const QList<int> &order, int held = -1) const;
    int heldPosition(const QString &id, const PhotoStore::Prepared &prepared) const;
    static std::optional<Steps> steps(const QList<int> &before, const QList<int> &after, int photoCount);

    void prepare(const PhotoStore::Prepared &prepared);
    void install(const QList<int> &moved, const QList<int> &changed);
    void follow(int position, const Photo &before);
    void followBurst(int position);
    void refresh();
    void replace(const QList<int> &positions);
    void setOrderOfPhotos(const QList<int> &order);
    int placeOf(int position) const;
    void show(int position);
    void hide(int index);

    PhotoStore *m_photos;
    SettingsStore *m_settings;
    Filter m_filter;
    bool m_onePerGroup;
    Order m_orderRule = Order::Bursts;
    Confidence m_confidence;
    std::function<QString()> m_hold;
    bool m_isRenewed = false;
    Task m_sorting;

    QList<int> m_positions; // of the photos on show
    QList<int> m_order;     // all positions, as they would be shown
    QList<int> m_rank;      // of each photo, its place in that order
    int m_version = 0;

    // What a new list of photos will bring, worked out while the old one is there.
    QList<int> m_nextPositions;
    QList<int> m_nextOrder;
    std::optional<Steps> m_steps;
};
