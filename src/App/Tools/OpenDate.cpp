/*
 * Opens dates of the catalog one after the other in a library without a window and prints counts
 * and the time to the grid. It first waits for the catalog's dates, since both the list of years
 * and the search by id need them.
 */
#include "App/Tools/OpenDate.h"

#include "App/Tools/HeadlessLibrary.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/System/FileNames.h"

#include <QElapsedTimer>
#include <QSet>
#include <QTextStream>

namespace
{
constexpr int Patience = 10'000; // milliseconds
constexpr int Rest = 3000;       // in which what is read later arrives

void open(Library &library, const CatalogDate &date, QTextStream &out)
{
    QElapsedTimer timer;
    timer.start();
    library.loading()->openCollection({LibraryCollection::Date, date.id, date.longTitle, date.start, date.end});
    // Waits as long as the listing is still loading, but no longer than the limit.
    HeadlessLibrary::run(Patience, [&] { return library.loading()->isLoadingListing(); });
    // Taken before the rest, so that the pause doesn't count as opening time.
    const qint64 shown = timer.elapsed();
    HeadlessLibrary::run(Rest);
    QSet<QString> folders;
    int analyzed = 0, rated = 0;
    for (const Photo &photo : library.photos()->list()) {
        folders << FileNames::folderOf(photo.path);
        // A bool adds 0 or 1.
        analyzed += photo.analyzed;
        rated += photo.rating > 0;
    }
    out << date.longTitle << " (" << date.id << "): " << library.photos()->count() << " photos in " << folders.size()
        << " folder(s), grid in " << shown << " ms; " << analyzed << " analyzed, " << rated << " with stars\n";
}
} // namespace

int openDate(const Command &command)
{
    HeadlessLibrary headless;
    const Catalog &catalog = headless.catalog();
    // An empty catalog uses up the whole wait and then goes on without years.
    HeadlessLibrary::run(Patience, [&] { return catalog.dates().isEmpty(); });
    QTextStream out(stdout);
    for (const CatalogDate &year : catalog.dates())
        out << year.title << ": " << year.count << " photos, " << year.children.size() << " months\n";
    for (const QString &id : command.names()) {
        if (const std::optional<CatalogDate> date = catalog.date(id))
            open(headless.library(), *date, out);
        else
            out << id << ": not in the tree\n";
        // Each date takes seconds, so its line is shown before the next one starts.
        out.flush();
    }
    return Command::Fine;
}
