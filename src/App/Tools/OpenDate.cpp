#include "App/Tools/OpenDate.h"

#include "Catalog/Catalog.h"
#include "Files/DatabaseWriter.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/SettingsStore.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QSet>
#include <QTextStream>
#include <QThread>

namespace
{
constexpr int Patience = 10'000; // milliseconds
constexpr int Rest = 3000;       // in which what is read later arrives

void runWhile(int milliseconds, const std::function<bool()> &isWaiting)
{
    QElapsedTimer timer;
    timer.start();
    while (timer.elapsed() < milliseconds && isWaiting())
        QCoreApplication::processEvents(), QThread::msleep(2);
}

void open(Library &library, const CatalogDate &date, QTextStream &out)
{
    QElapsedTimer timer;
    timer.start();
    library.loading()->openCollection({LibraryCollection::Date, date.id, date.longTitle, date.start, date.end});
    runWhile(Patience, [&] { return library.loading()->isLoadingListing(); });
    const qint64 shown = timer.elapsed();
    runWhile(Rest, [] { return true; });
    QSet<QString> folders;
    int analyzed = 0, rated = 0;
    for (const Photo &photo : library.photos()->list()) {
        folders << FileNames::folderOf(photo.path);
        analyzed += photo.analyzed;
        rated += photo.rating > 0;
    }
    out << date.longTitle << " (" << date.id << "): " << library.photos()->count() << " photos in " << folders.size()
        << " folder(s), grid in " << shown << " ms; " << analyzed << " analyzed, " << rated << " with stars\n";
}
} // namespace

int openDate(const Command &command)
{
    SettingsStore settings(Directories::settingsFile());
    DatabaseWriter databases;
    Catalog catalog;
    runWhile(Patience, [&] { return catalog.dates().isEmpty(); });
    QTextStream out(stdout);
    for (const CatalogDate &year : catalog.dates())
        out << year.title << ": " << year.count << " photos, " << year.children.size() << " months\n";
    Library library({.settings = &settings, .databases = &databases, .catalog = &catalog});
    for (const QString &id : command.arguments.mid(command.arguments.indexOf(command.mode) + 1)) {
        if (id.startsWith(QStringLiteral("--")))
            continue;
        if (const std::optional<CatalogDate> date = catalog.date(id))
            open(library, *date, out);
        else
            out << id << ": not in the tree\n";
        out.flush();
    }
    return Command::Fine;
}
