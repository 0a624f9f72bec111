#include "Albums/Print/BookExport.h"
#include "Albums/BookFormats.h"
#include "Albums/Print/PrintLayout.h"
#include "Images/ImageDecoder.h"
#include "Support/PhotoFolder.h"

#include <QColorSpace>
#include <QDir>
#include <QFontDatabase>
#include <QPainter>
#include <QProcess>
#include <csignal>
#include <gmock/gmock.h>
#include <mutex>
#include <random>
#include <sys/resource.h>

using testing::ElementsAre;
using testing::HasSubstr;

namespace
{
// Independent readers of PDF files, as referees.
QString told(const QString &program, const QStringList &arguments)
{
    QProcess process;
    process.start(program, arguments);
    process.waitForFinished();
    EXPECT_EQ(process.exitCode(), 0) << qPrintable(program) << process.readAllStandardError().constData();
    return QString::fromUtf8(process.readAllStandardOutput());
}

// A page, numbered from 1, as a printer sees it.
QImage rendered(const QString &file, int page, int dots)
{
    const QTemporaryDir folder;
    const QString picture = folder.filePath(QStringLiteral("page"));
    told(QStringLiteral("pdftoppm"),
         {QStringLiteral("-png"), QStringLiteral("-singlefile"), QStringLiteral("-r"), QString::number(dots),
          QStringLiteral("-f"), QString::number(page), file, picture});
    return QImage(picture + QStringLiteral(".png"));
}

QRect inkOf(const QImage &page)
{
    QRect ink;
    for (int y = 0; y < page.height(); ++y) {
        for (int x = 0; x < page.width(); ++x) {
            if (qGray(page.pixel(x, y)) < 128)
                ink |= QRect(x, y, 1, 1);
        }
    }
    return ink;
}

QImage noise(const QSize &size)
{
    QImage image(size, QImage::Format_RGB32);
    std::mt19937 random(1);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x)
            image.setPixel(x, y, random());
    }
    return image;
}

class BookExportTest : public testing::Test
{
protected:
    // Puts a photo into the folder and the album.
    void add(qint64 id, const QSize &size, int rotation = 0)
    {
        const QString name = QStringLiteral("%1.jpg").arg(id);
        m_folder.add(name, PhotoFiles::jpeg(PhotoFiles::fourFields(size)));
        const QSizeF shown = rotation % 2 ? size.transposed() : size;
        m_photos[id] = {.id = id, .path = pathOf(name), .aspect = shown.width() / shown.height(), .rotation = rotation};
    }
    QString pathOf(const QString &name) const { return m_folder.path() + QLatin1Char('/') + name; }
    BookExport::Outcome exported(const BookExport::Progress &progress = {}) const
    {
        return BookExport(m_edits).exportPages(m_book, m_photos, m_target, progress);
    }
    void addPage(PageTemplate layout, const QList<qint64> &photos)
    {
        BookPage page{.layout = layout};
        for (const qint64 photo : photos)
            page.slots.append(BookSlot{photo});
        m_book.pages.append(page);
    }

    const PhotoFolder m_folder{0};
    BookExport::Photos m_photos;
    Book m_book{.format = BookFormat::SmallSquare, .title = QStringLiteral("Łódź – the “office”")};
    EditSource m_edits;
    const QString m_target = pathOf(QStringLiteral("book.pdf"));
};
} // namespace

