#pragma once

#include <QObject>
#include <functional>
#include <memory>

class Analysis;
class BackgroundRating;
class Anchors;
class BurstMerges;
class CatalogNeighbour;
class DatabaseWriter;
class DecisionChanges;
class ConfidentRest;
class Decisions;
class EngineRunner;
class FaceCropper;
class FileComparison;
class FileImport;
class FileOutput;
class FileState;
class FileTransfers;
class FileWork;
class FaceIdentities;
class FaceZoom;
class FolderHistory;
class FolderImport;
class FolderSources;
class GroupQuestions;
class Grouping;
class GuidedReview;
class ImagePipeline;
class Lending;
class Loading;
class LockedFolders;
class MetadataWriter;
class PeopleCorrections;
class PeopleNeighbour;
class PhotoEdits;
class PhotoStore;
class Reloading;
class Rescan;
class Rotation;
class Selection;
class SettingsStore;
class StatusNotes;
class Suggestions;
class TasteStatus;
class UndoHistory;
class UserPrompts;
class ViewState;
class VisiblePhotos;
struct GroupingParams;

// What the library works with. Program makes it all and keeps it longer than the library.
struct LibraryServices {
    SettingsStore *settings;
    DatabaseWriter *databases;
    // The library works without those below: nothing is remembered, analysed, asked or found then.
    FolderHistory *history = nullptr;
    ImagePipeline *pipeline = nullptr;
    FaceCropper *faces = nullptr;
    MetadataWriter *metadata = nullptr;
    EngineRunner *engine = nullptr;
    UserPrompts *prompts = nullptr;
    CatalogNeighbour *catalog = nullptr;
    PeopleNeighbour *people = nullptr;
    // Scores an analysed folder anew; called on a worker.
    std::function<void(const QString &folder, const GroupingParams &grouping)> rescore;
};

