/*
 * Checks the details shown for a selected file against what ExifTool reads from the same file. The
 * fixture writes known metadata into three formats, opens the folder in a library and hands that
 * library to FileFacts. Facts are read in the background, so a test selects a photo, waits until
 * its reading is done and then compares. Later tests replace, delete or move files under the
 * running library.
 */
#include "Views/Inspector/FileFacts.h"

#include "Files/DatabaseWriter.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Selection.h"
#include "Platform/System/SettingsStore.h"
#include "Support/ExifTool.h"
#include "Support/PhotoFolder.h"

#include <QTest>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
class FileFactsTest : public testing::Test
{
protected:
    // Starts from an empty folder and adds a JPEG, a HEIC, a DNG and a second JPEG. The last one,
    // d.jpg, gets no metadata and serves as the photo without facts.
    FileFactsTest() : m_folder(0)
    {
        const QImage photo = PhotoFiles::fourFields({480, 320});
        m_folder.add(QStringLiteral("a.jpg"), PhotoFiles::jpeg(photo));
        m_folder.add(QStringLiteral("b.heic"), PhotoFiles::heic(photo));
        m_folder.add(QStringLiteral("c.dng"), PhotoFiles::dng(photo, 1, 160));
        m_folder.add(QStringLiteral("d.jpg"), PhotoFiles::jpeg(photo));
        for (const char *name : {"a.jpg", "b.heic", "c.dng"}) {
            // Each its own numbers, so that one photo's facts can't pass for another's.
            const int number = name[0] - 'a' + 1;
            // Overwriting in place leaves no backup copies that would count as files of the
            // folder. For b.heic the number is 2: Camera 2, ISO 200, longitude 2 west and two
            // stars.
            ExifTool::run({QStringLiteral("-overwrite_original"), QStringLiteral("-n"), QStringLiteral("-Make=Maker"),
                           QStringLiteral("-Model=Camera %1").arg(number), QStringLiteral("-LensModel=Lens"),
                           QStringLiteral("-FNumber=2.8"), QStringLiteral("-ExposureTime=0.004"),
                           QStringLiteral("-ISO=%1").arg(number * 100), QStringLiteral("-FocalLength=35"),
                           QStringLiteral("-GPSLatitude=48.8584"), QStringLiteral("-GPSLatitudeRef=N"),
                           QStringLiteral("-GPSLongitude=%1").arg(number), QStringLiteral("-GPSLongitudeRef=W"),
                           QStringLiteral("-XMP-xmp:Rating=%1").arg(number), QStringLiteral("-XMP-dc:Subject=sea"),
                           path(name)});
        }
        // The folder is opened after the metadata is written, so that the index holds the final
        // facts.
        m_library.loading()->open(m_folder.path(), false);
        // Listing and reading both have to end; the listing alone would leave photos without their
        // indexed details.
        EXPECT_TRUE(eventually(
            [&] { return !m_library.loading()->isLoadingListing() && !m_library.reloading()->isReading(); }));
        m_facts.setLibrary(&m_library);
    }
    QString path(const char *name) const { return m_folder.path() + u'/' + QLatin1String(name); }
    // Waits for the name as well as for the end of reading, since the facts of the photo before
    // would also count as read.
    void select(const char *name)
    {
        m_library.selection()->setSelectedID(QLatin1String(name));
        EXPECT_TRUE(eventually([&] { return m_facts.name() == QLatin1String(name) && m_facts.isRead(); })) << name;
    }

    PhotoFolder m_folder;
    SettingsStore m_settings;
    DatabaseWriter m_databases;
    MetadataWriter m_metadata;
    // The library receives pointers to the three members above, and m_facts in turn points to the
    // library. Members are destroyed in reverse order, so each user goes before what it uses.
    Library m_library{{.settings = &m_settings, .databases = &m_databases, .metadata = &m_metadata}};
    FileFacts m_facts;
};
} // namespace

