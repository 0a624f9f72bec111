#pragma once

#include "Files/FolderDatabase.h"
#include "Library/FolderSources.h"
#include "Library/Library.h"
#include "Library/Loading.h"
#include "Library/Reloading.h"
#include "Library/Rescan.h"
#include "Library/Selection.h"
#include "Platform/System/SettingsStore.h"

#include <QFile>
#include <QTemporaryDir>
#include <QTest>
#include <gtest/gtest.h>

// A library on folders of empty files with photo names: it never looks into them.
class LibraryTest : public testing::Test
{
protected:
    LibraryTest() { qputenv("XDG_DATA_HOME", m_home.path().toLocal8Bit()); }

    QString folder(const QString &name, const QStringList &files)
    {
        const QString path = m_home.filePath(name);
        QDir().mkpath(path);
        for (const QString &file : files)
            touch(path + u'/' + file);
        return path;
    }
    static void touch(const QString &path)
    {
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("photo");
    }
    void store(const QString &folder, const QString &sql, const SQLiteDB::Values &values = {})
    {
        const auto stored = m_databases.writeAndWait(
            folder, [&](SQLiteDB::Transaction &transaction) { transaction.exec(sql, values); });
        ASSERT_TRUE(stored) << stored.reason().toStdString();
    }
    void open(const QString &folder)
    {
        m_library->loading()->open(folder, false);
        waitUntilRead();
    }
    void waitUntilRead()
    {
        ASSERT_TRUE(QTest::qWaitFor(
            [this] { return !m_library->loading()->isLoadingListing() && !m_library->reloading()->isReading(); }));
    }
    QStringList shown() const
    {
        QStringList ids;
        for (int index = 0; index < m_library->visible()->count(); ++index)
            ids << m_library->visible()->at(index).id;
        return ids;
    }
    void makeLibrary()
    {
        m_library.reset();
        m_library = std::make_unique<Library>(m_services);
    }

    QTemporaryDir m_home;
    SettingsStore m_settings;
    DatabaseWriter m_databases;
    LibraryServices m_services{&m_settings, &m_databases};
    std::unique_ptr<Library> m_library = std::make_unique<Library>(m_services);
};
