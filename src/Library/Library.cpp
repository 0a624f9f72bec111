#include "Library/Library.h"

#include "Catalog/CatalogNeighbour.h"
#include "Catalog/PeopleNeighbour.h"
#include "Files/DatabaseWriter.h"
#include "Images/FaceCropper.h"
#include "Images/ImagePipeline.h"
#include "Library/Decisions/BackgroundRating.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/Decisions/TasteStatus.h"
#include "Library/LockedFolders.h"
#include "Library/People/BurstMerges.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileComparison.h"
#include "Library/PhotoFiles/FileImport.h"
#include "Library/PhotoFiles/FileOutput.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/PhotoFiles/LatestDecisions.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderImport.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/MovedPhotos.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Review/Anchors.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GroupQuestions.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "Library/UserPrompts.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Threads.h"

#include <QPointer>
#include <algorithm>

Library::Library(const LibraryServices &services, QObject *parent)
    : QObject(parent), m_services(services), m_lending(std::make_shared<Lending>()),
      m_noCatalog(std::make_unique<CatalogNeighbour>()), m_noPeople(std::make_unique<PeopleNeighbour>())
{
    if (!m_services.catalog)
        m_services.catalog = m_noCatalog.get();
    if (!m_services.people)
        m_services.people = m_noPeople.get();

    makeShown();
    makeReading();
    makeAnalysis();
    makePeople();
    makeDecisions();
    makeEdits();
    makeFileState();
    makeFileWork();
    makeTaste();
    makeReview();
    listen();
}

void Library::makeShown()
{
    SettingsStore *settings = m_services.settings;
    m_status = new StatusNotes(this);
    m_lockedFolders = new LockedFolders({m_services.databases, m_status, m_services.prompts}, this);
    m_photos = new PhotoStore(this);
    m_visible = new VisiblePhotos(m_photos, settings, this);
    m_selection = new Selection(m_photos, m_visible, this);
    m_view = new ViewState(settings, m_visible, this);
    const auto selected = [this] { return m_selection->selected() ? QList{*m_selection->selected()} : QList<Photo>(); };
    m_view->setFrames(ViewState::Screen::Grid, selected);
    m_view->setFrames(ViewState::Screen::Photo, selected);
    m_view->setFrames(ViewState::Screen::Compare, [this] { return m_selection->burst(); });
    m_sources = new FolderSources(m_services.databases, m_services.history, this);
    m_grouping = new Grouping(m_photos, settings, this);
}

void Library::makeReading()
{
    m_reloading = new Reloading(
        {m_photos, m_sources, m_selection, m_grouping, m_status, m_services.databases, m_services.pipeline, m_lending},
        this);
    m_loading = new Loading({m_photos, m_selection, m_view, m_status, m_sources, m_reloading, catalog(),
                             m_services.settings, m_services.history},
                            this);
    m_reloading->setPlace([this]() -> std::optional<Reloading::Place> {
        if (!m_loading->isOpen() || m_loading->isWaitingForListing())
            return {};
        return Reloading::Place{m_loading->listing(), m_loading->offline()};
    });
    connect(m_loading, &Loading::openChanged, this, &Library::trimCaches);
}

void Library::makeAnalysis()
{
    m_analysis =
        new Analysis({m_loading, m_reloading, m_sources, m_status, m_services.history, m_services.engine}, this);
    auto *movedPhotos = new MovedPhotos({m_reloading, m_grouping, m_status, catalog(), m_services.databases, m_lending,
                                         m_services.history, m_services.rescore},
                                        this);
    m_rescan = new Rescan({m_photos, m_sources, m_loading, m_reloading, m_analysis, movedPhotos, m_services.settings,
                           m_services.pipeline},
                          this);
    connect(movedPhotos, &MovedPhotos::found, this, [this](const QStringList &folders) {
        // They came without their dates, and so stand after all others.
        if (std::ranges::any_of(folders, [this](const QString &folder) { return m_loading->isWhollyShown(folder); }))
            m_visible->renewOrder();
    });
    connect(catalog(), &CatalogNeighbour::photosMoved, movedPhotos, [=, this](QList<CatalogMove> photos) {
        const bool isFolder = m_loading->isOpen() && !m_loading->collection();
        const QStringList open = isFolder ? m_sources->paths() : QStringList();
        photos.removeIf([shown = QSet(open.begin(), open.end())](const CatalogMove &move) {
            return shown.contains(move.folder); // which looks after its new files itself
        });
        if (!photos.isEmpty())
            movedPhotos->follow(photos);
    });
    m_folderImport = new FolderImport({m_loading, m_analysis, catalog(), m_services.history, m_services.prompts}, this);
    connect(m_loading, &Loading::analysisWanted, m_analysis, [this] { m_analysis->analyze(false); });
    connect(m_analysis, &Analysis::finished, catalog(), &CatalogNeighbour::recheck);
}

