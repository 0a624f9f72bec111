#pragma once

#include "Catalog/CatalogDate.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class Catalog;
class Library;

// The way through the catalog's years, months and days while one of them is on show. Periods are given as maps of id,
// title and longTitle; an empty one stands for none.
class DateGuide : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Catalog/Catalog.h")
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    Q_PROPERTY(Catalog *catalog READ catalog WRITE setCatalog NOTIFY catalogChanged)
    // The id of the period on show, empty when it is something else.
    Q_PROPERTY(QString period READ period NOTIFY changed)
    Q_PROPERTY(QVariantMap previous READ previous NOTIFY changed)
    Q_PROPERTY(QVariantMap next READ next NOTIFY changed)
    // From the year down to the period on show.
    Q_PROPERTY(QVariantList path READ path NOTIFY changed)
    // What the period on show is made of; nothing for a day.
    Q_PROPERTY(QVariantList parts READ parts NOTIFY changed)
public:
    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    Catalog *catalog() const { return m_catalog; }
    void setCatalog(Catalog *catalog);
    QString period() const;
    QVariantMap previous() const { return neighbor(-1); }
    QVariantMap next() const { return neighbor(1); }
    QVariantList path() const;
    QVariantList parts() const;

    // Shows the period before (-1) or after (1), if there is one.
    Q_INVOKABLE void step(int offset);
    // Shows a period of the path or of the parts.
    Q_INVOKABLE void open(const QString &id);
    static void open(Library *library, const CatalogDate &date);

Q_SIGNALS:
    void libraryChanged();
    void catalogChanged();
    void changed();

private:
    QVariantMap neighbor(int offset) const;

    Library *m_library = nullptr;
    Catalog *m_catalog = nullptr;
    QList<CatalogDate> m_dates;
};
