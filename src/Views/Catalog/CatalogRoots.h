#pragma once

#include "Catalog/Catalog.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

// The folders that the catalog covers, for the settings: maps of id, path, count and whether they are there.
class CatalogRoots : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Catalog *catalog READ catalog WRITE setCatalog NOTIFY changed)
    Q_PROPERTY(QVariantList list READ list NOTIFY changed)
public:
    using QObject::QObject;

    Catalog *catalog() const { return m_catalog; }
    void setCatalog(Catalog *catalog);
    QVariantList list() const;

Q_SIGNALS:
    void changed();

private:
    Catalog *m_catalog = nullptr;
};
