/*
 * Registers the classes of the catalog, the library and the engine with QML, while their own
 * headers stay free of it. The structs carry the macros that the type registration reads, and need
 * no instances. Singletons have a create(), which takes the object from the engine through
 * Bridge::find(); so Bridge::offer() has to come before a view first uses the name. The other
 * types are named but uncreatable, or anonymous, and views get their objects from elsewhere.
 */
#pragma once

#include "Catalog/Catalog.h"
#include "Catalog/Duplicates/DuplicatesModel.h"
#include "Catalog/People/PeopleIndex.h"
#include "Catalog/Topics/Topics.h"
#include "Engine/Analysis/AnalysisQueue.h"
#include "Engine/Analysis/EngineRunner.h"
#include "Files/FolderHistory.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Decisions/Rotation.h"
#include "Library/Decisions/Suggestions.h"
#include "Library/Decisions/TasteStatus.h"
#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/PhotoFiles/FileComparison.h"
#include "Library/PhotoFiles/FileOutput.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderImport.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GroupQuestions.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "Views/Bridge/Bridge.h"

// Every object below the views that QML can reach. The long-lived ones are singletons under their own names, the
// others are reached through them.

struct LibraryInQml {
    // Q_GADGET gives the struct a meta-object of its own, which the macros below write their
    // entries into.
    Q_GADGET
    QML_FOREIGN(Library)
    QML_NAMED_ELEMENT(Library)
    QML_SINGLETON
public:
    // QML calls this once for each engine, when the name is first used. The lookup goes by the
    // class name of the type given here, so an object offered as a subclass with its own Q_OBJECT
    // wouldn't be found.
    static Library *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<Library>(engine); }
};

struct CatalogInQml {
    Q_GADGET
    QML_FOREIGN(Catalog)
    QML_NAMED_ELEMENT(Catalog)
    QML_SINGLETON
public:
    // The engine doesn't delete the object when it ends, since Bridge::offer() left the ownership
    // with C++.
    static Catalog *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<Catalog>(engine); }
};

struct PeopleIndexInQml {
    Q_GADGET
    QML_FOREIGN(PeopleIndex)
    QML_NAMED_ELEMENT(PeopleIndex)
    QML_SINGLETON
public:
    static PeopleIndex *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<PeopleIndex>(engine); }
};

// No singleton, as there can be many of them: views read the members of one that they are handed.
struct CatalogPersonInQml {
    Q_GADGET QML_FOREIGN(CatalogPerson) QML_ANONYMOUS
};

// Only the name in QML is shorter. The object is still offered and found as DuplicatesModel.
struct DuplicatesInQml {
    Q_GADGET
    QML_FOREIGN(DuplicatesModel)
    QML_NAMED_ELEMENT(Duplicates)
    QML_SINGLETON
public:
    static DuplicatesModel *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<DuplicatesModel>(engine); }
};

struct TopicsInQml {
    Q_GADGET
    QML_FOREIGN(Topics)
    QML_NAMED_ELEMENT(Topics)
    QML_SINGLETON
public:
    static Topics *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<Topics>(engine); }
};

// Views say Engine for what is EngineRunner in C++; changing that name touches the views but not
// the lookup.
struct EngineInQml {
    Q_GADGET
    QML_FOREIGN(EngineRunner)
    QML_NAMED_ELEMENT(Engine)
    QML_SINGLETON
public:
    static EngineRunner *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<EngineRunner>(engine); }
};

// A further singleton takes the same four macros and a create(), and also a Bridge::offer() for
// each engine, without which create() returns null.
struct FolderHistoryInQml {
    Q_GADGET
    QML_FOREIGN(FolderHistory)
    QML_NAMED_ELEMENT(FolderHistory)
    QML_SINGLETON
public:
    static FolderHistory *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<FolderHistory>(engine); }
};

// Named so that views can declare properties of this type and reach its enums, though they can't
// make one.
struct ViewStateInQml {
    Q_GADGET
    QML_FOREIGN(ViewState)
    QML_NAMED_ELEMENT(ViewState)
    QML_UNCREATABLE("Library.view")
};

// Filter.Best and the other kinds.
namespace FilterInQml
{
// This namespace is just the carrier. The values come from the meta-object of Filter, so one added
// to a registered enum there needs no change here.
Q_NAMESPACE
QML_FOREIGN_NAMESPACE(Filter)
QML_NAMED_ELEMENT(Filter)
} // namespace FilterInQml