TEST_F(FileFactsTest, SaysWhatTheFileSays)
{
    for (const char *name : {"a.jpg", "b.heic", "c.dng"}) {
        select(name);
        const QJsonObject file = ExifTool::read({path(name)}).first().toObject();
        const auto text = [&](const char *tag) { return file.value(QLatin1String(tag)).toVariant().toString(); };
        EXPECT_EQ(m_facts.camera(), text("IFD0:Make") + u' ' + text("IFD0:Model")) << name;
        // An exposure of 0.004 s reads as 1/250, because 1 / 0.004 = 250.
        EXPECT_EQ(m_facts.exposure(), QStringLiteral("f/2.8 · 1/250 s · ISO %1 · 35 mm").arg(text("ExifIFD:ISO")));
        EXPECT_EQ(m_facts.lens(), text("ExifIFD:LensModel"));
        // West is shown as a negative longitude, while the tag holds the plain number and keeps
        // the direction apart.
        EXPECT_EQ(m_facts.place(), QStringLiteral("48.85840, -%1.00000").arg(text("GPS:GPSLongitude")));
        // 480 × 320 makes 153,600 pixels, rounded to 0.2 MP.
        EXPECT_EQ(m_facts.pixels(), QStringLiteral("480 × 320 · 0.2 MP")) << name;
        // What was written into the file can arrive later than the other facts, so both entries
        // are waited for: the stars, one for each point of the rating, and the keyword.
        ASSERT_TRUE(eventually([&] { return m_facts.written().size() == 2; })) << name;
        EXPECT_THAT(m_facts.written(),
                    ElementsAre(QString(text("XMP-xmp:Rating").toInt(), u'★'), text("XMP-dc:Subject")));
    }
}

TEST_F(FileFactsTest, NoFactStandsUnderAnotherPhotosName)
{
    select("a.jpg");
    QStringList cameras;
    // Notes name and camera at each change, so that a wrong pair is caught even if it stood for
    // just a moment between two photos.
    QObject::connect(&m_facts, &FileFacts::changed, &m_facts,
                     [&] { cameras.append(m_facts.name() + u' ' + m_facts.camera()); });
    select("b.heic");
    select("d.jpg");
    EXPECT_TRUE(m_facts.camera().isEmpty() && m_facts.place().isEmpty());
    // A camera may appear under its own photo's name or not at all: a.jpg with Camera 2 would
    // fail, and so would d.jpg with either.
    for (const QString &camera : std::as_const(cameras)) {
        EXPECT_TRUE(camera == QStringLiteral("a.jpg Maker Camera 1") ||
                    camera == QStringLiteral("b.heic Maker Camera 2") || !camera.contains(QStringLiteral("Maker")))
            << camera.toStdString();
    }
}

// Here the folder is still there and one file is missing, which calls for another message than a
// folder that can't be reached.
TEST_F(FileFactsTest, AFileThatIsGoneIsNoDriveThatIsAway)
{
    select("d.jpg");
    EXPECT_TRUE(m_facts.problem().isEmpty());
    QFile::remove(path("a.jpg"));
    select("a.jpg");
    EXPECT_EQ(m_facts.problem(), QStringLiteral("The file isn't there any more"));
}

TEST_F(FileFactsTest, FollowsAFileThatChangesOrComesBack)
{
    select("d.jpg");
    // Takes the place of the selected file under the same name. The new size, 60,000 pixels or 0.1
    // MP, must appear without selecting again.
    m_folder.add(QStringLiteral("d.jpg"), PhotoFiles::jpeg(PhotoFiles::fourFields({300, 200})));
    m_library.fileState()->readAgain();
    EXPECT_TRUE(eventually([&] { return m_facts.pixels() == QStringLiteral("300 × 200 · 0.1 MP"); }));

    const QString away = m_folder.path() + QStringLiteral(" away");
    // Renaming the whole folder looks like a drive that was unplugged. After it is named back, a
    // reload has to bring the facts and clear the message while a.jpg stays selected.
    ASSERT_TRUE(QDir().rename(m_folder.path(), away));
    select("a.jpg");
    EXPECT_EQ(m_facts.problem(), QStringLiteral("Drive not connected: details as indexed"));
    ASSERT_TRUE(QDir().rename(away, m_folder.path()));
    m_library.reloading()->reload();
    EXPECT_TRUE(eventually([&] { return m_facts.camera() == QStringLiteral("Maker Camera 1"); }));
    EXPECT_TRUE(m_facts.problem().isEmpty());
}