TEST_F(BookExportTest, IsReadyForPrint)
{
    add(1, {3000, 2400});
    add(2, {900, 1200}, 1);
    addPage(PageTemplate::FullBleed, {1});
    addPage(PageTemplate::Title, {});
    addPage(PageTemplate::Single, {2});
    m_book.chapters = {{.title = QStringLiteral("Wäldchen")}};
    m_book.pages[1].chapter = 0;
    QList<int> steps;
    const auto outcome = exported([&](int done, int count) {
        EXPECT_EQ(count, 3);
        steps.append(done);
        return true;
    });
    ASSERT_FALSE(outcome.failed) << qPrintable(outcome.reason);
    EXPECT_TRUE(std::is_sorted(steps.begin(), steps.end()));
    EXPECT_EQ(steps.last(), 3);
    EXPECT_EQ(steps.count(3), 1);
    EXPECT_TRUE(outcome.warnings.isEmpty());

    const QString info =
        told(QStringLiteral("pdfinfo"), {QStringLiteral("-box"), QStringLiteral("-l"), QStringLiteral("3"), m_target});
    const QString plain = QString(info).simplified();
    EXPECT_TRUE(plain.contains(QStringLiteral("Title: Łódź – the “office”"))) << qPrintable(info);
    EXPECT_TRUE(plain.contains(QStringLiteral("Creator: Quirn")));
    EXPECT_TRUE(plain.contains(QStringLiteral("Page 1 MediaBox: 0.00 0.00 513.00 522.00")));
    EXPECT_TRUE(plain.contains(QStringLiteral("Page 1 BleedBox: 0.00 0.00 513.00 522.00")));
    EXPECT_TRUE(plain.contains(QStringLiteral("Page 1 TrimBox: 0.00 9.00 504.00 513.00")));
    EXPECT_TRUE(plain.contains(QStringLiteral("Page 2 TrimBox: 9.00 9.00 513.00 513.00")));
    const QStringList fonts = told(QStringLiteral("pdffonts"), {m_target}).split(QLatin1Char('\n')).mid(2);
    EXPECT_TRUE(fonts.value(0).contains(QStringLiteral("Gelasio")));
    EXPECT_TRUE(fonts.value(0).simplified().contains(QStringLiteral("Identity-H yes")))
        << qPrintable(fonts.value(0)) << "embedded";
    const QStringList images =
        told(QStringLiteral("pdfimages"), {QStringLiteral("-list"), m_target}).split(QLatin1Char('\n')).mid(2);
    // Page, number, kind, width, height, colour, components, bits, encoding.
    EXPECT_TRUE(images.value(0).simplified().startsWith(QStringLiteral("1 0 image 2139 2175 icc 3 8 jpeg")))
        << qPrintable(images.value(0));
    EXPECT_TRUE(images.value(1).simplified().startsWith(QStringLiteral("3 1 image 1200 900 icc 3 8 jpeg")));

    const QImage first = rendered(m_target, 1, 72);
    EXPECT_EQ(first.size(), QSize(513, 522));
    EXPECT_EQ(PhotoFiles::fields(first), QByteArray("RGBW"));
    const QImage third = rendered(m_target, 3, 72);
    EXPECT_EQ(PhotoFiles::fields(third.copy(44, 100, 424, 318)), QByteArray("BRWG")) << "turned clockwise";
    EXPECT_EQ(third.pixelColor(20, 20), QColor(Qt::white));
}

TEST_F(BookExportTest, SetsTypeAsTheScreenDoes)
{
    addPage(PageTemplate::Title, {});
    m_book.chapters = {{.title = QStringLiteral("Wäldchen am See")}};
    m_book.pages[0].chapter = 0;
    ASSERT_FALSE(exported().failed);
    const QImage paper = rendered(m_target, 1, 300);

    const PrintedPage page = PrintLayout::pages(m_book, {})[0];
    QImage screen(paper.size(), QImage::Format_RGB32);
    screen.fill(Qt::white);
    QPainter painter(&screen);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(300 / 72., 300 / 72.);
    Typesetting::paint(painter, page.lines[0]);
    painter.end();
    const QRect one = inkOf(paper);
    const QRect other = inkOf(screen);
    EXPECT_GT(one.width(), 500);
    EXPECT_LE((one.topLeft() - other.topLeft()).manhattanLength(), 2);
    EXPECT_LE((one.bottomRight() - other.bottomRight()).manhattanLength(), 2);
}

