#include "Library/Library.h"

#include "Catalog/CatalogNeighbour.h"
#include "Catalog/PeopleNeighbour.h"
#include "Files/DatabaseWriter.h"
#include "Library/Decisions/BackgroundRating.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/Decisions/TasteStatus.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileImport.h"
#include "Library/PhotoFiles/FileOutput.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/PhotoFiles/LatestDecisions.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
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
    makeDecisions();
    makeFiles();
    makePeople();
    listen();
}

void Library::makeShown()
{
    SettingsStore *settings = m_services.settings;
    m_status = new StatusNotes(this);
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
    m_reloading = new Reloading(this);
    m_loading = new Loading(this);
    m_rescan = new Rescan(this);
    m_analysis = new Analysis(this);
    m_people = new PeopleCorrections({.photos = m_photos,
                                      .visible = m_visible,
                                      .selection = m_selection,
                                      .status = m_status,
                                      .loading = m_loading,
                                      .index = m_services.people,
                                      .settings = m_services.settings},
                                     this);
}

void Library::makeDecisions()
{
    m_undoHistory = new UndoHistory([this] { return m_loading->acceptsDecisions(); }, this);
    m_decisionChanges = new DecisionChanges({.photos = m_photos,
                                             .sources = m_sources,
                                             .undoHistory = m_undoHistory,
                                             .status = m_status,
                                             .loading = m_loading},
                                            this);
    m_decisions = new Decisions({.photos = m_photos,
                                 .visible = m_visible,
                                 .selection = m_selection,
                                 .view = m_view,
                                 .changes = m_decisionChanges},
                                this);
    m_suggestions = new Suggestions({.photos = m_photos,
                                     .visible = m_visible,
                                     .selection = m_selection,
                                     .status = m_status,
                                     .loading = m_loading,
                                     .analysis = m_analysis,
                                     .decisions = m_decisions,
                                     .changes = m_decisionChanges},
                                    this);
    m_rotation = new Rotation({.photos = m_photos,
                               .sources = m_sources,
                               .storage = m_decisionChanges->storage(),
                               .loading = m_loading,
                               .analysis = m_analysis,
                               .pipeline = m_services.pipeline},
                              this);
    m_edits = new PhotoEdits({.photos = m_photos,
                              .sources = m_sources,
                              .undoHistory = m_undoHistory,
                              .status = m_status,
                              .loading = m_loading,
                              .databases = m_services.databases,
                              .lending = m_lending},
                             this);
    connect(m_reloading, &Reloading::loaded, m_suggestions, &Suggestions::suggestForRead);
    connect(m_grouping, &Grouping::regrouped, m_suggestions, [this] { m_suggestions->refreshSuggestions(); });
    connect(m_reloading, &Reloading::loaded, m_edits, [this](bool scoresOnly) {
        if (!scoresOnly)
            m_edits->load();
    });
    connect(m_rotation, &Rotation::turning, m_edits, &PhotoEdits::photoTurned);
    connect(m_rotation, &Rotation::rotated, m_view, &ViewState::clearZoomFocus);
    connect(m_decisionChanges, &DecisionChanges::restored, m_selection, &Selection::selectShown);
    connect(m_decisionChanges, &DecisionChanges::stored, catalog(), &CatalogNeighbour::recheck);
    connect(m_edits, &PhotoEdits::restored, m_selection, &Selection::selectShown);
}

