/*
 * Offers QML the neighbours, parents and parts of the period on show and opens them. The period
 * comes from the library's open collection, the tree of dates from the catalog; DateFlow looks the
 * one up in the other each time a property is read. Opening goes through the library's loading,
 * whose openChanged signal makes the properties be read again.
 */
#include "Views/Grid/DateGuide.h"

#include "Catalog/Catalog.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Views/Grid/DateFlow.h"

namespace
{
QVariantMap mapOf(const CatalogDate &date)
{
    return {{QStringLiteral("id"), date.id},
            {QStringLiteral("title"), date.title},
            {QStringLiteral("longTitle"), date.longTitle}};
}

QVariantList mapsOf(const QList<CatalogDate> &dates)
{
    QVariantList maps;
    for (const CatalogDate &date : dates)
        maps.append(mapOf(date));
    return maps;
}
} // namespace

void DateGuide::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    if (library)
        connect(library->loading(), &Loading::openChanged, this, &DateGuide::changed);
    Q_EMIT libraryChanged();
    Q_EMIT changed();
}

void DateGuide::setCatalog(Catalog *catalog)
{
    if (catalog == m_catalog)
        return;
    m_catalog = catalog;
    const auto read = [this] {
        // The guide keeps its own list of the dates and replaces it whenever the catalog is
        // renewed.
        m_dates = m_catalog->dates();
        Q_EMIT changed();
    };
    if (catalog) {
        connect(catalog, &Catalog::renewed, this, read);
        // Read at once too, as the signal tells of later changes only.
        read();
    }
    Q_EMIT catalogChanged();
}

QString DateGuide::period() const
{
    // Both branches turn into a temporary optional, which the const reference keeps alive to the
    // end of the function.
    const auto &collection = m_library ? m_library->loading()->collection() : std::nullopt;
    return collection && collection->kind == LibraryCollection::Date ? collection->key : QString();
}

QVariantMap DateGuide::neighbor(int offset) const
{
    const std::optional<CatalogDate> date = DateFlow::adjacent(period(), m_dates, offset);
    return date ? mapOf(*date) : QVariantMap();
}

QVariantList DateGuide::path() const
{
    return period().isEmpty() ? QVariantList() : mapsOf(DateFlow::ancestors(period(), m_dates));
}

QVariantList DateGuide::parts() const
{
    return period().isEmpty() ? QVariantList() : mapsOf(DateFlow::parts(period(), m_dates));
}

void DateGuide::step(int offset)
{
    if (const std::optional<CatalogDate> date = DateFlow::adjacent(period(), m_dates, offset))
        open(m_library, *date);
}

void DateGuide::open(const QString &id)
{
    const QList<CatalogDate> path = DateFlow::ancestors(id, m_dates);
    // For a day that the tree lacks, the path can end at its month; that must not be opened in its
    // place.
    if (!path.isEmpty() && path.last().id == id)
        open(m_library, path.last());
}

void DateGuide::open(Library *library, const CatalogDate &date)
{
    library->loading()->openCollection({LibraryCollection::Date, date.id, date.longTitle, date.start, date.end});
}
