#include "Views/Catalog/TreeRows.h"

#include "Catalog/Catalog.h"

TreeRows::TreeRows(QObject *parent) : QObject(parent)
{
    m_update.setSingleShot(true);
    m_update.setInterval(0);
    connect(&m_update, &QTimer::timeout, this, [this] {
        update();
        ++m_version;
        Q_EMIT changed();
    });
}

void TreeRows::setCatalog(Catalog *catalog)
{
    if (catalog == m_catalog)
        return;
    m_catalog = catalog;
    if (catalog) {
        connect(catalog, &Catalog::renewed, this, &TreeRows::updateSoon);
        connect(catalog, &Catalog::currentChanged, this, &TreeRows::updateSoon);
        connectTo(catalog);
        updateSoon();
    }
    Q_EMIT catalogChanged();
}

void TreeRows::toggle(int index)
{
    const QString id = row(index).id;
    if (!m_unfolded.remove(id))
        m_unfolded.insert(id);
    updateSoon();
}
