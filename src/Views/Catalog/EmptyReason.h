#pragma once

#include "Catalog/Catalog.h"
#include "Platform/System/FolderRights.h"
#include "Platform/System/Threads.h"

#include <QtQml/qqmlregistration.h>

class Library;

// Why what is open shows no photos, when it isn't simply empty.
class EmptyReason : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Catalog *catalog READ catalog WRITE setCatalog NOTIFY changed)
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    // Empty when there is nothing to explain.
    Q_PROPERTY(QString text READ text NOTIFY changed)
    // The disks are still being looked through.
    Q_PROPERTY(bool isReading READ isReading NOTIFY changed)
    // The folder's permissions keep the user out.
    Q_PROPERTY(bool isForbidden READ isForbidden NOTIFY changed)
public:
    using QObject::QObject;

    Catalog *catalog() const { return m_catalog; }
    void setCatalog(Catalog *catalog);
    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QString text() const;
    bool isReading() const;
    bool isForbidden() const { return m_rights.kind == FolderRights::Forbidden; }
    Q_INVOKABLE void giveAccess();

Q_SIGNALS:
    void changed();

private:
    void look();

    Catalog *m_catalog = nullptr;
    Library *m_library = nullptr;
    FolderRights m_rights;
    Task m_looking;
};