void Library::makePeople()
{
    m_burstMerges = new BurstMerges(this);
    connect(m_loading, &Loading::opening, m_burstMerges, &BurstMerges::clear);
    m_people = new PeopleCorrections(
        {m_photos, m_visible, m_selection, m_status, m_loading, catalog(), m_services.people, m_services.settings},
        this);
}

void Library::makeDecisions()
{
    m_undoHistory = new UndoHistory([this] { return m_loading->acceptsDecisions(); }, this);
    m_decisionChanges = new DecisionChanges({m_photos, m_sources, m_undoHistory, m_status, m_loading}, this);
    m_decisions = new Decisions({m_photos, m_selection, m_view, m_decisionChanges}, this);
    m_suggestions =
        new Suggestions({m_photos, m_visible, m_status, m_loading, m_analysis, m_decisions, m_decisionChanges}, this);
    m_reloading->setWaiting([this] { return m_decisionChanges->storage()->waiting(); });
    connect(m_reloading, &Reloading::loaded, m_suggestions, &Suggestions::suggestForRead);
    connect(m_grouping, &Grouping::regrouped, m_suggestions, [this] { m_suggestions->refreshSuggestions(); });
    connect(m_decisionChanges, &DecisionChanges::restored, m_selection, &Selection::selectShown);
    connect(m_decisionChanges, &DecisionChanges::stored, catalog(), &CatalogNeighbour::recheck);
    connect(m_decisionChanges, &DecisionChanges::stored, m_rescan, &Rescan::noteFiles);
}

void Library::makeEdits()
{
    m_rotation = new Rotation(
        {m_photos, m_sources, m_decisionChanges, m_undoHistory, m_loading, m_analysis, m_services.pipeline}, this);
    m_edits = new PhotoEdits({m_photos, m_sources, m_undoHistory, m_status, m_loading, m_services.databases, m_lending},
                             this);
    connect(m_reloading, &Reloading::loaded, m_edits, [this](bool scoresOnly) {
        if (!scoresOnly)
            m_edits->load();
    });
    connect(m_edits, &PhotoEdits::storedIn, m_rescan, &Rescan::noteFiles);
    connect(m_rotation, &Rotation::turning, m_edits, &PhotoEdits::turn);
    connect(m_rotation, &Rotation::rotated, m_view, &ViewState::clearZoomFocus);
    connect(m_rotation, &Rotation::restored, m_selection, &Selection::selectShown);
    connect(m_edits, &PhotoEdits::restored, m_selection, &Selection::selectShown);
}

void Library::makeFileState()
{
    m_fileState =
        new FileState({m_photos, m_selection, m_edits, m_loading, m_rescan, m_services.metadata, m_lending}, this);
    m_fileImport =
        new FileImport({m_photos, m_sources, m_status, m_loading, m_reloading, m_decisionChanges, m_fileState}, this);
    m_fileComparison = new FileComparison({m_photos, m_sources, m_status, m_loading, m_reloading, m_decisionChanges,
                                           m_lending, m_services.metadata, m_services.prompts},
                                          this);
}

