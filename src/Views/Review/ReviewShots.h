#pragma once

#include "Photos/Photo.h"

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

struct ReviewSession;

// Some of the shots of a burst in question, in the question's order: those from one place on, up to a number of them.
// Those that are gone are left out, and the others close up.
class ReviewShots : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int count READ count NOTIFY countChanged)
public:
    enum Role {
        PhotoRole = Qt::UserRole,
        NumberRole,    // from 1
        BestRole,      // chosen as the best, or one of two
        MarkedRole,    // the keyboard is on it
        SuggestedRole, // as the best, while that is being asked
        StarsRole,
        ByHandRole,   // these stars aren't a suggestion
        ChoosableRole // a click would choose it now
    };

    ReviewShots(const QList<Photo> &burst, int first, int most, QObject *parent);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    int count() const { return int(m_photos.size()); }
    // Takes over what the burst and the review are like now. Without a session the question isn't asked yet.
    void update(const QList<Photo> &burst, const ReviewSession *session);

Q_SIGNALS:
    void countChanged();

private:
    struct Picked {
        QString best, focused;
        bool both = false;
        int stars = 0;
        bool choosesBest = true, choosesSecond = false;

        bool operator==(const Picked &) const = default;
    };

    const int m_first;
    const int m_most;
    QList<Photo> m_photos;
    Picked m_picked;
};