TEST_F(BookExportTest, PrintsLettersOfSeveralColors)
{
    if (!QFontDatabase::families().contains(QStringLiteral("Noto Color Emoji")))
        GTEST_SKIP();
    addPage(PageTemplate::Title, {});
    m_book.chapters = {{.title = QStringLiteral("See 🏖")}};
    m_book.pages[0].chapter = 0;
    ASSERT_FALSE(exported().failed);
    const QImage page = rendered(m_target, 1, 72);
    int colored = 0;
    for (int y = 0; y < page.height(); ++y) {
        for (int x = 0; x < page.width(); ++x)
            colored += page.pixelColor(x, y).hsvSaturation() > 100;
    }
    EXPECT_GT(colored, 100);
}

TEST_F(BookExportTest, UsesAsManyPixelsAsThePaperNeeds)
{
    // Six inches wide: a cover without a title, its spine as wide as it is high.
    m_book.title.clear();
    const struct {
        QSize photo;
        QSize printed;
        const char *warning;
    } cases[] = {{{3000, 2000}, {1800, 1200}, ""},
                 {{2000, 3000}, {1800, 1200}, ""},
                 {{4000, 2000}, {1800, 1200}, ""},
                 {{1100, 733}, {1100, 733}, "The cover photo prints at 183 dpi and may look soft."}};
    for (const auto &one : cases) {
        add(1, one.photo);
        const auto outcome =
            BookExport(m_edits).exportCover(m_book, m_photos[1], {2 * 6 * 72 + 4, 4 * 72}, 4, m_target);
        ASSERT_FALSE(outcome.failed);
        EXPECT_EQ(outcome.warnings.join(QString()), QString::fromLatin1(one.warning));
        const QString list = told(QStringLiteral("pdfimages"), {QStringLiteral("-list"), m_target});
        const QStringList words = list.split(QLatin1Char('\n')).value(2).simplified().split(QLatin1Char(' '));
        EXPECT_NEAR(words.value(3).toInt(), one.printed.width(), 1) << qPrintable(list);
        EXPECT_NEAR(words.value(4).toInt(), one.printed.height(), 1);
    }
    const QString info = told(QStringLiteral("pdfinfo"), {QStringLiteral("-box"), m_target}).simplified();
    EXPECT_TRUE(info.contains(QStringLiteral("MediaBox: 0.00 0.00 868.00 288.00"))) << qPrintable(info);
}

TEST_F(BookExportTest, DevelopsRawPhotosWhosePreviewIsTooSmall)
{
    m_book.title.clear();
    m_photos[1] = {.id = 1, .path = pathOf(QStringLiteral("1.dng"))};
    const std::pair<int, int> cases[] = {{200, 300}, {250, 250}}; // 300 pixels are wanted
    for (const auto &[preview, printed] : cases) {
        m_folder.add(QStringLiteral("1.dng"), PhotoFiles::dng(PhotoFiles::fourFields({600, 400}), 1, preview));
        const auto outcome = BookExport(m_edits).exportCover(m_book, m_photos[1], {2 * 72 + 4, 48}, 4, m_target);
        EXPECT_TRUE(outcome.warnings.isEmpty()) << outcome.warnings.join(u';').toStdString();
        const QString list = told(QStringLiteral("pdfimages"), {QStringLiteral("-list"), m_target});
        const QStringList words = list.split(QLatin1Char('\n')).value(2).simplified().split(QLatin1Char(' '));
        EXPECT_NEAR(words.value(3).toInt(), printed, 1) << preview;
    }
}

TEST_F(BookExportTest, PrintsPhotosWithTheirEdits)
{
    add(1, {800, 800});
    addPage(PageTemplate::FullBleed, {1});
    PhotoEdit edit; // its photo is still to be measured
    edit.promised.emplace();
    bool isRenewed = false;
    m_edits = {.renew = [&] { isRenewed = true; },
               .edit = [&](const AlbumPhoto &) { return isRenewed ? std::optional(edit) : std::nullopt; },
               .whole =
                   [](const AlbumPhoto &, const PhotoEdit &) {
                       PhotoEdit found;
                       found.crop = Crop{{0.5, 0, 0.5, 0.5}, 0};
                       return found;
                   }};
    const auto outcome = exported();
    ASSERT_FALSE(outcome.failed);
    EXPECT_THAT(outcome.warnings, ElementsAre(QStringLiteral("Page 1: 1.jpg prints at 55 dpi and may look soft.")));
    const QImage page = rendered(m_target, 1, 36);
    EXPECT_EQ(PhotoFiles::fields(page), QByteArray("GGGG"));
}

