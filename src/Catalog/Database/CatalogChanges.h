#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Platform/System/MountTable.h"

#include <span>

// Changes to the catalog that happen together or not at all. A step that fails makes commit() fail, so that the others
// needn't be checked.
class CatalogChanges
{
public:
    struct File {
        qint64 folder = 0;
        QString name;
        qint64 size = 0;
        double mtime = 0;
        qint64 inode = 0;
    };
    // What the program reads of a photo's own file.
    struct Header {
        qint64 id = 0;
        std::optional<double> capturedAt;
        std::optional<int> width, height;
        std::optional<qint64> imprint;
        bool isImprintAlone = false; // the rest is known
    };

    explicit CatalogChanges(CatalogDatabase &db) : m_db(db), m_transaction(db.connection()) {}
    Result<void> commit();
    bool hasFailed() const { return m_transaction.hasFailed(); }

    // Its id; the row is made or brought up to date.
    qint64 noteVolume(const Volume &volume);

    void addRoot(qint64 volume, const QString &path, bool recursive);
    void removeRoot(qint64 root);
    void exclude(qint64 volume, const QString &path);
    void include(qint64 volume, const QString &path);

    qint64 addFolder(qint64 volume, std::optional<qint64> parent, const QString &path, const QString &name);
    // It is in another place now, or has another name there.
    void moveFolder(qint64 folder, qint64 volume, std::optional<qint64> parent, const QString &path,
                    const QString &name);
    void setParent(qint64 folder, std::optional<qint64> parent);
    // With their photos.
    void removeFolders(const QList<qint64> &folders);
    // Folders that hold nothing, nor lead to photos; the top folders of roots stay.
    void removeEmptyFolders();
    // How many of them are analysed has to be counted again too.
    void countPhotos(const QList<qint64> &folders);
    void setAnalysis(qint64 folder, int analyzed, int rated, double stamp);

    // New photos. One that went away not long ago, and is the same, gets its old id.
    void add(const QList<File> &files);
    // Photos that are in another place now, with their ids. They may take each other's names.
    void move(const QList<std::pair<qint64, File>> &files);
    // Their dates, sizes and previews will be read again.
    void markChanged(qint64 id, const File &file);
    void remove(const QList<qint64> &files);
    void setHeader(const Header &header);

private:
    qint64 nextID();
    std::optional<qint64> returning(const File &file);
    void insert(std::span<const File> files);

    CatalogDatabase &m_db;
    SQLiteDB::Transaction m_transaction;
    std::optional<qint64> m_lastID;
    std::optional<bool> m_hasDeparted;
};
Q_DECLARE_TYPEINFO(CatalogChanges::File, Q_RELOCATABLE_TYPE);
