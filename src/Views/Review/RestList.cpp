#include "Views/Review/RestList.h"

#include "Library/Library.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"

void RestList::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    connect(library->review(), &GuidedReview::changed, this, &RestList::openChanged);
    connect(library->photos(), &PhotoStore::changed, this, [this](int position) {
        const Photo &photo = m_library->photos()->list()[position];
        if (const int row = int(m_ids.indexOf(photo.id)); row >= 0)
            Q_EMIT dataChanged(index(row), index(row));
        Q_EMIT openChanged();
    });
    connect(library->photos(), &PhotoStore::renamed, this, [this](const RenamedPhotos &renamed) {
        for (QString &id : m_ids)
            renamed.follow(id);
    });
    connect(library->photos(), &PhotoStore::published, this, &RestList::photosPublished);
    restore();
    Q_EMIT libraryChanged();
}

void RestList::restore()
{
    const auto isThere = [this](const QString &id) { return m_library->photos()->photo(id) != nullptr; };
    const ConfidentRest::RestMemory memory = m_library->confidentRest()->restMemory();
    beginResetModel();
    for (qsizetype i = 0; i < memory.ids.size(); ++i) {
        // Where the photo at the top is gone, the next one stands there.
        if (memory.ids[i] == memory.top)
            m_top = int(m_ids.size());
        if (isThere(memory.ids[i]))
            m_ids.append(memory.ids[i]);
    }
    // What was suggested since then comes after what was there.
    const QSet<QString> remembered(m_ids.begin(), m_ids.end());
    for (const Photo &photo : m_library->confidentRest()->reviewRest()) {
        if (!remembered.contains(photo.id))
            m_ids.append(photo.id);
    }
    m_top = std::clamp(m_top, 0, std::max(count() - 1, 0));
    endResetModel();
    remember();
    Q_EMIT countChanged();
    Q_EMIT topChanged();
    // The last answer was about so many photos that they were still suggestions when the list was asked for.
    if (m_ids.isEmpty())
        QMetaObject::invokeMethod(this, &RestList::photosPublished, Qt::QueuedConnection);
}

void RestList::remember() const
{
    const auto &session = m_library->review()->session();
    if (!m_ids.isEmpty() && session && !session->restChecked)
        m_library->confidentRest()->setRestMemory({m_ids, m_ids.value(m_top)});
}

void RestList::photosPublished()
{
    for (int row = count() - 1; row >= 0; --row) {
        if (m_library->photos()->photo(m_ids[row]))
            continue;
        beginRemoveRows({}, row, row);
        m_ids.removeAt(row);
        endRemoveRows();
        Q_EMIT countChanged();
    }
    if (count() == 0) // all of them were moved away, or rated: there is nothing to look over
        return m_library->confidentRest()->reviewKeepRest();
    Q_EMIT dataChanged(index(0), index(count() - 1));
    Q_EMIT openChanged();
}

QVariant RestList::data(const QModelIndex &index, int role) const
{
    return checkIndex(index, CheckIndexOption::IndexIsValid) && role == PhotoRole
               ? QVariant::fromValue(m_library->photos()->find(m_ids[index.row()]))
               : QVariant();
}

void RestList::setTop(int row)
{
    if (row == m_top || row < 0 || row >= count())
        return;
    m_top = row;
    remember();
    Q_EMIT topChanged();
}

Photo RestList::openPhoto() const
{
    const auto *session = m_library && m_library->review()->session() ? &*m_library->review()->session() : nullptr;
    return session && session->restOpen ? m_library->photos()->find(*session->restOpen) : Photo();
}

void RestList::apply()
{
    m_library->confidentRest()->reviewApplyRest(m_ids);
}