TEST_F(BookExportTest, PrintsTheColorsThatTheScreenShowed)
{
    QImage plain({600, 600}, QImage::Format_RGB32);
    plain.fill(qRgb(90, 140, 60));
    m_folder.add(QStringLiteral("1.jpg"), PhotoFiles::jpeg(plain, {.adobeRgb = true}));
    const PrintedPhoto photo{{.id = 1, .path = pathOf(QStringLiteral("1.jpg"))}, {0, 0, 144, 144}, 1, {0.5, 0.5}};
    PhotoEdit edit;
    const Darkroom darkroom({.edit = [&](const AlbumPhoto &) { return std::optional(edit); }});
    edit.crop = Crop{{0, 0, 0.9, 0.9}, 0};
    EXPECT_EQ(darkroom.print(photo).image.colorSpace(), QColorSpace(QColorSpace::AdobeRgb)) << "more than a screen has";

    edit.manual = {.temperature = 30, .saturation = 40};
    const QImage shown = ImageDecoder::image(photo.photo.path, 600).convertedToColorSpace(QColorSpace::SRgb);
    const QColor expected = EditRenderer().renderNow({.image = shown, .edit = edit}).pixelColor(9, 9);
    const QColor printed = darkroom.print(photo).image.convertedToColorSpace(QColorSpace::SRgb).pixelColor(9, 9);
    EXPECT_NEAR(printed.red(), expected.red(), 2);
    EXPECT_NEAR(printed.green(), expected.green(), 2);
    EXPECT_NEAR(printed.blue(), expected.blue(), 2);
}

TEST_F(BookExportTest, TellsWhenAreasCannotBeFound)
{
    add(1, {3000, 3000});
    addPage(PageTemplate::FullBleed, {1});
    const QStringList expected{QStringLiteral("Page 1: 1.jpg prints without some of its edits.")};
    PhotoEdit edit;
    m_edits = {.edit = [&](const AlbumPhoto &) { return std::optional(edit); },
               .masks = [](const AlbumPhoto &,
                           const PhotoEdit &asked) { return EditMasks{.complete = asked.maskedAreas().isEmpty()}; }};
    edit.promised.emplace();
    EXPECT_EQ(exported().warnings, expected);
    edit.promised.reset();
    edit.areas[LocalArea::Sky].manual.exposure = -1;
    EXPECT_EQ(exported().warnings, expected);
}

TEST_F(BookExportTest, TellsWhenEditsCannotBeRead)
{
    add(1, {3000, 3000});
    addPage(PageTemplate::FullBleed, {1});
    m_edits = {.isReadable = [](const AlbumPhoto &) { return false; }};
    const QStringList expected{QStringLiteral("Page 1: 1.jpg prints without its edits.")};
    EXPECT_EQ(BookExport(m_edits).check(m_book, m_photos, [] { return false; }), expected);
    EXPECT_EQ(exported().warnings, expected);
}

