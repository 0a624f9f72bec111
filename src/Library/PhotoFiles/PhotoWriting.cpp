#include "Library/PhotoFiles/PhotoWriting.h"

#include "Files/Identity/RowNames.h"
#include "Files/Metadata/PendingTurns.h"
#include "Files/Tables/PhotoTable.h"
#include "Images/ImagePipeline.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QTimer>

namespace
{
using Outcome = MetadataWriter::Outcome;

// Raw files keep their orientation, their sidecars state the whole of it.
bool movesTurns(const QString &path, const MetadataWriter::Desired &desired)
{
    return (desired.rotation & 3) != 0 && !Photo::rawExtensions().contains(FileNames::extensionOf(path));
}

// Another system may have stored the turns under the same name in another Unicode form: nobody would find them there to
// take them off.
void takeNameOver(const QString &path, DatabaseWriter &databases)
{
    const QString filename = FileNames::nameOf(path);
    if (filename.normalized(QString::NormalizationForm_C) == filename.normalized(QString::NormalizationForm_D))
        return;
    databases.write(FileNames::folderOf(path),
                    [path](SQLiteDB::Transaction &transaction) { (void)RowNames(transaction).claim({path}); });
}
} // namespace

PhotoWriting::PhotoWriting(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts) {}

void PhotoWriting::start(const SeenPhotos::Shared &files, Finished finished)
{
    const PhotoList &photos = m_parts.photos->list();
    const auto run = std::make_shared<Run>();
    run->writer = m_parts.metadata;
    run->databases = m_parts.databases;
    run->output = this;
    run->photos = photos;
    run->seen = files;
    run->sources = m_parts.sources->list();
    run->outcomes.resize(photos.size());
    if (m_parts.edits->isEnabled())
        run->edits = m_parts.edits->all();
    FileWork::Job job;
    job.title = tr("Writing to files");
    job.count = int(photos.size());
    job.workers = 4; // mostly they wait for the disk to say that it is done
    job.changesPhotos = true;
    job.step = [run](int number) { write(*run, number); };
    // Raw photos of the same name share a sidecar.
    job.key = [run](int number) { return qHash(FileNames::stemOf(run->photos[number].path).toLower()); };
    job.finished = [this, run, finished = std::move(finished)](int done) {
        finish(run);
        finished(summary(*run, done));
    };
    if (m_parts.fileWork->start(std::move(job)))
        m_parts.edits->setBeingWritten(true);
}

PhotoWriting::Entry PhotoWriting::Run::entry(int number) const
{
    const Photo &photo = photos[number];
    Entry entry{photo.id, photo.path, FileState::desired(photo), sources.value(photo.source)};
    entry.before = seen ? seen->stamp(photo.id) : FileStamp();
    const auto edit = edits.constFind(photo.id);
    entry.isUnmeasured = edit != edits.cend() && edit->promised;
    // Half an Auto Edit would look like a whole one to other programs.
    if (edit != edits.cend() && !edit->promised)
        entry.desired.edit = *edit;
    return entry;
}

QString PhotoWriting::Entry::rows(SQLiteDB::Transaction &transaction) const
{
    return RowNames(transaction).nameOf(FileNames::nameOf(path), before);
}

// Another program may rename photos while this one writes, or copy the next card: their names then lead to files of
// other photos.
bool PhotoWriting::Run::isChanged(const Entry &entry)
{
    const FileStamp file = SeenPhoto::now(entry.path).file;
    if (!seen || !seen->isChanged(entry.id, file))
        return false;
    // A share that is mounted twice shows each photo in two places, under one name.
    const auto isWritten = [&, name = FileNames::nameOf(entry.path)](const auto &own) {
        return own.first == name && own.second.isSame(file);
    };
    const QMutexLocker locker(&lock);
    return std::none_of(written.begin(), written.end(), isWritten);
}

