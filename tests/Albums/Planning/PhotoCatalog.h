#pragma once

#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/Drives.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/Files.h"

// A catalog with the folder "Lake" on a drive "home", and another one on a drive that can be taken out.
class PhotoCatalog : public testing::Test
{
protected:
    struct File {
        qint64 id = 0;
        int folder = 1;
        QString name = {};
        std::optional<double> captured = {};
        double mtime = 0;
        std::optional<qint64> width = 6000, height = 4000;
    };

    void SetUp() override
    {
        QDir().mkpath(folder());
        const auto catalog = CatalogDatabase::create(m_drives.home());
        ASSERT_TRUE(catalog);
        m_catalog = *catalog;
        run(QStringLiteral(
            "INSERT INTO volumes (id, key, mount_path) VALUES (1, 'key-home', ''), (2, 'key-away', '')"));
        run(QStringLiteral("INSERT INTO folders (id, volume_id, rel_path, name) VALUES (1, 1, 'Lake', 'Lake'), "
                           "(2, 2, '', 'Away'), (3, 1, 'Lake/_Rejected/Old', 'Old')"));
    }

    void run(const QString &sql, const SQLiteDB::Values &values = {})
    {
        ASSERT_TRUE(m_catalog->connection().exec(sql, values));
    }
    void add(const File &file)
    {
        const QString name = file.name.isEmpty() ? QString::number(file.id) : file.name;
        run(QStringLiteral("INSERT INTO files (id, folder_id, name, captured_at, mtime, width, height) "
                           "VALUES (?, ?, ?, ?, ?, ?, ?)"),
            {file.id, file.folder, name, file.captured, file.mtime, file.width, file.height});
        if (const QString path = folder() + u'/' + name; file.folder == 1 && !QFile::exists(path))
            ASSERT_TRUE(Files::writeAtomically(path, "photo"));
    }
    void addPeople(const QString &faces)
    {
        const auto db =
            SQLiteDB::open(FileNames::join(m_drives.home(), QStringLiteral("people.db")), SQLiteDB::Access::Create);
        ASSERT_TRUE(db && (*db)->exec(QStringLiteral("CREATE TABLE faces (file_id, person_id, area)")));
        ASSERT_TRUE((*db)->exec(QStringLiteral("INSERT INTO faces VALUES ") + faces));
    }
    template <typename Write>
    void analyze(Write write)
    {
        const auto db = FolderDatabase::open(folder());
        ASSERT_TRUE(db);
        SQLiteDB::Transaction transaction(**db);
        write(transaction);
        ASSERT_TRUE(transaction.commit());
    }

    QString folder() const { return m_drives.path(QStringLiteral("home")) + QStringLiteral("/Lake"); }
    Drives m_drives{{QStringLiteral("home"), QStringLiteral("away")}};
    std::shared_ptr<CatalogDatabase> m_catalog;
};