TEST_F(BookExportTest, NamesPhotosThatWontPrintBeforeAndAfter)
{
    add(1, {3000, 3000});
    add(2, {300, 300});
    m_folder.add(QStringLiteral("3.jpg"), "no photo");
    m_photos[3] = {.id = 3, .path = pathOf(QStringLiteral("3.jpg"))};
    m_photos[4] = {.id = 4, .path = pathOf(QStringLiteral("4.jpg"))};
    addPage(PageTemplate::Single, {1});
    addPage(PageTemplate::Grid4, {2, 3, 4, 5});
    add(6, {3000, 3000});
    const QByteArray whole = PhotoFiles::jpeg(noise({1200, 1200}));
    m_folder.add(QStringLiteral("6.jpg"), whole.first(whole.size() / 2)); // its header is there
    addPage(PageTemplate::Single, {6});
    const QStringList expected{QStringLiteral("Page 2: 2.jpg prints at 102 dpi and may look soft."),
                               QStringLiteral("Page 2: 3.jpg is damaged or no photo. Its place prints blank."),
                               QStringLiteral("Page 2: 4.jpg couldn't be read (is its drive connected?)."),
                               QStringLiteral("Page 2: a photo is no longer in the album. Its place prints blank."),
                               QStringLiteral("Page 3: 6.jpg is damaged or no photo. Its place prints blank.")};
    EXPECT_EQ(BookExport(m_edits).check(m_book, m_photos, [] { return false; }), expected);
    const auto outcome = exported();
    EXPECT_FALSE(outcome.failed);
    EXPECT_EQ(outcome.warnings, expected);

    m_book.cover = BookSlot{5};
    const auto cover = BookExport(m_edits).exportCover(m_book, {}, {1030, 522}, 4, m_target);
    EXPECT_FALSE(cover.failed);
    EXPECT_EQ(cover.warnings.size(), 1);
}

TEST_F(BookExportTest, KeepsTheOldFileUntilTheNewOneIsWhole)
{
    add(1, {1200, 1200});
    m_folder.add(QStringLiteral("1.jpg"),
                 PhotoFiles::jpeg(noise({1200, 1200}))); // the book is written in several pieces
    for (int i = 0; i < 6; ++i)
        addPage(PageTemplate::FullBleed, {1});
    const QByteArray old = "the book of last year";
    m_folder.add(QStringLiteral("book.pdf"), old);
    const auto stored = [&] {
        QFile file(m_target);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    };
    const qsizetype files = QDir(m_folder.path()).entryList(QDir::AllEntries | QDir::Hidden).size();

    EXPECT_TRUE(exported([](int done, int) { return done < 2; }).failed) << "stopped";
    EXPECT_EQ(stored(), old);

    // A drive that has room for the photos, but not for the whole book.
    ASSERT_FALSE(BookExport(m_edits).exportPages(m_book, m_photos, pathOf(QStringLiteral("whole.pdf")), {}).failed);
    const rlim_t whole = rlim_t(QFile(pathOf(QStringLiteral("whole.pdf"))).size());
    QFile::remove(pathOf(QStringLiteral("whole.pdf")));
    ::signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    ::getrlimit(RLIMIT_FSIZE, &before);
    for (const rlim_t room : {whole - 10, whole / 2, rlim_t(100)}) {
        const rlimit small{room, before.rlim_max};
        ASSERT_EQ(::setrlimit(RLIMIT_FSIZE, &small), 0);
        const auto outcome = exported();
        ::setrlimit(RLIMIT_FSIZE, &before);
        EXPECT_TRUE(outcome.failed) << room;
        EXPECT_FALSE(outcome.reason.isEmpty());
        EXPECT_EQ(stored(), old);
    }
    // One that fills up once the photos are ready, while the book is written.
    int calls = 0;
    const auto outcome = exported([&](int, int count) {
        const rlimit small{whole / 2, before.rlim_max};
        return ++calls <= count || ::setrlimit(RLIMIT_FSIZE, &small) == 0;
    });
    ::setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_TRUE(outcome.failed);
    EXPECT_EQ(stored(), old);
    EXPECT_EQ(QDir(m_folder.path()).entryList(QDir::AllEntries | QDir::Hidden).size(), files) << "nothing is left";
    EXPECT_FALSE(exported().failed);
    EXPECT_EQ(stored().first(5), QByteArray("%PDF-"));
}

TEST_F(BookExportTest, WritesABookWithoutPages)
{
    int calls = 0;
    const auto outcome = exported([&](int done, int count) {
        ++calls;
        return done == 0 && count == 0;
    });
    EXPECT_FALSE(outcome.failed) << qPrintable(outcome.reason);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(exported().warnings.isEmpty());
}