void Library::makeFiles()
{
    m_fileState = new FileState({.photos = m_photos,
                                 .edits = m_edits,
                                 .loading = m_loading,
                                 .rescan = m_rescan,
                                 .metadata = m_services.metadata,
                                 .lending = m_lending},
                                this);
    m_fileImport = new FileImport({.photos = m_photos,
                                   .sources = m_sources,
                                   .status = m_status,
                                   .loading = m_loading,
                                   .reloading = m_reloading,
                                   .changes = m_decisionChanges,
                                   .fileState = m_fileState,
                                   .lending = m_lending,
                                   .metadata = m_services.metadata,
                                   .prompts = m_services.prompts},
                                  this);
    m_fileWork = new FileWork(this);
    auto *latest = new LatestDecisions(this);
    m_fileOutput = new FileOutput(this, latest);
    m_fileTransfers = new FileTransfers(this, latest);
    m_backgroundRating = new BackgroundRating({.loading = m_loading,
                                               .sources = m_sources,
                                               .grouping = m_grouping,
                                               .analysis = m_analysis,
                                               .databases = m_services.databases,
                                               .lending = m_lending,
                                               .history = m_services.history,
                                               .metadata = m_services.metadata},
                                              this);
    m_taste = new TasteStatus({.loading = m_loading,
                               .grouping = m_grouping,
                               .settings = m_services.settings,
                               .lending = m_lending,
                               .engine = m_services.engine,
                               .history = m_services.history},
                              this);
    connect(m_analysis, &Analysis::finished, m_taste, &TasteStatus::retrainTasteIfDue);
    connect(m_decisions, &Decisions::decided, m_taste, &TasteStatus::countForTaste);
    connect(m_fileImport, &FileImport::imported, m_taste, &TasteStatus::learnFromFiles);
    connect(m_backgroundRating, &BackgroundRating::finished, m_taste, [this](const QString &folder, int learned) {
        if (learned > 0)
            m_taste->learnFromFiles({folder}, learned);
    });
    connect(m_taste, &TasteStatus::trained, m_reloading, [this] { m_reloading->reload(); });
}

void Library::makePeople()
{
    m_anchors = new Anchors(m_photos, m_grouping, catalog(), this);
    m_identities = new FaceIdentities({.loading = m_loading,
                                       .reloading = m_reloading,
                                       .sources = m_sources,
                                       .catalog = catalog(),
                                       .settings = m_services.settings},
                                      this);
    m_faceZoom = new FaceZoom(m_view, m_selection, m_identities, m_people, this);
    m_review = new GuidedReview({.photos = m_photos,
                                 .view = m_view,
                                 .undoHistory = m_undoHistory,
                                 .status = m_status,
                                 .loading = m_loading,
                                 .changes = m_decisionChanges,
                                 .suggestions = m_suggestions,
                                 .prompts = m_services.prompts},
                                this);
    m_groupQuestions = new GroupQuestions(m_review, m_photos, this);
    m_confidentRest = new ConfidentRest({.review = m_review,
                                         .photos = m_photos,
                                         .selection = m_selection,
                                         .loading = m_loading,
                                         .changes = m_decisionChanges},
                                        this);
    connect(m_review, &GuidedReview::starting, m_anchors, &Anchors::loadAnchorIndex);
}

Library::~Library()
{
    m_decisionChanges->finish();
    m_edits->finish();
    m_reloading->stop();
    m_lending->end();
}

void Library::listen()
{
    connect(m_loading, &Loading::opening, m_view, &ViewState::clearZoomFocus);
    connect(m_grouping, &Grouping::regrouping, m_visible, &VisiblePhotos::renewOrder);
    m_visible->setHold([this] {
        // Whoever looks at the first photo, or has decided on it, has begun as well.
        if (m_view->loupe() || m_undoHistory->newest() > 0)
            m_selection->choose();
        return m_reloading->isComplete() && m_selection->isChosen();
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
    connect(catalog(), &CatalogNeighbour::albumPhotosChanged, this, [this](qint64 album) {
        const auto &collection = m_loading->collection();
        if (collection && collection->kind == LibraryCollection::Album && collection->number() == album)
            m_loading->catalogChanged(CatalogNeighbour::All);
    });
    connect(catalog(), &CatalogNeighbour::albumEditsChanged, m_edits, [this] { m_edits->load(); });
    connect(catalog(), &CatalogNeighbour::volumeLeaving, m_loading, &Loading::volumeWillUnmount);
}
