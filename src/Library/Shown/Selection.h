#pragma once

#include "Library/Shown/VisiblePhotos.h"

#include <QSet>

// Which photos the next command applies to: one that the loupe and the inspector show, and more beside it after
// range and toggle clicks.
class Selection : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString selectedID READ selectedID WRITE setSelectedID NOTIFY selectedChanged)
    Q_PROPERTY(int index READ index NOTIFY indexChanged)
    Q_PROPERTY(Photo photo READ photo NOTIFY photoChanged)
    Q_PROPERTY(int count READ count NOTIFY countChanged)
    Q_PROPERTY(QStringList burstIDs READ burstIDs NOTIFY photoChanged)
public:
    Selection(PhotoStore *photos, VisiblePhotos *visible, QObject *parent = nullptr);

    // Empty when no photo is selected; a filter may hide the photo.
    QString selectedID() const { return m_selectedID; }
    // Every assignment, also of the same photo, ends a multiple selection.
    void setSelectedID(const QString &id);
    // The same, unless a filter hides the photo now.
    void selectShown(const QString &id);
    // Where the filter or the folded view hides the photo, it shows all of them, and this one is selected.
    void reveal(const QString &id);
    // Whether somebody has gone to a photo, or works with the one that is selected. Until then it is the first one,
    // also when the photos get another order.
    bool isChosen() const { return m_isChosen; }
    void choose() { m_isChosen = !m_selectedID.isEmpty(); }
    // While a burst stands side by side, those of its photos that a filter hides can be selected like the others. It
    // stays until somebody goes on, also when a decision hides the last of them.
    void setWholeBursts(bool on);
    // The same for every open photo, while something that no filter is for shows them.
    void setUnfiltered(bool on);
    // The selected photo when it is on show, else null.
    const Photo *selected() const;
    // The same for QML, one without an id when there is none.
    Photo photo() const;
    // Its place among the photos on show, else -1.
    int index() const { return m_index; }

    // A click on a photo, with the key that toggles or the one that selects a range.
    Q_INVOKABLE void select(const QString &id, bool toggle, bool range);
    const QSet<QString> &multiSelection() const { return m_multiSelection; }
    Q_INVOKABLE bool contains(const QString &id) const { return id == m_selectedID || m_multiSelection.contains(id); }
    // The ids that a command for many photos applies to, as shown.
    Q_INVOKABLE QStringList selection() const;
    // How many these are. Follows a moment later when other photos are on show, or very many.
    int count() const { return m_count; }

    // Steps through the photos on show, as far as they go.
    Q_INVOKABLE void move(int step);
    // The one before (-1) or after (1) the selected photo, empty at the end. While a burst stands side by side, its
    // shots come one after the other, also those that the grid hides, and then what is beyond all of them.
    QString neighbor(int step) const;
    // Selects a photo on show in place of one that isn't: another one of its burst, else the one at this place.
    void clampSelection(int place = 0);

    // The selected photo's burst, best first; empty for a photo alone.
    QList<Photo> groupMates() const;
    // The same, or the photo alone.
    QList<Photo> burst() const;
    QStringList burstIDs() const;
    // The photos that are likely to be looked at next, likeliest first.
    QList<Photo> preloadPhotos() const;

Q_SIGNALS:
    void selectedChanged();
    // Another photo is selected, or the selected one looks different.
    void photoChanged();
    // The selected photo's place among the photos on show, also when it only moved.
    void indexChanged();
    void multiSelectionChanged();
    void countChanged();

private:
    void assign(const QString &id);
    // In place of one that went, or as the first of a new list.
    void replace(const QString &id);
    // Null when it can't be selected now.
    const Photo *selectable(const QString &id) const;
    // Where a photo of this burst is on show, else -1.
    int shownMember(std::optional<qint64> group) const;
    void setMultiSelection(const QSet<QString> &ids);
    void countSelected();
    void setCount(int count);
    void updateIndex();
    void leave(int index);
    void arrive(int index);
    void followNames(const RenamedPhotos &renamed);
    void settle();
    QString otherSelected(int index) const;
    QString standIn(int place) const;
    bool isStandIn() const;
    void bringBack();

    PhotoStore *m_photos;
    VisiblePhotos *m_visible;
    QString m_selectedID;
    QString m_hiddenID;  // was selected when a filter hid it
    QString m_standInID; // is selected in its place
    QSet<QString> m_multiSelection;
    int m_count = 0;
    DelayedCall m_countSoon;
    Task m_counting;
    int m_index = -1;
    int m_left = -1;   // where the selected photo was that has just gone from the photos on show
    int m_vacant = -1; // the same while a new list is put in place
    bool m_isRenamed = false;
    bool m_isChosen = false;
    bool m_wholeBursts = false;
    bool m_isUnfiltered = false;
};
