#include "App/Tools/PeopleModes.h"

#include "App/Tools/CountAnalyzed.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogFaces.h"
#include "Catalog/People/PeopleDatabase.h"
#include "Catalog/People/PeoplePass.h"
#include "Catalog/People/PersonGroups.h"
#include "Platform/System/Files.h"
#include "Platform/Vision/Vision.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QPainter>
#include <cstdio>

namespace
{
constexpr int Tile = 64;
constexpr int Columns = 14;
constexpr int MostRows = 10;
constexpr int MostCounted = 25;

void complain(const QString &reason)
{
    fprintf(stderr, "people: %s\n", qPrintable(reason));
}

Result<void> lookThrough(SQLiteDB &people)
{
    const Vision vision;
    CatalogThumbs thumbs(Catalog::defaultDirectory());
    const PeoplePass pass({Catalog::defaultDirectory(), MountTable::now(), vision, &thumbs});
    const auto passed = pass.run(people);
    if (!passed || qgetenv("PICKFRAME_PEOPLE_REGROUP") != "1")
        return passed;
    SQLiteDB::Transaction transaction(people);
    PersonGroups::regroup(transaction, true);
    PersonGroups::fillConfidence(transaction);
    return transaction.commit();
}

QList<qint64> numbers(SQLiteDB &db, const QString &sql, const SQLiteDB::Values &values = {})
{
    QList<qint64> found;
    (void)db.query(sql, values, [&](const SQLiteDB::Row &row) { found << row.integer(0).value_or(0); });
    return found;
}

// Waits for the small picture, which other threads make.
QImage imageOf(CatalogFaces &faces, qint64 face)
{
    std::optional<QImage> image;
    const Request request = faces.image(face, [&](const QImage &cut) { image = cut; });
    while (!image)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 100);
    return *image;
}
} // namespace

int PeopleModes::find(const Command &)
{
    QElapsedTimer timer;
    timer.start();
    countAnalyzed();
    const auto people = PeopleDatabase::open(Catalog::defaultDirectory());
    const auto done = people ? lookThrough(**people) : Result<void>(people.failure());
    if (!done)
        complain(done.reason());
    printf("pass: %.1f s\n", double(timer.elapsed()) / 1000);
    if (!people)
        return Command::Fine;
    const auto count = [&](const char *table) {
        return numbers(**people, QStringLiteral("SELECT COUNT(*) FROM ") + QLatin1String(table)).value(0);
    };
    printf("%lld faces, %lld groups\n", count("faces"), count("persons"));
    (void)(*people)->query(
        QStringLiteral("SELECT person_id, COUNT(*) n, COUNT(DISTINCT file_id) FROM faces GROUP BY person_id "
                       "ORDER BY n DESC LIMIT ?"),
        {MostCounted}, [](const SQLiteDB::Row &row) {
            const auto number = [&](int column) { return row.integer(column).value_or(0); };
            printf("  person %lld: %lld faces in %lld photos\n", number(0), number(1), number(2));
        });
    return Command::Fine;
}

int PeopleModes::drawSheet(const Command &command)
{
    const QString directory = Catalog::defaultDirectory();
    const auto people = SQLiteDB::open(PeopleDatabase::path(directory), SQLiteDB::Access::ReadOnly);
    if (command.files.isEmpty() || !people) {
        complain(command.files.isEmpty() ? QStringLiteral("name the file to draw into") : people.reason());
        return Command::Usage;
    }
    const QList<qint64> persons =
        numbers(**people,
                QStringLiteral("SELECT person_id FROM faces WHERE person_id IS NOT NULL GROUP BY person_id "
                               "ORDER BY COUNT(*) DESC LIMIT ?"),
                {MostRows});
    QImage sheet(Columns * Tile, Tile * int(persons.size()), QImage::Format_RGB32);
    if (sheet.isNull()) {
        complain(QStringLiteral("there is nobody to draw"));
        return Command::Failed;
    }
    sheet.fill(Qt::black);
    CatalogFaces faces(directory, &MountTable::now, std::make_shared<CatalogPictures>(directory, &MountTable::now));
    QPainter painter(&sheet);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    for (int row = 0; row < int(persons.size()); ++row) {
        const QList<qint64> shown =
            numbers(**people, QStringLiteral("SELECT id FROM faces WHERE person_id = ? ORDER BY random() LIMIT ?"),
                    {persons[row], Columns});
        for (int column = 0; column < int(shown.size()); ++column) {
            if (const QImage image = imageOf(faces, shown[column]); !image.isNull())
                painter.drawImage(QRect(column * Tile, row * Tile, Tile, Tile), image);
        }
    }
    painter.end();
    QByteArray png;
    QBuffer buffer(&png);
    const auto written = sheet.save(&buffer, "PNG") ? Files::writeAtomically(command.files.first(), png)
                                                    : Result<void>(Failure{QStringLiteral("no picture")});
    if (!written)
        complain(written.reason());
    return written ? Command::Fine : Command::Failed;
}
