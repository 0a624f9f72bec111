#include "Views/Catalog/CatalogRoots.h"

#include "Catalog/CatalogSnapshot.h"
#include "Catalog/RootAccess.h"
#include "Platform/System/FileNames.h"

#include <QDir>

void CatalogRoots::setCatalog(Catalog *catalog)
{
    if (catalog == m_catalog)
        return;
    m_catalog = catalog;
    if (catalog) {
        connect(catalog, &Catalog::renewed, this, &CatalogRoots::changed);
        connect(catalog, &Catalog::accessChanged, this, &CatalogRoots::changed);
    }
    Q_EMIT changed();
}

QVariantList CatalogRoots::list() const
{
    QVariantList list;
    const auto state = m_catalog ? m_catalog->state() : std::make_shared<const CatalogSnapshot>();
    const QString home = QDir::homePath();
    for (const CatalogRoot &root : state->roots) {
        const qint64 folder = state->byPath.value({root.volumeID, root.relPath});
        const bool isBelowHome = FileNames::isInside(root.displayPath, home);
        list << QVariantMap{
            {QStringLiteral("id"), root.id},
            {QStringLiteral("path"), isBelowHome ? u'~' + root.displayPath.mid(home.size()) : root.displayPath},
            {QStringLiteral("photos"), state->folders.value(folder).totalCount},
            {QStringLiteral("isDrive"), root.relPath.isEmpty()},
            {QStringLiteral("online"), root.online && !m_catalog->access().missing().contains(folder)}};
    }
    return list;
}
