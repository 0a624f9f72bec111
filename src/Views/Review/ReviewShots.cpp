#include "Views/Review/ReviewShots.h"

#include "Photos/ReviewSession.h"

#include <algorithm>

ReviewShots::ReviewShots(const QList<Photo> &burst, int first, int most, QObject *parent)
    : QAbstractListModel(parent), m_first(first), m_most(most)
{
    update(burst, nullptr);
}

QHash<int, QByteArray> ReviewShots::roleNames() const
{
    return {{PhotoRole, "photo"},         {NumberRole, "number"}, {BestRole, "best"},     {MarkedRole, "marked"},
            {SuggestedRole, "suggested"}, {StarsRole, "stars"},   {ByHandRole, "byHand"}, {ChoosableRole, "choosable"}};
}

QVariant ReviewShots::data(const QModelIndex &index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    const Photo &photo = m_photos[index.row()];
    const bool isBest = photo.id == m_picked.best || (m_picked.both && !m_picked.best.isEmpty());
    switch (role) {
    case PhotoRole:
        return QVariant::fromValue(photo);
    case NumberRole:
        return m_first + index.row() + 1;
    case BestRole:
        return isBest;
    case MarkedRole:
        return photo.id == m_picked.focused;
    case SuggestedRole:
        return m_first + index.row() == 0 && m_picked.choosesBest;
    case StarsRole:
        return isBest && m_picked.stars ? m_picked.stars : photo.rating;
    case ByHandRole:
        return (isBest && m_picked.stars) || !photo.ratingAuto;
    case ChoosableRole:
        return m_picked.choosesBest || (m_picked.choosesSecond && !isBest);
    default:
        return {};
    }
}

void ReviewShots::update(const QList<Photo> &burst, const ReviewSession *session)
{
    const QList<Photo> photos = burst.mid(m_first, m_most);
    Picked picked;
    if (session)
        picked = {.best = session->picked.best.value_or(QString()),
                  .focused = session->picked.focusedShot.value_or(QString()),
                  .both = session->picked.bothBest,
                  .stars = session->picked.stars.value_or(0),
                  .choosesBest = session->stage() == ReviewSession::GroupStage::Best,
                  .choosesSecond = session->stage() == ReviewSession::GroupStage::Second};

    const auto isSame = [](const Photo &a, const Photo &b) { return a.id == b.id; };
    if (!std::equal(photos.begin(), photos.end(), m_photos.begin(), m_photos.end(), isSame)) {
        beginResetModel();
        m_photos = photos;
        m_picked = picked;
        endResetModel();
        Q_EMIT countChanged();
    } else if (photos != m_photos || picked != m_picked) {
        m_photos = photos;
        m_picked = picked;
        Q_EMIT dataChanged(index(0), index(count() - 1));
    }
}
