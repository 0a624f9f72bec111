#pragma once

#include "Views/Catalog/CatalogRow.h"

#include <QSet>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

class Catalog;
class Library;

// The rows of a tree that are unfolded, from top to bottom. Views ask for those that they show: a catalog may have
// thousands.
class TreeRows : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_MOC_INCLUDE("Catalog/Catalog.h")
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Catalog *catalog READ catalog WRITE setCatalog NOTIFY catalogChanged)
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY libraryChanged)
    Q_PROPERTY(int count READ count NOTIFY changed)
    // Counts the changes: whoever reads it asks again for what a row shows.
    Q_PROPERTY(int version READ version NOTIFY changed)
public:
    explicit TreeRows(QObject *parent = nullptr);

    Catalog *catalog() const { return m_catalog; }
    void setCatalog(Catalog *catalog);
    virtual int count() const = 0;
    int version() const { return m_version; }

    Q_INVOKABLE virtual CatalogRow row(int index) const = 0;
    Q_INVOKABLE virtual void open(int index) = 0;
    Q_INVOKABLE void toggle(int index);

Q_SIGNALS:
    void changed();
    void catalogChanged();
    void libraryChanged();

protected:
    // Finds the rows anew, once for all that changes in a moment.
    void updateSoon() { m_update.start(); }
    virtual void update() = 0;
    virtual void connectTo(Catalog *) {}

    Catalog *m_catalog = nullptr;
    Library *m_library = nullptr;
    QSet<QString> m_unfolded;

private:
    int m_version = 0;
    QTimer m_update;
};
