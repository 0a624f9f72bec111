#pragma once

#include "Files/FolderHistory.h"
#include "Files/Tables/FolderDatabase.h"
#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"

#include <QFile>
#include <QTemporaryDir>
#include <QTest>
#include <filesystem>
#include <gmock/gmock.h>

// Answers with the listing it was given, at once or when the test says so.
struct FakeCatalog : CatalogNeighbour {
    void listing(const Request &request, std::function<void(std::optional<CatalogListing>)> answer) override
    {
        asked = request;
        if (isSlow)
            pending << answer;
        else
            answer(known);
    }
    QStringList analyzedFolders() const override { return analyzed; }

    std::optional<CatalogListing> known;
    QStringList analyzed;
    Request asked;
    bool isSlow = false;
    QList<std::function<void(std::optional<CatalogListing>)>> pending;
};

// Presses the first button unless told otherwise, and remembers what was asked. When slow, it answers once `pending` is
// called.
class Prompts : public UserPrompts
{
public:
    void ask(const Question &question, std::function<void(const Answer &)> answer) override
    {
        asked.append(question);
        take([answer, reply = reply] { answer(reply); });
    }
    void chooseFolder(const QString &button, bool, std::function<void(const QString &)> chosen) override
    {
        asked.append({button});
        take([chosen, folder = folder] { chosen(folder); });
    }

    QList<Question> asked;
    Answer reply;
    QString folder;
    bool isSlow = false;
    std::function<void()> pending;

private:
    void take(const std::function<void()> &give)
    {
        if (isSlow)
            pending = give;
        else
            Threads::onMain(give);
    }
};

// A library on folders of small files with photo names: it never looks into them.
class LibraryTest : public testing::Test
{
protected:
    LibraryTest() { qputenv("XDG_DATA_HOME", m_home.path().toLocal8Bit()); }
    ~LibraryTest() override
    {
        m_library.reset();
        m_databases.wait();
        Threads::pool(Urgency::Utility)->waitForDone(); // the desktop's list of folders is written there
        // Qt leaves names behind that aren't UTF-8.
        std::filesystem::remove_all(m_home.path().toStdString());
    }

    QString folder(const QString &name, const QStringList &files)
    {
        const QString path = m_home.filePath(name);
        QDir().mkpath(path);
        for (const QString &file : files)
            touch(path + u'/' + file);
        return path;
    }
    // Each is another photo.
    static void touch(const QString &path)
    {
        static int photos = 10'000;
        FILE *file = ::fopen(FileNames::toBytes(path).constData(), "w");
        ASSERT_TRUE(file) << path.toStdString();
        ::fprintf(file, "%d", ++photos);
        ::fclose(file);
    }
    void store(const QString &folder, const QString &sql, const SQLiteDB::Values &values = {})
    {
        const auto stored = m_databases.writeAndWait(
            folder, [&](SQLiteDB::Transaction &transaction) { transaction.exec(sql, values); });
        ASSERT_TRUE(stored) << stored.reason().toStdString();
    }
    void storePhoto(const QString &folder, const QString &filename, double capturedAt, int group = 0, int rank = 1)
    {
        store(
            folder,
            QStringLiteral("INSERT INTO photos (filename, analyzed, captured_at, score_overall, group_id, group_rank) "
                           "VALUES (?, 1, ?, 50, ?, ?)"),
            {filename, capturedAt, group ? SQLiteDB::Value(group) : SQLiteDB::Value(), rank});
    }
    void storeRating(const QString &folder, const QString &filename, int rating)
    {
        store(folder,
              QStringLiteral("INSERT INTO decisions (filename, rating, source, rating_source) "
                             "VALUES (?, ?, 'suggested', 'user')"),
              {filename, rating});
    }
    // What a subfolder's entry in a listing looks like.
    static CatalogListing::Entry entry(const QString &dir, const QString &name, std::optional<double> capturedAt = {})
    {
        return {dir, name, {}, capturedAt};
    }

    // With the services as they are now.
    void makeLibrary()
    {
        m_library.reset();
        m_databases.wait(); // as the program does before it ends
        m_library = std::make_unique<Library>(m_services);
    }
    void open(const QString &folder)
    {
        m_library->loading()->open(folder, false);
        waitUntilRead();
    }
    void waitUntilRead()
    {
        ASSERT_TRUE(eventually(
            [this] { return !m_library->loading()->isLoadingListing() && !m_library->reloading()->isReading(); }));
    }
    void rate(const QString &id, int stars)
    {
        m_library->photos()->patch(m_library->photos()->position(id), [stars](Photo &photo) {
            photo.rating = stars;
            photo.flag = flagOfStars(stars);
        });
    }
    QStringList shown() const
    {
        QStringList ids;
        for (int index = 0; index < m_library->visible()->count(); ++index)
            ids << m_library->visible()->at(index).id;
        return ids;
    }
    const Photo &photo(const QString &id) const
    {
        const Photo *photo = m_library->photos()->photo(id);
        if (!photo)
            throw std::runtime_error("no photo " + id.toStdString());
        return *photo;
    }

    QTemporaryDir m_home;
    SettingsStore m_settings;
    DatabaseWriter m_databases;
    FakeCatalog m_catalog;
    LibraryServices m_services{.settings = &m_settings, .databases = &m_databases, .catalog = &m_catalog};
    std::unique_ptr<Library> m_library = std::make_unique<Library>(m_services);
};
