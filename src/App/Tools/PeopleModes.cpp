/*
 * Brings the people index up to date and counts faces, or draws the faces of the most seen people
 * as a sheet. Finding opens the index for writing, runs a pass over the catalog and prints numbers
 * even when the pass fails. Drawing opens the same index read-only, picks people and faces from
 * it, waits for each small picture in turn and writes the finished PNG at the end.
 */
#include "App/Tools/PeopleModes.h"

#include "App/Tools/CountAnalyzed.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogFaces.h"
#include "Catalog/People/PeopleCounts.h"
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
// A full sheet is 14 × 64 = 896 pixels wide and 10 × 64 = 640 high.
constexpr int Tile = 64;
constexpr int Columns = 14;
constexpr int MostRows = 10;
constexpr int MostCounted = 25;

void complain(const QString &reason)
{
    fprintf(stderr, "people: %s\n", qPrintable(reason));
}

// Returns the failure of the pass, or else that of the commit when the faces are grouped anew.
Result<void> lookThrough(SQLiteDB &people)
{
    const Vision vision;
    CatalogThumbs thumbs(Catalog::defaultDirectory());
    const PeoplePass pass({Catalog::defaultDirectory(), MountTable::now(), vision, &thumbs});
    const auto passed = pass.run(people);
    // Regrouping builds on a finished pass, so a failed one ends here even when the variable is
    // set.
    if (!passed || qgetenv("PICKFRAME_PEOPLE_REGROUP") != "1")
        return passed;
    // Groups and confidence are stored in one transaction, so the index never holds new groups
    // with the old confidence.
    SQLiteDB::Transaction transaction(people);
    PersonGroups::regroup(transaction, true);
    PersonGroups::fillConfidence(transaction);
    return transaction.commit();
}

// Waits for the small picture, which other threads make.
QImage imageOf(CatalogFaces &faces, qint64 face)
{
    std::optional<QImage> image;
    const Request request = faces.image(face, [&](const QImage &cut) { image = cut; });
    // The event loop has to run for the picture to arrive. It wakes at least every 100 ms to look
    // again, and there is no limit to the wait. An answer with a null picture ends it too.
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
    // A failure to open is passed on as the result, so both kinds of failure are told in one
    // place.
    const auto done = people ? lookThrough(**people) : Result<void>(people.failure());
    if (!done)
        complain(done.reason());
    printf("pass: %.1f s\n", double(timer.elapsed()) / 1000);
    // Without an index there is nothing to count. After a failed pass the counts still follow,
    // from what the index holds.
    if (!people)
        return Command::Fine;
    printf("%lld faces, %lld groups\n", PeopleCounts::faces(**people), PeopleCounts::persons(**people));
    for (const PeopleCounts::Person &person : PeopleCounts::mostSeen(**people, MostCounted))
        printf("  person %lld: %lld faces in %lld photos\n", person.id, person.faces, person.photos);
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
    // One more than there are rows, because the entry with id 0 may be among them and is dropped:
    // of 11 entries 10 remain.
    QList<PeopleCounts::Person> persons = PeopleCounts::mostSeen(**people, MostRows + 1);
    persons.removeIf([](const PeopleCounts::Person &person) { return person.id == 0; });
    // When id 0 was not among them, 11 are left and the last one goes.
    persons = persons.first(std::min<qsizetype>(persons.size(), MostRows));
    QImage sheet(Columns * Tile, Tile * int(persons.size()), QImage::Format_RGB32);
    // Without people the height is 0, and an image of no height is null.
    if (sheet.isNull()) {
        complain(QStringLiteral("there is nobody to draw"));
        return Command::Failed;
    }
    sheet.fill(Qt::black);
    CatalogFaces faces(directory, &MountTable::now, std::make_shared<CatalogPictures>(directory, &MountTable::now));
    QPainter painter(&sheet);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    for (int row = 0; row < int(persons.size()); ++row) {
        const QList<qint64> shown = PeopleCounts::someFaces(**people, persons[row].id, Columns);
        for (int column = 0; column < int(shown.size()); ++column) {
            // A face without a picture leaves its tile black, and the next one keeps its own
            // column.
            if (const QImage image = imageOf(faces, shown[column]); !image.isNull())
                painter.drawImage(QRect(column * Tile, row * Tile, Tile, Tile), image);
        }
    }
    // The painter has to be done with the sheet before it is encoded.
    painter.end();
    QByteArray png;
    QBuffer buffer(&png);
    // The PNG is made in memory first, so a failed encoding leaves a file that is already there as
    // it was.
    const auto written = sheet.save(&buffer, "PNG") ? Files::writeAtomically(command.files.first(), png)
                                                    : Result<void>(Failure{QStringLiteral("no picture")});
    if (!written)
        complain(written.reason());
    return written ? Command::Fine : Command::Failed;
}
