#include "Library/PhotoFiles/FileOutput.h"

#include "Files/PendingTurns.h"
#include "Files/PhotoTable.h"
#include "Images/FaceCropper.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/PhotoFiles/LatestDecisions.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/UserPrompts.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"

#include <QTimer>

namespace
{
using Outcome = MetadataWriter::Outcome;

const QString pickKeyword = QStringLiteral("pickframe-pick");
const QString rejectKeyword = QStringLiteral("pickframe-reject");

// Raw files keep their orientation, their sidecars state the whole of it.
bool movesTurns(const QString &path, const MetadataWriter::Desired &desired)
{
    return (desired.rotation & 3) != 0 && !Photo::rawExtensions().contains(FileNames::extensionOf(path));
}

} // namespace

FileOutput::FileOutput(Library *library, LatestDecisions *latest)
    : QObject(library), m_library(library), m_latest(latest)
{
}

void FileOutput::writeToFiles()
{
    const LibraryServices &services = m_library->services();
    if (m_library->fileWork()->isRunning() || !m_library->reloading()->isComplete() ||
        m_library->loading()->offline() || !services.metadata || !services.prompts)
        return;
    if (services.settings->get(Setting::skipWriteConfirm))
        return start();
    Question question;
    question.message = tr("Write ratings and flags into the photos?");
    question.info =
        explanation(m_library->fileState()->unsavedCount(), m_library->photos()->counts()[Filter::Unconfirmed]);
    question.buttons = {tr("Write")};
    question.cancellable = true;
    question.offerDontAskAgain = true;
    services.prompts->ask(question, [self = QPointer<FileOutput>(this)](const Answer &answer) {
        if (!self || answer.cancelled || answer.choice != 0)
            return;
        if (answer.dontAskAgain)
            self->m_library->services().settings->set(Setting::skipWriteConfirm, true);
        self->start();
    });
}

QString FileOutput::explanation(int unsaved, int suggested) const
{
    QStringList lines{
        tr("Photos with decisions not yet in their file: %1. Quirn embeds them in the photo files for Lightroom "
           "Classic:")
            .arg(unsaved),
        tr("• Stars → star rating (yours or confirmed)"),
        tr("• Picked → Green label + keyword “%1”").arg(pickKeyword),
        tr("• Rejected → Red label + keyword “%1”").arg(rejectKeyword),
        tr("• Rotated → orientation tag"),
    };
    if (m_library->edits()->isEnabled())
        lines.append(tr("• Edited → Lightroom develop settings (light, colour, presence, crop)"));
    lines.append(tr("Only the metadata is updated. The image itself is not re-encoded, and your other keywords and "
                    "labels are kept."));
    if (suggested > 0)
        lines.append(u'\n' +
                     tr("Photos with stars suggested by Quirn and not confirmed: %1. Their files keep their own "
                        "stars. Cull ▸ Confirm Suggested Ratings to include them.")
                         .arg(suggested));
    return lines.join(u'\n');
}

void FileOutput::start()
{
    // The question may have stood there for a while.
    if (m_library->reloading()->isComplete() && !m_library->loading()->offline())
        m_latest->then([this] { begin(); });
}

void FileOutput::begin()
{
    const PhotoList &photos = m_library->photos()->list();
    const auto run = std::make_shared<Run>();
    run->writer = m_library->services().metadata;
    run->databases = m_library->services().databases;
    run->output = this;
    run->photos = photos;
    run->sources = m_library->sources()->list();
    run->outcomes.resize(photos.size());
    if (m_library->edits()->isEnabled())
        run->edits = m_library->edits()->all();
    FileWork::Job job;
    job.title = tr("Writing to files");
    job.count = int(photos.size());
    job.workers = 4; // mostly they wait for the disk to say that it is done
    job.step = [run](int number) { write(*run, number); };
    // Raw photos of the same name share a sidecar.
    job.key = [run](int number) { return qHash(FileNames::stemOf(run->photos[number].path).toLower()); };
    job.finished = [this, run](int done) { finish(run, done); };
    if (m_library->fileWork()->start(std::move(job)))
        m_library->rescan()->setBusy(true);
}

FileOutput::Entry FileOutput::Run::entry(int number) const
{
    const Photo &photo = photos[number];
    Entry entry{photo.id, photo.path, FileState::desired(photo), sources.value(photo.source)};
    if (const auto edit = edits.constFind(photo.id); edit != edits.cend())
        entry.desired.edit = *edit;
    return entry;
}

// On a worker.
void FileOutput::write(Run &run, int number)
{
    const Entry entry = run.entry(number);
    Outcome &outcome = run.outcomes[number];
    const QString folder = FileNames::folderOf(entry.path);
    const QString filename = FileNames::nameOf(entry.path);
    const bool turns = movesTurns(entry.path, entry.desired);
    if (entry.source.isUnreadable) {
        outcome = {Outcome::Kind::Failed, 0, 0, tr("its stars and flag can't be read now")};
        return;
    }
    if (turns) {
        if (const auto noted = PendingTurns::note(*run.databases, entry.path, entry.desired.rotation); !noted) {
            outcome = {Outcome::Kind::Failed, 0, 0, noted.reason()};
            return;
        }
    }
    outcome = run.writer->sync(entry.desired, entry.path);
    const bool hasNews = entry.desired.isDecided || entry.desired.isTurned || entry.desired.edit;
    if (outcome.kind == Outcome::Kind::Failed && !hasNews)
        outcome = {}; // a damaged photo that nobody decided on misses nothing
    if (outcome.kind != Outcome::Kind::Written) {
        if (turns)
            run.databases->write(folder, [filename](SQLiteDB::Transaction &transaction) {
                PendingTurns::forget(transaction, filename);
            });
    } else if (turns) {
        Threads::onMain([output = run.output, entry, outcome] {
            if (output) // else the next start of the program sees to it
                output->takeTurns(entry, outcome);
        });
    } else if (entry.source.hasDatabase) {
        run.databases->write(folder, [filename, outcome](SQLiteDB::Transaction &transaction) {
            PhotoTable::setStamp(transaction, filename, {outcome.size, outcome.modified});
        });
    }
}