// On a worker.
void PhotoWriting::write(Run &run, int number)
{
    Entry entry = run.entry(number);
    Outcome &outcome = run.outcomes[number];
    const QString folder = FileNames::folderOf(entry.path);
    const QString filename = FileNames::nameOf(entry.path);
    bool turns = movesTurns(entry.path, entry.desired);
    if (entry.source.isUnreadable) {
        outcome = {Outcome::Kind::Failed, 0, 0, tr("its stars and flag can't be read now")};
        return;
    }
    if (run.isChanged(entry)) {
        outcome = {Outcome::Kind::Failed, 0, 0,
                   QCoreApplication::translate("MetadataWriter", "another program changed the file meanwhile")};
        return;
    }
    if (turns) {
        takeNameOver(entry.path, *run.databases);
        const auto noted = PendingTurns::note(*run.databases, entry.path, entry.desired.rotation);
        if (!noted) {
            outcome = {Outcome::Kind::Failed, 0, 0, noted.reason()};
            return;
        }
        turns = *noted;
        if (!turns)
            entry.desired.rotation = 0;
    }
    outcome = run.writer->sync(entry.desired, entry.path);
    if (outcome.kind == Outcome::Kind::Written) {
        const QMutexLocker locker(&run.lock);
        run.written.append({filename, {outcome.size, outcome.modified}});
    }
    const bool hasNews = entry.desired.isDecided || entry.desired.isTurned || entry.desired.edit || entry.isUnmeasured;
    if (outcome.kind == Outcome::Kind::Failed && !hasNews)
        outcome = {}; // a damaged photo that nobody decided on misses nothing
    if (outcome.kind != Outcome::Kind::Written) {
        if (turns)
            run.databases->write(folder, [entry](SQLiteDB::Transaction &transaction) {
                PendingTurns::forget(transaction, entry.rows(transaction));
            });
    } else if (turns) {
        Threads::onMain([output = run.output, entry, outcome] {
            if (output) // else the next start of the program sees to it
                output->takeTurns(entry, outcome);
        });
    } else if (entry.source.hasDatabase) {
        run.databases->write(folder, [entry, outcome](SQLiteDB::Transaction &transaction) {
            PhotoTable::setStamp(transaction, entry.rows(transaction), {outcome.size, outcome.modified});
        });
    }
}

// The file is turned now, so the photo needs so many turns less. The database follows in the order in which the user's
// own turns reach it, which may have come in between.
void PhotoWriting::takeTurns(const Entry &entry, const Outcome &outcome)
{
    const auto settle = [entry, outcome](SQLiteDB::Transaction &transaction) {
        const QString filename = entry.rows(transaction);
        PhotoTable::setStamp(transaction, filename, {outcome.size, outcome.modified});
        PendingTurns::settle(transaction, filename);
    };
    store(FileNames::folderOf(entry.path), settle);

    // First, so that views know why the photo has other turns.
    if (ImagePipeline *pipeline = m_parts.pipeline) {
        pipeline->setRotation((pipeline->rotation(entry.path) - entry.desired.rotation) & 3, entry.path);
        pipeline->invalidate(entry.path);
    }
    PhotoStore *photos = m_parts.photos;
    const int position = photos->position(entry.id);
    if (position >= 0 && photos->list()[position].path == entry.path) {
        Q_EMIT turnsTaken(entry.id, entry.desired.rotation);
        photos->patch(position, [turns = entry.desired.rotation](Photo &photo) {
            photo.rotation = (photo.rotation - turns) & 3;
            photo.analyzedRotation = (photo.analyzedRotation - turns) & 3;
        });
    }
}

void PhotoWriting::store(const QString &folder, const DatabaseWriter::Work &work, bool isRetry)
{
    constexpr int pause = 5000;
    const auto answer = [self = QPointer<PhotoWriting>(this), folder, work, isRetry](const Result<void> &result) {
        if (self && !result)
            QTimer::singleShot(pause, self, [=] { self->store(folder, work, true); });
        else if (self && isRetry)
            Q_EMIT self->stored(true); // what was read meanwhile was a turn too far
    };
    m_parts.databases->write(folder, work, answer);
}

void PhotoWriting::finish(const std::shared_ptr<Run> &run)
{
    QList<PhotoFile> written, files;
    QSet<QString> folders;
    bool turned = false;
    for (size_t number = 0; number < run->outcomes.size(); ++number) {
        const Outcome &outcome = run->outcomes[number];
        if (outcome.kind != Outcome::Kind::Written)
            continue;
        const Entry entry = run->entry(int(number));
        folders << FileNames::folderOf(entry.path);
        const Photo *photo = m_parts.photos->photo(entry.id);
        if (photo && photo->path == entry.path) { // another folder may be open by now
            written.append({entry.id, entry.path, {}});
            files.append({entry.id, entry.path, {outcome.size, outcome.modified}, outcome.number});
        }
        turned |= movesTurns(entry.path, entry.desired);
    }
    m_parts.reloading->noteWritten(files);
    Q_EMIT this->written(written, turned);
    // What the databases hold of the files has to be there before they are compared.
    m_afterwards.start(
        Threads::pool(Urgency::User),
        [databases = run->databases, lending = m_parts.lending, folders = folders.values()](std::stop_token) {
            return lending->use([&] { databases->wait(folders); });
        },
        [this, turned](bool) { Q_EMIT stored(turned); });
}

PhotoWriting::Summary PhotoWriting::summary(const Run &run, int done)
{
    Summary summary{.total = int(run.outcomes.size()), .done = done};
    for (size_t number = 0; number < run.outcomes.size(); ++number) {
        const Outcome &outcome = run.outcomes[number];
        summary.written += outcome.kind == Outcome::Kind::Written;
        if (outcome.kind == Outcome::Kind::Failed)
            summary.failures.append(run.photos[qsizetype(number)].id + QStringLiteral(": ") + outcome.reason);
        else
            summary.unmeasured += run.entry(int(number)).isUnmeasured;
    }
    return summary;
}