// Flag.Pick, Flag.Reject, Flag.None.
namespace FlagInQml
{
// FlagMark goes by another name in QML; C++ code keeps the longer one.
Q_NAMESPACE
QML_FOREIGN_NAMESPACE(FlagMark)
QML_NAMED_ELEMENT(Flag)
} // namespace FlagInQml

// Types without a name are still worth registering: the QML tools know the members of an object in
// a property only when its type is registered.
struct AnalysisInQml {
    Q_GADGET QML_FOREIGN(Analysis) QML_ANONYMOUS
};
struct AnalysisQueueInQml {
    Q_GADGET QML_FOREIGN(AnalysisQueue) QML_ANONYMOUS
};
struct FileComparisonInQml {
    Q_GADGET QML_FOREIGN(FileComparison) QML_ANONYMOUS
};
struct FileOutputInQml {
    Q_GADGET QML_FOREIGN(FileOutput) QML_ANONYMOUS
};
struct FileStateInQml {
    Q_GADGET QML_FOREIGN(FileState) QML_ANONYMOUS
};
struct FileTransfersInQml {
    Q_GADGET QML_FOREIGN(FileTransfers) QML_ANONYMOUS
};
struct FileWorkInQml {
    Q_GADGET QML_FOREIGN(FileWork) QML_ANONYMOUS
};
struct GroupingInQml {
    Q_GADGET QML_FOREIGN(Grouping) QML_ANONYMOUS
};
struct FolderImportInQml {
    Q_GADGET QML_FOREIGN(FolderImport) QML_ANONYMOUS
};
struct LoadingInQml {
    Q_GADGET QML_FOREIGN(Loading) QML_ANONYMOUS
};
// Unlike its neighbours it has a name, for views that need to write the type; the text says where
// its object is found.
struct PeopleCorrectionsInQml {
    Q_GADGET QML_FOREIGN(PeopleCorrections) QML_NAMED_ELEMENT(PeopleCorrections) QML_UNCREATABLE("Library.people")
};
struct PhotoInQml {
    Q_GADGET QML_FOREIGN(Photo) QML_ANONYMOUS
};
struct PhotoStoreInQml {
    Q_GADGET QML_FOREIGN(PhotoStore) QML_ANONYMOUS
};
struct ReloadingInQml {
    Q_GADGET QML_FOREIGN(Reloading) QML_ANONYMOUS
};
struct RescanInQml {
    Q_GADGET QML_FOREIGN(Rescan) QML_ANONYMOUS
};
struct SelectionInQml {
    Q_GADGET QML_FOREIGN(Selection) QML_ANONYMOUS
};
struct StatusNotesInQml {
    Q_GADGET QML_FOREIGN(StatusNotes) QML_ANONYMOUS
};
struct VisiblePhotosInQml {
    Q_GADGET QML_FOREIGN(VisiblePhotos) QML_ANONYMOUS
};
struct DecisionsInQml {
    Q_GADGET QML_FOREIGN(Decisions) QML_ANONYMOUS
};
struct RotationInQml {
    Q_GADGET QML_FOREIGN(Rotation) QML_ANONYMOUS
};
struct SuggestionsInQml {
    Q_GADGET QML_FOREIGN(Suggestions) QML_ANONYMOUS
};
struct UndoHistoryInQml {
    Q_GADGET QML_FOREIGN(UndoHistory) QML_ANONYMOUS
};
struct FaceZoomInQml {
    Q_GADGET QML_FOREIGN(FaceZoom) QML_ANONYMOUS
};
struct GuidedReviewInQml {
    Q_GADGET QML_FOREIGN(GuidedReview) QML_ANONYMOUS
};
struct GroupQuestionsInQml {
    Q_GADGET QML_FOREIGN(GroupQuestions) QML_ANONYMOUS
};
struct ConfidentRestInQml {
    Q_GADGET QML_FOREIGN(ConfidentRest) QML_ANONYMOUS
};
// Should views have to write one of these anonymous types, it needs a named element and an
// uncreatable text instead, as PeopleCorrections has.
struct TasteStatusInQml {
    Q_GADGET QML_FOREIGN(TasteStatus) QML_ANONYMOUS
};
