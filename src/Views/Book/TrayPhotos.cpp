/*
 * Fills a list model with a book's photos and keeps it in step with the book. A new model, a
 * change of the book or its photos, and a switch of the filter lead to renew(), which builds the
 * wanted rows from scratch. replace() then brings the shown rows to them, by single steps where
 * few photos come or go and by a reset otherwise. The changed signal comes last, when the counts
 * and the rows agree again.
 */
#include "Views/Book/TrayPhotos.h"

void TrayPhotos::setModel(BookModel *model)
{
    if (model == m_model)
        return;
    // The old book may live on, and its signals would go on renewing this list.
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    if (m_model) {
        connect(m_model, &BookModel::bookChanged, this, &TrayPhotos::renew);
        connect(m_model, &BookModel::photosChanged, this, &TrayPhotos::renew);
    }
    renew();
}

void TrayPhotos::setUnplacedOnly(bool only)
{
    if (only == m_isUnplacedOnly)
        return;
    m_isUnplacedOnly = only;
    renew();
}

QVariant TrayPhotos::data(const QModelIndex &index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    const Row &row = m_rows[index.row()];
    return role == PhotoRole ? QVariant::fromValue(row.photo) : role == PageRole ? QVariant(row.page) : QVariant();
}

void TrayPhotos::renew()
{
    QHash<qint64, int> pages;
    if (m_model && m_model->book()) {
        const QList<BookPage> &all = m_model->book()->pages;
        for (int page = 0; page < all.size(); ++page) {
            for (const std::optional<BookSlot> &slot : all[page].slots) {
                // The first page wins: a photo on pages 2 and 5 gets 2.
                if (slot && !pages.contains(slot->fileID))
                    pages.insert(slot->fileID, page);
            }
        }
    }
    QList<Row> rows;
    m_unplaced = 0;
    for (const AlbumPhoto &photo : m_model ? m_model->photos().ordered() : QList<AlbumPhoto>()) {
        const int page = pages.value(photo.id, -1);
        // Counted before the filter, so the number is the same whether placed photos are listed or
        // not.
        m_unplaced += page < 0;
        if (page < 0 || !m_isUnplacedOnly)
            rows.append({BookPhoto(photo), page});
    }
    replace(rows);
    Q_EMIT changed();
}

void TrayPhotos::replace(const QList<Row> &rows)
{
    if (rows == m_rows)
        return;
    if (!replaceFew(rows)) {
        // replaceFew() may have stopped halfway, but it announced each step it took, so the views
        // can follow the reset from there.
        beginResetModel();
        m_rows = rows;
        endResetModel();
        return;
    }
    // The photos match by now, but their pages may be old: this takes over the new ones.
    m_rows = rows;
    if (!m_rows.isEmpty())
        Q_EMIT dataChanged(index(0), index(count() - 1));
}

// Brings the list to the same photos one by one, so that the views keep their place. False when that would be too much.
bool TrayPhotos::replaceFew(const QList<Row> &rows)
{
    constexpr int few = 20;
    QSet<qint64> coming;
    for (const Row &row : rows)
        coming.insert(row.photo.fileID);
    QList<int> gone;
    // From the end, so that a removal doesn't shift the rows still to be removed.
    for (int i = count() - 1; i >= 0; --i) {
        if (!coming.contains(m_rows[i].photo.fileID))
            gone.append(i);
    }
    // With 30 rows, 2 of them gone and 35 wanted, 35 - 28 = 7 are new.
    if (gone.size() > few || rows.size() - (m_rows.size() - gone.size()) > few)
        return false;
    for (const int row : gone) {
        beginRemoveRows({}, row, row);
        m_rows.removeAt(row);
        endRemoveRows();
    }
    const qsizetype added = rows.size() - m_rows.size();
    for (int i = 0, inserted = 0; i < rows.size(); ++i) {
        if (i < m_rows.size() && m_rows[i].photo.fileID == rows[i].photo.fileID)
            continue;
        // From A, B to B, A nothing is added, so the first mismatch already shows that photos have
        // moved.
        if (++inserted > added)
            return false; // another order
        beginInsertRows({}, i, i);
        m_rows.insert(i, rows[i]);
        endInsertRows();
    }
    return true;
}