// The open folder or collection, as every screen reads it. It only owns its parts: each has its own state, its own
// signals and its own header. All belong to the main thread.
class Library : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Reading/Analysis.h")
    Q_MOC_INCLUDE("Library/Decisions/Decisions.h")
    Q_MOC_INCLUDE("Library/PhotoFiles/FileComparison.h")
    Q_MOC_INCLUDE("Library/PhotoFiles/FileOutput.h")
    Q_MOC_INCLUDE("Library/PhotoFiles/FileState.h")
    Q_MOC_INCLUDE("Library/PhotoFiles/FileTransfers.h")
    Q_MOC_INCLUDE("Library/PhotoFiles/FileWork.h")
    Q_MOC_INCLUDE("Library/Shown/FaceZoom.h")
    Q_MOC_INCLUDE("Library/Shown/Grouping.h")
    Q_MOC_INCLUDE("Library/Review/ConfidentRest.h")
    Q_MOC_INCLUDE("Library/Review/GroupQuestions.h")
    Q_MOC_INCLUDE("Library/Review/GuidedReview.h")
    Q_MOC_INCLUDE("Library/Reading/FolderImport.h")
    Q_MOC_INCLUDE("Library/Reading/Loading.h")
    Q_MOC_INCLUDE("Library/People/PeopleCorrections.h")
    Q_MOC_INCLUDE("Library/PhotoEdits/PhotoEdits.h")
    Q_MOC_INCLUDE("Library/Shown/PhotoStore.h")
    Q_MOC_INCLUDE("Library/Reading/Reloading.h")
    Q_MOC_INCLUDE("Library/Reading/Rescan.h")
    Q_MOC_INCLUDE("Library/Decisions/Rotation.h")
    Q_MOC_INCLUDE("Library/Shown/Selection.h")
    Q_MOC_INCLUDE("Library/StatusNotes.h")
    Q_MOC_INCLUDE("Library/Decisions/Suggestions.h")
    Q_MOC_INCLUDE("Library/Decisions/TasteStatus.h")
    Q_MOC_INCLUDE("Library/UndoHistory.h")
    Q_MOC_INCLUDE("Library/Shown/ViewState.h")
    Q_MOC_INCLUDE("Library/Shown/VisiblePhotos.h")
    Q_PROPERTY(PhotoStore *photos READ photos CONSTANT)
    Q_PROPERTY(VisiblePhotos *visible READ visible CONSTANT)
    Q_PROPERTY(Selection *selection READ selection CONSTANT)
    Q_PROPERTY(ViewState *view READ view CONSTANT)
    Q_PROPERTY(StatusNotes *status READ status CONSTANT)
    Q_PROPERTY(FileState *fileState READ fileState CONSTANT)
    Q_PROPERTY(FileComparison *fileComparison READ fileComparison CONSTANT)
    Q_PROPERTY(FileWork *fileWork READ fileWork CONSTANT)
    Q_PROPERTY(FileOutput *fileOutput READ fileOutput CONSTANT)
    Q_PROPERTY(FileTransfers *fileTransfers READ fileTransfers CONSTANT)
    Q_PROPERTY(Grouping *grouping READ grouping CONSTANT)
    Q_PROPERTY(Loading *loading READ loading CONSTANT)
    Q_PROPERTY(FolderImport *folderImport READ folderImport CONSTANT)
    Q_PROPERTY(Reloading *reloading READ reloading CONSTANT)
    Q_PROPERTY(Rescan *rescan READ rescan CONSTANT)
    Q_PROPERTY(Analysis *analysis READ analysis CONSTANT)
    Q_PROPERTY(PeopleCorrections *people READ people CONSTANT)
    Q_PROPERTY(UndoHistory *undoHistory READ undoHistory CONSTANT)
    Q_PROPERTY(Decisions *decisions READ decisions CONSTANT)
    Q_PROPERTY(Suggestions *suggestions READ suggestions CONSTANT)
    Q_PROPERTY(Rotation *rotation READ rotation CONSTANT)
    Q_PROPERTY(PhotoEdits *edits READ edits CONSTANT)
    Q_PROPERTY(FaceZoom *faceZoom READ faceZoom CONSTANT)
    Q_PROPERTY(GuidedReview *review READ review CONSTANT)
    Q_PROPERTY(GroupQuestions *groupQuestions READ groupQuestions CONSTANT)
    Q_PROPERTY(ConfidentRest *confidentRest READ confidentRest CONSTANT)
    Q_PROPERTY(TasteStatus *taste READ taste CONSTANT)
public:
    explicit Library(const LibraryServices &services, QObject *parent = nullptr);
    ~Library() override;

    // Asks first when something couldn't be stored yet.
    Q_INVOKABLE bool mayEnd();

    const LibraryServices &services() const { return m_services; }
    // Never null: without one, it answers that there is nothing.
    CatalogNeighbour *catalog() const { return m_services.catalog; }
    PeopleNeighbour *peopleIndex() const { return m_services.people; }

    PhotoStore *photos() const { return m_photos; }      // all photos, and how to change them
    VisiblePhotos *visible() const { return m_visible; } // those on show: filter, order
    Selection *selection() const { return m_selection; }
    ViewState *view() const { return m_view; } // grid, loupe or comparison; zoom, panels
    StatusNotes *status() const { return m_status; }
    FolderSources *sources() const { return m_sources; }          // their folders, and how to write into the databases
    Grouping *grouping() const { return m_grouping; }             // what counts as a burst
    Loading *loading() const { return m_loading; }                // opening folders and collections
    FolderImport *folderImport() const { return m_folderImport; } // new folders for the catalog
    Reloading *reloading() const { return m_reloading; }          // reading what is open
    Rescan *rescan() const { return m_rescan; }                   // what others do to the files
    Analysis *analysis() const { return m_analysis; }
    PeopleCorrections *people() const { return m_people; }
    BurstMerges *burstMerges() const { return m_burstMerges; } // rows of a burst that are one person
    UndoHistory *undoHistory() const { return m_undoHistory; } // of everything that can be taken back
    DecisionChanges *decisionChanges() const { return m_decisionChanges; }
    Decisions *decisions() const { return m_decisions; }       // stars and flags
    Suggestions *suggestions() const { return m_suggestions; } // stars from the analysis
    Rotation *rotation() const { return m_rotation; }
    PhotoEdits *edits() const { return m_edits; }
    FileState *fileState() const { return m_fileState; }                // what the photo files say
    FileComparison *fileComparison() const { return m_fileComparison; } // decisions from the files
    FileWork *fileWork() const { return m_fileWork; }                   // long work on the files, one at a time
    FileOutput *fileOutput() const { return m_fileOutput; }             // decisions into the files
    FileTransfers *fileTransfers() const { return m_fileTransfers; }    // rejects aside, picks elsewhere
    BackgroundRating *backgroundRating() const { return m_backgroundRating; }
    Anchors *anchors() const { return m_anchors; }                      // photos rated before that look alike
    FaceIdentities *identities() const { return m_identities; }         // who is on the photos
    FaceZoom *faceZoom() const { return m_faceZoom; }                   // from photo to photo, from face to face
    GuidedReview *review() const { return m_review; }                   // questions about doubtful suggestions
    GroupQuestions *groupQuestions() const { return m_groupQuestions; } // those about bursts
    ConfidentRest *confidentRest() const { return m_confidentRest; }    // suggestions that nobody doubts
    TasteStatus *taste() const { return m_taste; }                      // what was learned of the user

