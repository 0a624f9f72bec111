#include "Views/Catalog/DateTreeRows.h"

#include "Catalog/Catalog.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Photos/InterfaceLocale.h"

void DateTreeRows::update()
{
    m_rows.clear();
    m_state = m_catalog->state();
    append(m_state->dates, 1);
}

void DateTreeRows::connectTo(Catalog *catalog)
{
    connect(catalog, &Catalog::noteChanged, this, &DateTreeRows::emptyTextChanged);
    Q_EMIT emptyTextChanged();
}

QString DateTreeRows::emptyText() const
{
    const QString why = m_catalog ? m_catalog->note().text() : QString();
    return why.isEmpty() ? tr("Add folders to the Library to browse their photos by date.") : why;
}

void DateTreeRows::append(const QList<CatalogDate> &dates, int depth)
{
    for (const CatalogDate &date : dates) {
        m_rows.append({&date, depth});
        if (m_unfolded.contains(date.id))
            append(date.children, depth + 1);
    }
}

CatalogRow DateTreeRows::row(int index) const
{
    if (index < 0 || index >= m_rows.size())
        return {};
    const CatalogDate &date = *m_rows[index].date;
    CatalogRow row;
    row.id = date.id;
    row.title = date.title;
    row.depth = m_rows[index].depth;
    row.count = interfaceLocale().toString(date.count);
    row.folds = !date.children.isEmpty();
    row.unfolded = m_unfolded.contains(date.id);
    row.current = m_catalog->currentCollection() == QStringLiteral("date:") + date.id;
    row.symbol = !date.start ? QStringLiteral("undated") : row.folds ? QStringLiteral("calendar") : QString();
    row.tip = tr("%1: %Ln photo(s)", "", date.count).arg(date.longTitle);
    return row;
}

void DateTreeRows::open(int index)
{
    if (!m_library || index < 0 || index >= m_rows.size())
        return;
    const CatalogDate &date = *m_rows[index].date;
    m_library->loading()->openCollection({LibraryCollection::Date, date.id, date.longTitle, date.start, date.end});
}
