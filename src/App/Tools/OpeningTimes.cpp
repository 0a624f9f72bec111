/*
 * Measures how long collections and folders take to open, each of them twice in a row. Both modes
 * start a library without a window, hand an opening step and a reporting step to the same timing
 * helper and print to the standard error. Between two openings the helper moves the library to an
 * empty folder. Collections are first looked up by name in lists gathered once after the start;
 * folders are opened by path.
 */
#include "App/Tools/OpeningTimes.h"

#include "Albums/AlbumStore.h"
#include "App/Tools/HeadlessLibrary.h"
#include "App/Tools/NamedCollection.h"
#include "Catalog/CatalogSnapshot.h"
#include "Catalog/Database/SubjectReader.h"
#include "Catalog/Topics/TopicDatabase.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/StepTimer.h"

#include <QSet>
#include <QTemporaryDir>
#include <QTextStream>

namespace
{
constexpr int Start = 3000; // milliseconds, in which the catalog and the albums are read
constexpr int CollectionOpens = 8000;
constexpr int FolderOpens = 10'000;

// A snapshot of the store at the moment it is made; it doesn't follow later changes.
struct Counts {
    qsizetype photos = 0;
    int analyzed = 0, rated = 0, flagged = 0;
    QSet<qint64> groups;

    explicit Counts(const PhotoStore &store) : photos(store.count())
    {
        for (const Photo &photo : store.list()) {
            analyzed += photo.analyzed;
            rated += photo.rating > 0;
            flagged += photo.flag.has_value();
            // Photos without a group are left out, and the set counts a group once however many
            // photos it has.
            if (photo.groupID)
                groups.insert(*photo.groupID);
        }
    }
};

// What is opened for the second time has to come from somewhere else: an empty folder of its own, since photos may lie
// in those that others use.
class OpenedTwice
{
public:
    // Keeps the pointer without owning it, so the library has to outlive this object.
    explicit OpenedTwice(Loading *loading) : m_loading(loading) {}

    // Runs open and then tell in both passes. The patience is a fixed wait, not a limit on a
    // condition, so results that arrive later are missing from what tell prints.
    template <typename Open, typename Tell>
    void time(const QString &label, int patience, const Open &open, const Tell &tell) const
    {
        for (const char *pass : {"first", "again"}) {
            QTextStream(stderr) << label << ", " << pass << ":\n";
            // The clock starts right before the opening, so that neither the label nor the move
            // away from the last collection is counted.
            StepTimer::restart();
            open();
            // This step covers just what open does before it returns; the work that goes on
            // afterwards falls into the wait below.
            StepTimer::done(QStringLiteral("main thread"));
            HeadlessLibrary::run(patience);
            tell();
            // Also done after the second pass, so the next name starts from the empty folder as
            // well.
            m_loading->open(m_elsewhere.path());
            HeadlessLibrary::run(500);
        }
    }

private:
    Loading *const m_loading;
    // The folder is removed together with this object, so it has to live through both passes.
    const QTemporaryDir m_elsewhere;
};

QStringList topics(const Catalog &catalog)
{
    QList<qint64> volumes;
    for (const CatalogVolume &volume : catalog.state()->volumes) {
        // A volume without a mount point is not there at the moment, and its photos don't count
        // towards the topics.
        if (!volume.mount.isEmpty())
            volumes.append(volume.id);
    }
    const auto db = CatalogDatabase::open(catalog.directory());
    // A database that doesn't open and a list that can't be read end the same way: no topics, and
    // names of that kind are not found.
    const auto found = db ? TopicDatabase::list(**db, catalog.directory(), volumes, 1) : std::nullopt;
    QStringList ids;
    for (const CatalogTopic &topic : found.value_or(QList<CatalogTopic>()))
        ids.append(topic.id);
    return ids;
}

NamedCollection known(const Catalog &catalog, const AlbumStore &albums)
{
    const auto people = SubjectReader(catalog.directory(), &MountTable::now).lists();
    // People that can't be read leave an empty list, so albums, topics and dates can still be
    // opened.
    return {.albums = albums.albums(),
            .people = people ? people->people : QList<CatalogPerson>(),
            .topics = topics(catalog),
            .dates = catalog.dates()};
}
} // namespace

int OpeningTimes::collections(const Command &command)
{
    StepTimer::enable();
    HeadlessLibrary headless;
    const AlbumStore albums(headless.catalog().directory(), {});
    // The names are gathered once, right after this wait. A date or an album that arrives later
    // would be reported as not found.
    HeadlessLibrary::run(Start);
    const NamedCollection names = known(headless.catalog(), albums);
    Library &library = headless.library();
    library.edits()->setEnabled(headless.settings().get(Setting::photoEditing));
    const OpenedTwice twice(library.loading());
    for (const QString &name : command.names()) {
        const auto collection = names.find(name);
        // A wrong name costs just its own measurement; the others still run.
        if (!collection) {
            QTextStream(stderr) << name << ": not found\n";
            continue;
        }
        // Called after the wait, so it counts what has arrived by then.
        const auto tell = [&library] {
            QTextStream(stderr) << "  → " << library.photos()->count() << " photos from " << library.sources()->count()
                                << " folders, " << Counts(*library.photos()).analyzed << " analyzed, "
                                << library.edits()->all().size() << " edited\n";
        };
        twice.time(
            collection->title, CollectionOpens, [&] { library.loading()->openCollection(*collection); }, tell);
    }
    return Command::Fine;
}

int OpeningTimes::folders(const Command &command)
{
    StepTimer::enable();
    const bool confirms = command.has(QStringLiteral("--confirm"));
    using Effect = DatabaseWriter::Effect;
    // The effect is chosen when the library is made, so the option has to be read before.
    HeadlessLibrary headless(confirms ? Effect::Stored : Effect::None);
    Library &library = headless.library();
    // Has to be set before the first folder is opened, as it applies to the whole run.
    library.loading()->setIncludeSubfolders(command.has(QStringLiteral("--subfolders")));
    const OpenedTwice twice(library.loading());
    for (const QString &folder : command.files) {
        const auto tell = [&] {
            // Confirmed before counting, so that the line tells the state afterwards. It happens
            // in both passes.
            if (confirms)
                library.suggestions()->confirmSuggestedRatings();
            const Counts counts(*library.photos());
            QTextStream(stderr) << "  → " << counts.photos << " photos, " << counts.analyzed << " analyzed, "
                                << counts.rated << " with stars, " << counts.flagged << " flagged, "
                                << counts.groups.size() << " groups\n";
        };
        twice.time(
            FileNames::nameOf(folder), FolderOpens, [&] { library.loading()->open(folder, false); }, tell);
    }
    return Command::Fine;
}