void Library::makeFileWork()
{
    m_fileWork = new FileWork(this);
    auto *latest = new LatestDecisions({m_loading, m_reloading, m_edits, m_fileWork, m_status}, this);
    auto *writing = new PhotoWriting({m_photos, m_sources, m_edits, m_fileWork, m_reloading, m_services.databases,
                                      m_lending, m_services.metadata, m_services.pipeline},
                                     this);
    m_fileOutput = new FileOutput(
        {m_photos, m_edits, m_fileState, m_fileWork, latest, writing, m_services.settings, m_services.prompts}, this);
    m_fileTransfers = new FileTransfers({m_photos, m_sources, m_status, m_loading, m_fileWork, latest,
                                         m_services.databases, m_services.history, m_services.prompts},
                                        this);
    connect(m_fileWork, &FileWork::isRunningChanged, m_rescan,
            [this] { m_rescan->setBusy(m_fileWork->isChangingPhotos()); });
    connect(writing, &PhotoWriting::turnsTaken, m_fileState, &FileState::takeTurns);
    connect(writing, &PhotoWriting::written, m_fileState, [this](const QList<PhotoFile> &files, bool turned) {
        if (turned && m_services.faces)
            m_services.faces->clear();
        m_fileState->refreshFileMeta(files);
    });
    const auto noteRead = [this] {
        if (!m_fileWork->isChangingPhotos() && !m_fileState->isReading())
            m_edits->setBeingWritten(false);
    };
    connect(writing, &PhotoWriting::written, m_edits, noteRead);
    connect(m_fileState, &FileState::refreshed, m_edits, noteRead);
    connect(writing, &PhotoWriting::stored, m_rescan,
            [this](bool turned) { turned ? m_reloading->reload() : m_rescan->rescanFolder(); });
    connect(m_fileTransfers, &FileTransfers::rejectsMoved, m_reloading, [this](const QStringList &paths) {
        m_rescan->forgetOffered(paths);
        m_reloading->reload();
    });
}

void Library::makeTaste()
{
    m_backgroundRating =
        new BackgroundRating({m_loading, m_reloading, m_sources, m_grouping, m_analysis, m_services.databases,
                              m_lending, m_services.history, m_services.metadata},
                             this);
    m_taste = new TasteStatus(
        {m_loading, m_grouping, m_services.settings, m_lending, m_services.engine, m_services.history}, this);
    connect(m_analysis, &Analysis::finished, m_taste, &TasteStatus::retrainTasteIfDue);
    connect(m_decisions, &Decisions::decided, m_taste, &TasteStatus::countForTaste);
    connect(m_fileImport, &FileImport::imported, m_taste, &TasteStatus::learnFromFiles);
    connect(m_fileComparison, &FileComparison::imported, m_taste, &TasteStatus::learnFromFiles);
    connect(m_backgroundRating, &BackgroundRating::finished, m_taste, [this](const QString &folder, int learned) {
        if (learned > 0)
            m_taste->learnFromFiles({folder}, learned);
    });
    connect(m_taste, &TasteStatus::trained, m_reloading, [this] { m_reloading->reload(); });
}

void Library::makeReview()
{
    m_anchors = new Anchors(m_photos, m_grouping, catalog(), this);
    m_identities = new FaceIdentities({m_loading, m_reloading, m_sources, catalog(), m_services.settings}, this);
    m_faceZoom = new FaceZoom(m_view, m_selection, m_identities, m_burstMerges, this);
    m_review = new GuidedReview({m_photos, m_view, m_undoHistory, m_status, m_loading, m_decisionChanges, m_suggestions,
                                 m_taste, m_services.prompts},
                                this);
    m_groupQuestions = new GroupQuestions(m_review, m_photos, this);
    m_confidentRest = new ConfidentRest({m_review, m_photos, m_selection, m_loading, m_decisionChanges}, this);
    connect(m_review, &GuidedReview::starting, m_anchors, &Anchors::loadAnchorIndex);
}

Library::~Library()
{
    m_decisionChanges->finish();
    m_edits->finish();
    m_reloading->stop();
    m_lending->end();
}

bool Library::mayEnd()
{
    return m_fileWork->mayEnd(m_services.prompts) && m_lockedFolders->mayEnd(m_edits->refused());
}

void Library::trimCaches() const
{
    if (m_services.pipeline)
        m_services.pipeline->trim(true);
    if (m_services.faces)
        m_services.faces->clear();
}

void Library::volumeWillUnmount(const QString &mountPoint)
{
    if (mountPoint.isEmpty())
        return;
    const QString volume = FileNames::standardized(mountPoint);
    m_analysis->cancelBelow(volume);
    m_rescan->leave(volume);
    m_services.databases->release(volume);
}

