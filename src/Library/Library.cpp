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
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Review/Anchors.h"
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

    m_status = new StatusNotes(this);
    m_photos = new PhotoStore(this);
    m_visible = new VisiblePhotos(m_photos, services.settings, this);
    m_selection = new Selection(m_photos, m_visible, this);
    m_view = new ViewState(services.settings, m_visible, this);
    const auto selected = [this] { return m_selection->selected() ? QList{*m_selection->selected()} : QList<Photo>(); };
    m_view->setFrames(ViewState::Screen::Grid, selected);
    m_view->setFrames(ViewState::Screen::Photo, selected);
    m_view->setFrames(ViewState::Screen::Compare, [this] { return m_selection->burst(); });
    m_sources = new FolderSources(services.databases, services.history, this);
    m_grouping = new Grouping(m_photos, services.settings, this);
    m_reloading = new Reloading(this);
    m_loading = new Loading(this);
    m_rescan = new Rescan(this);
    m_analysis = new Analysis(this);
    m_people = new PeopleCorrections(this);
    m_undoHistory = new UndoHistory([this] { return acceptsDecisions(); }, this);
    m_decisions = new Decisions(this);
    m_suggestions = new Suggestions(this);
    m_rotation = new Rotation(this);
    m_edits = new PhotoEdits(this);
    m_fileState = new FileState(this);
    m_fileImport = new FileImport(this);
    m_fileWork = new FileWork(this);
    m_fileOutput = new FileOutput(this);
    m_fileTransfers = new FileTransfers(this);
    m_backgroundRating = new BackgroundRating(this);
    m_anchors = new Anchors(this);
    m_identities = new FaceIdentities(this);
    m_review = new GuidedReview(this);
    m_faceZoom = new FaceZoom(this);
    m_taste = new TasteStatus(this);
    connect(m_loading, &Loading::opening, m_view, &ViewState::clearZoomFocus);
    connect(m_grouping, &Grouping::regrouping, m_visible, &VisiblePhotos::renewOrder);
    m_visible->setHold([this] {
        // Whoever looks at the first photo, or has decided on it, has begun as well.
        if (m_view->loupe() || m_undoHistory->newest() > 0)
            m_selection->choose();
        return m_reloading->isComplete() && m_selection->isChosen();
    });
    listen();
}

Library::~Library()
{
    m_decisions->finish();
    m_edits->finish();
    m_reloading->stop();
    m_lending->end();
}

bool Library::acceptsDecisions() const
{
    if (m_loading->offline())
        m_status->flashOffline();
    return !m_loading->offline();
}

void Library::listen()
{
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
