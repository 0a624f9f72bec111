#include "Albums/AlbumStore.h"
#include "Albums/Planning/AlbumGatherer.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
#include "Catalog/Drives.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QFile>
#include <QTest>

namespace
{
// An album with photos of two drives, as the library lists it and as books see it.
class AlbumsOnDrivesTest : public testing::Test
{
protected:
    void SetUp() override
    {
        for (const QString &drive : m_drives.names()) {
            const QString path = m_drives.path(drive) + QStringLiteral("/Trip/") + drive + QStringLiteral(".jpg");
            QDir().mkpath(FileNames::folderOf(path));
            QFile file(path);
            ASSERT_TRUE(file.open(QIODevice::WriteOnly));
            file.write(PhotoFiles::jpeg(PhotoFiles::moment({40, 30}, quint32(m_photos.size()))));
            file.close();
            m_catalog.add(FileNames::folderOf(path), true, {});
            ASSERT_TRUE(eventually([&] { return m_catalog.pictures()->ref(path).has_value(); }));
            m_photos.append({.id = m_catalog.pictures()->ref(path)->id, .path = path});
        }
        m_store.create(QStringLiteral("Both"), {}, [this](const Result<qint64> &made) {
            ASSERT_TRUE(made);
            m_album = *made;
            m_store.addPhotos(m_album, m_photos);
        });
        ASSERT_TRUE(eventually([&] { return m_store.count() == 1 && m_store.albums().first().count == 2; }));
    }
    void rescan()
    {
        m_catalog.rescan();
        m_catalog.refresh(CatalogNeighbour::All);
    }
    void expectListed(const QString &wanted)
    {
        QString names;
        const LibraryCollection album{LibraryCollection::Album, QString::number(m_album), {}, {}, {}};
        const auto isListed = [&] {
            std::optional<QStringList> listed;
            m_catalog.listing({.collection = album}, [&](const std::optional<CatalogListing> &listing) {
                listed.emplace();
                for (const auto &entry : listing ? listing->entries : QList<CatalogListing::Entry>())
                    listed->append(entry.name);
            });
            EXPECT_TRUE(eventually([&] { return listed.has_value(); }));
            names = listed->join(u' ');
            return names == wanted;
        };
        EXPECT_TRUE(eventually(isListed)) << names.toStdString();
    }
    QStringList paths()
    {
        std::optional<QStringList> paths;
        m_store.photos(m_album, [&](const Result<QList<AlbumPhoto>> &photos) {
            paths.emplace();
            for (const AlbumPhoto &photo : photos ? *photos : QList<AlbumPhoto>())
                paths->append(photo.path);
        });
        EXPECT_TRUE(eventually([&] { return paths.has_value(); }));
        return *paths;
    }

    Drives m_drives{{QStringLiteral("card"), QStringLiteral("home")}};
    const QString m_directory = m_drives.home() + QStringLiteral("/catalog");
    const std::function<MountTable()> m_mounts = [this] { return m_drives.mounts(); };
    Catalog m_catalog{m_directory, m_mounts};
    AlbumStore m_store{m_directory,
                       [this](const QList<qint64> &ids) {
                           const auto paths = AlbumGatherer(m_directory, m_mounts).paths(ids);
                           return paths ? *paths : QHash<qint64, QString>();
                       },
                       [this](auto &photos) { AlbumGatherer(m_directory, m_mounts).followChanges(photos); }};
    QList<AlbumPhoto> m_photos;
    qint64 m_album = 0;
};

TEST_F(AlbumsOnDrivesTest, KeepPhotosWhoseDriveIsAway)
{
    expectListed(QStringLiteral("card.jpg home.jpg"));
    m_drives.disconnect(QStringLiteral("card"));
    rescan();
    expectListed(QStringLiteral("home.jpg"));
    EXPECT_EQ(paths(), (QStringList{m_photos[0].path, m_photos[1].path}));
    m_drives.connect(QStringLiteral("card"));
    rescan();
    expectListed(QStringLiteral("card.jpg home.jpg"));
}

TEST_F(AlbumsOnDrivesTest, FollowPhotosToOtherFolders)
{
    const QString old = m_photos[0].path;
    const QString now = FileNames::folderOf(old) + QStringLiteral("/Best/a.jpg");
    QDir().mkpath(FileNames::folderOf(now));
    ASSERT_TRUE(QFile::rename(old, now));
    rescan();
    expectListed(QStringLiteral("a.jpg home.jpg"));
    EXPECT_EQ(paths(), (QStringList{now, m_photos[1].path}));
}

// An import folder is emptied for the next card, whose photos have the same names, and the former ones leave the
// library.
TEST_F(AlbumsOnDrivesTest, NeverShowTheNextCardsPhotos)
{
    const auto isMissing = [this](int photo) {
        const QString path = paths()[photo], name = FileNames::nameOf(path);
        return !QFile::exists(path) && name == FileNames::nameOf(m_photos[photo].path);
    };
    const QString scan = m_photos[0].path, shot = m_photos[1].path, away = QStringLiteral(".away");
    ASSERT_TRUE(QFile::rename(shot, shot + away) && QFile::rename(scan, scan + away));
    PhotoFiles::shoot(shot, QDateTime(QDate(2025, 3, 2), QTime(10, 0)));
    EXPECT_TRUE(isMissing(1)) << "whether the catalog has seen that or not";
    EXPECT_NE(m_catalog.pictures()->number(shot), m_photos[1].id) << "so would be added whoever adds the new one";
    rescan();
    expectListed({});
    ASSERT_TRUE(Files::writeAtomically(scan, PhotoFiles::jpeg(PhotoFiles::moment({40, 30}, 7)))); // without a date
    rescan();
    ASSERT_TRUE(eventually([&] { return m_catalog.pictures()->ref(scan).has_value(); }));
    EXPECT_TRUE(isMissing(0));
    EXPECT_TRUE(isMissing(1));

    for (const QString &path : {scan, shot})
        ASSERT_TRUE(QFile::remove(path) && QFile::rename(path + away, path));
    EXPECT_EQ(paths(), (QStringList{scan, shot}));
}
} // namespace