// The next card's photos have these names now, and take nothing of what is known of the former ones: no undo, no
// question of a review, nothing that stood in their files.
void Library::forgetReplaced(const QString &folder, const QStringList &names)
{
    const QString id = m_sources->photoID(FileNames::join(FileNames::standardized(folder), names.first()));
    if (id.isEmpty()) // another folder is open
        return;
    RenamedPhotos replaced;
    for (const QString &name : names)
        replaced.add(id.chopped(names.first().size()) + name, {});
    m_reloading->replace(replaced);
    m_visible->renewOrder(); // they don't stand in the former ones' places
}

void Library::listen()
{
    connect(m_loading, &Loading::opening, m_view, &ViewState::clearZoomFocus);
    connect(m_photos, &PhotoStore::renamed, m_undoHistory, &UndoHistory::followNames);
    connect(m_photos, &PhotoStore::renamed, m_burstMerges, &BurstMerges::clear);
    connect(m_services.databases, &DatabaseWriter::replaced, this, &Library::forgetReplaced);
    connect(m_grouping, &Grouping::regrouping, m_visible, &VisiblePhotos::renewOrder);
    m_visible->setHold([this] {
        // Whoever looks at the first photo, or has decided on it, has begun as well.
        if (m_view->loupe() || m_undoHistory->newest() > 0)
            m_selection->choose();
        return m_reloading->isComplete() && m_selection->isChosen() ? m_selection->selectedID() : QString();
    });
    const auto showWholeBursts = [this] {
        m_selection->setWholeBursts(m_view->compare() || (m_view->loupe() && m_view->filmstripFocus()));
    };
    connect(m_view, &ViewState::viewModeChanged, this, showWholeBursts);
    connect(m_view, &ViewState::filmstripFocusChanged, this, showWholeBursts);
    connect(m_view, &ViewState::bookAlbumChanged, this,
            [this] { m_selection->setUnfiltered(m_view->bookAlbum() != 0); });
    connect(m_view, &ViewState::screenChanged, this, [this, before = m_view->screen()]() mutable {
        if (const ViewState::Screen now = m_view->screen(); std::exchange(before, now) != now)
            m_undoHistory->setCovered(now == ViewState::Screen::Book || now == ViewState::Screen::Duplicates);
    });
    connect(m_services.databases, &DatabaseWriter::repaired, this, [this](const QString &folder, const QString &kept) {
        const QString message = tr("The database of %1 was damaged.").arg(FileNames::nameOf(folder));
        const QString info = tr("Quirn has made a new one with every decision that could still be read. "
                                "The damaged file is kept: %1")
                                 .arg(kept);
        if (m_services.prompts)
            m_services.prompts->ask({.message = message, .info = info, .warning = true}, [](auto) {});
        else
            m_status->flash(message);
    });
    connect(catalog(), &CatalogNeighbour::partsChanged, m_loading, &Loading::catalogChanged);
    // Decisions that can't lie in a renamed folder itself are brought to it by the catalog.
    connect(catalog(), &CatalogNeighbour::partsChanged, m_rescan, [this](CatalogNeighbour::Parts parts) {
        if (!(parts & CatalogNeighbour::Tree) || !m_reloading->isComplete() || m_loading->offline())
            return;
        Threads::pool(Urgency::Utility)
            ->start([rescan = QPointer(m_rescan), job = m_reloading->job(), before = m_reloading->databasesStamp()] {
                if (job.databasesStamp() != before)
                    Threads::onMain([rescan] { rescan ? rescan->folderChanged() : void(); });
            });
    });
    connect(catalog(), &CatalogNeighbour::albumPhotosChanged, this, [this](qint64 album) {
        const auto &collection = m_loading->collection();
        if (collection && collection->kind == LibraryCollection::Album && collection->number() == album)
            m_loading->catalogChanged(CatalogNeighbour::All);
    });
    connect(catalog(), &CatalogNeighbour::albumEditsChanged, m_edits, [this] { m_edits->load(); });
    connect(catalog(), &CatalogNeighbour::volumeLeaving, this, &Library::volumeWillUnmount);
}