// The file is turned now, so the photo needs so many turns less. The database follows in the order in which the user's
// own turns reach it, which may have come in between.
void FileOutput::takeTurns(const Entry &entry, const Outcome &outcome)
{
    const QString filename = FileNames::nameOf(entry.path);
    const auto settle = [filename, outcome](SQLiteDB::Transaction &transaction) {
        PhotoTable::setStamp(transaction, filename, {outcome.size, outcome.modified});
        PendingTurns::settle(transaction, filename);
    };
    store(FileNames::folderOf(entry.path), settle);

    PhotoStore *photos = m_library->photos();
    const int position = photos->position(entry.id);
    if (position >= 0 && photos->list()[position].path == entry.path) {
        photos->patch(position, [turns = entry.desired.rotation](Photo &photo) {
            photo.rotation = (photo.rotation - turns) & 3;
            photo.analyzedRotation = (photo.analyzedRotation - turns) & 3;
        });
    }
    if (ImagePipeline *pipeline = m_library->services().pipeline) {
        pipeline->setRotation((pipeline->rotation(entry.path) - entry.desired.rotation) & 3, entry.path);
        pipeline->invalidate(entry.path);
    }
}

void FileOutput::store(const QString &folder, const DatabaseWriter::Work &work, bool isRetry)
{
    constexpr int pause = 5000;
    const auto answer = [self = QPointer<FileOutput>(this), folder, work, isRetry](const Result<void> &result) {
        if (self && !result)
            QTimer::singleShot(pause, self, [=] { self->store(folder, work, true); });
        else if (self && isRetry)
            self->m_library->reloading()->reload(); // what was read meanwhile was a turn too far
    };
    m_library->services().databases->write(folder, work, answer);
}

void FileOutput::finish(const std::shared_ptr<Run> &run, int done)
{
    QList<PhotoFile> written;
    QSet<QString> folders;
    bool turned = false;
    for (size_t number = 0; number < run->outcomes.size(); ++number) {
        if (run->outcomes[number].kind != Outcome::Kind::Written)
            continue;
        const Entry entry = run->entry(int(number));
        folders << FileNames::folderOf(entry.path);
        const Photo *photo = m_library->photos()->photo(entry.id);
        if (photo && photo->path == entry.path) // another folder may be open by now
            written.append({entry.id, entry.path, {}});
        turned |= movesTurns(entry.path, entry.desired);
    }
    if (turned && m_library->services().faces)
        m_library->services().faces->clear();
    m_library->fileState()->refreshFileMeta(written);
    m_library->rescan()->setBusy(false);
    // What the databases hold of the files has to be there before they are compared.
    m_afterwards.start(
        Threads::pool(Urgency::User),
        [databases = run->databases, lending = m_library->lending(), folders = folders.values()](std::stop_token) {
            return lending->use([&] { databases->wait(folders); });
        },
        [this, turned](bool) {
            if (turned)
                m_library->reloading()->reload();
            else
                m_library->rescan()->rescanFolder();
        });
    report(*run, done);
}

void FileOutput::report(const Run &run, int done) const
{
    int written = 0;
    QStringList failures;
    for (size_t number = 0; number < run.outcomes.size(); ++number) {
        const Outcome &outcome = run.outcomes[number];
        written += outcome.kind == Outcome::Kind::Written;
        if (outcome.kind == Outcome::Kind::Failed)
            failures.append(run.photos[qsizetype(number)].id + QStringLiteral(": ") + outcome.reason);
    }
    const int total = int(run.outcomes.size());
    Question question;
    question.message = written == 0 && failures.isEmpty() && done == total
                           ? tr("All files are already up to date")
                           : tr("Updated %1 of %2 files").arg(written).arg(total);
    QStringList paragraphs;
    if (done < total)
        paragraphs << tr("Stopped: %Ln file(s) weren't looked at.", nullptr, total - done);
    if (written > 0 || failures.isEmpty()) {
        paragraphs << tr("In Lightroom Classic: import the folder as usual. If the photos are already in your catalog, "
                         "select them and choose Metadata ▸ Read Metadata from Files.") +
                          u'\n' +
                          tr("To flag them: filter by keyword “%1”, select all and press P (or “%2” and press X).")
                              .arg(pickKeyword, rejectKeyword);
    }
    if (!failures.isEmpty()) // the list follows
        paragraphs << tr("%Ln file(s) could not be written:", nullptr, int(failures.size()));
    question.info = paragraphs.join(QStringLiteral("\n\n"));
    question.details = failures;
    question.warning = !failures.isEmpty();
    m_library->services().prompts->ask(question, [](const Answer &) {});
}