private:
    void makeShown();
    void makeReading();
    void makeAnalysis();
    void makePeople();
    void makeDecisions();
    void makeEdits();
    void makeFileState();
    void makeFileWork();
    void makeTaste();
    void makeReview();
    void trimCaches() const;
    // Lets go of everything on a drive that is about to go.
    void volumeWillUnmount(const QString &mountPoint);
    void listen();
    void forgetReplaced(const QString &folder, const QStringList &names);

    LibraryServices m_services;
    // Workers reach the services through this alone: they may outlive the library, but not use anything of it then.
    const std::shared_ptr<Lending> m_lending;
    const std::unique_ptr<CatalogNeighbour> m_noCatalog;
    const std::unique_ptr<PeopleNeighbour> m_noPeople;

    // In this order: each gets what it needs of those above it.
    StatusNotes *m_status = nullptr;
    LockedFolders *m_lockedFolders = nullptr;
    PhotoStore *m_photos = nullptr;
    VisiblePhotos *m_visible = nullptr;
    Selection *m_selection = nullptr;
    ViewState *m_view = nullptr;
    FolderSources *m_sources = nullptr;
    Grouping *m_grouping = nullptr;
    Reloading *m_reloading = nullptr;
    Loading *m_loading = nullptr;
    Analysis *m_analysis = nullptr;
    Rescan *m_rescan = nullptr;
    FolderImport *m_folderImport = nullptr;
    BurstMerges *m_burstMerges = nullptr;
    PeopleCorrections *m_people = nullptr;
    UndoHistory *m_undoHistory = nullptr;
    DecisionChanges *m_decisionChanges = nullptr;
    Decisions *m_decisions = nullptr;
    Suggestions *m_suggestions = nullptr;
    Rotation *m_rotation = nullptr;
    PhotoEdits *m_edits = nullptr;
    FileState *m_fileState = nullptr;
    FileImport *m_fileImport = nullptr;
    FileComparison *m_fileComparison = nullptr;
    FileWork *m_fileWork = nullptr;
    FileOutput *m_fileOutput = nullptr;
    FileTransfers *m_fileTransfers = nullptr;
    BackgroundRating *m_backgroundRating = nullptr;
    Anchors *m_anchors = nullptr;
    FaceIdentities *m_identities = nullptr;
    FaceZoom *m_faceZoom = nullptr;
    GuidedReview *m_review = nullptr;
    GroupQuestions *m_groupQuestions = nullptr;
    ConfidentRest *m_confidentRest = nullptr;
    TasteStatus *m_taste = nullptr;
};
