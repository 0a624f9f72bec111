/*
 * Builds the program's objects, wires them together and brings up its window. The constructor
 * makes the objects, connects their signals and offers them to the QML engine; open() then starts
 * reading a folder, creates the content while the graphics driver loads on another thread, and
 * puts the content into the window. Later calls bring that window forward or open another folder
 * in it. Objects hold plain pointers to one another, so the order of the members in the header
 * decides what may be used, both while they are made and while they are destroyed.
 */
#include "App/Program.h"

#include "App/AlbumParts.h"
#include "App/ClickProbe.h"
#include "App/DragProbe.h"
#include "App/HeadStart.h"
#include "App/MemoryTrim.h"
#include "App/QtSettings.h"
#include "App/Tools/NamedCollection.h"
#include "App/Translations.h"

#include "Albums/BookImages.h"
#include "Albums/FolderInfo.h"
#include "Albums/Print/BookPrinting.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogFaces.h"
#include "Catalog/CatalogPictures.h"
#include "Catalog/Duplicates/DuplicatesModel.h"
#include "Catalog/People/CataloguedPersons.h"
#include "Catalog/People/PeopleIndex.h"
#include "Catalog/RootMemory.h"
#include "Catalog/Topics/Topics.h"
#include "Editing/EditedPictures.h"
#include "Editing/PhotoEditor.h"
#include "Engine/Analysis/EngineRunner.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Engine/Scoring/NativeScorer.h"
#include "Engine/Taste/TasteInfo.h"
#include "Files/DatabaseWriter.h"
#include "Files/FolderHistory.h"
#include "Files/Metadata/MetadataWriter.h"
#include "Images/FaceCropper.h"
#include "Images/ImagePipeline.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Library.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileTransfers.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/StepTimer.h"
#include "Rendering/Masks/MaskLoader.h"
#include "Views/Bridge/Desktop.h"
#include "Views/Bridge/Settings.h"
#include "Views/Window/Prompts.h"

#include <QGuiApplication>
#include <QIcon>
#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickWindow>
#include <ViewPlugins.h>

// The views' module is linked in statically. Without this reference the linker may drop its
// plugin, and the engine wouldn't find the module.
Q_IMPORT_QML_PLUGIN(Quirn_WindowPlugin)

namespace
{
// Wraps the loader in the kind of function that the editor takes. It keeps a plain pointer, so the
// loader has to outlive whoever holds the function: m_masks is declared before m_editor.
MasksAtHand::Load masksFrom(MaskLoader *loader)
{
    return [loader](const QString &path, int turns, MaskLoader::Effort effort, MaskLoader::Answer answer) {
        return loader->load(path, turns, effort, std::move(answer));
    };
}

// As a window does right before it draws, when everybody waits for that.
void layOut(QQuickItem &item)
{
    // The item goes before its children, since polishing may create some; childItems() is asked
    // only afterwards and so includes them.
    item.ensurePolished();
    for (QQuickItem *child : item.childItems())
        layOut(*child);
}

// Only developers meet this: a mistake in a view's file.
bool isWrong(const QQmlComponent &view)
{
    for (const QQmlError &error : view.errors())
        qWarning().noquote() << error.toString();
    return view.isError();
}

// As everywhere, a photo without a stored edit has the one that its file holds.
EditSource editsFrom(FolderInfo *info, const MetadataWriter *files)
{
    // The file is read only when nothing is stored, so a stored edit spares that work and wins.
    // With neither, the empty stored value is returned.
    const auto edit = [info, files](const AlbumPhoto &photo) {
        const auto stored = info->edit(photo);
        const auto file = stored ? std::nullopt : files->read(photo.path, true);
        return file ? file->editAfter(photo.rotation) : stored;
    };
    // These functions keep only the pointer. The book's images and its printing each get such a
    // set for the same FolderInfo, so renew and release from one reach what the other uses as
    // well.
    return {.renew = [info] { info->reset(); },
            .edit = edit,
            .isReadable = [info](const AlbumPhoto &photo) { return info->isReadable(photo); },
            .whole = [info](const AlbumPhoto &photo, const PhotoEdit &edit) { return info->whole(photo, edit); },
            .masks = [info](const AlbumPhoto &photo, const PhotoEdit &edit) { return info->masks(photo, edit); },
            .release = [info] { info->release(); }};
}
} // namespace

// Members are made in the order of the header, whatever the order here. persons() is called
// already while m_analysis is made, which works because it needs nothing but m_catalog. The
// rescore function calls it anew each time, so it sees the persons of that moment. The engine
// comes after all that it is offered, and therefore goes before them at the end.
Program::Program(const QStringList &arguments, std::unique_ptr<HeadStart> start)
    : m_arguments(arguments), m_start(std::move(start)), m_store(Directories::settingsFile()),
      m_databases(std::make_unique<DatabaseWriter>()), m_history(std::make_unique<FolderHistory>(m_store)),
      m_catalog(std::make_unique<Catalog>()),
      m_roots(std::make_unique<RootMemory>(m_catalog.get(), &m_store, m_history.get())),
      m_catalogFaces(std::make_unique<CatalogFaces>(m_catalog->directory(), &MountTable::now, m_catalog->pictures())),
      m_duplicates(std::make_unique<DuplicatesModel>(DuplicateFinder::Place{m_catalog->directory(), &MountTable::now})),
      m_pictures(std::make_unique<ImagePipeline>(Directories::cache(), m_catalog->pictures())),
      m_faces(std::make_unique<FaceCropper>(m_pictures.get())), m_metadata(std::make_unique<MetadataWriter>()),
      m_memoryTrim(std::make_unique<MemoryTrim>(m_pictures.get(), m_faces.get(), m_catalog->pictures())),
      m_vision(std::make_unique<Vision>()), m_measurer(std::make_unique<VisionMeasurer>(*m_vision)),
      m_analysis(
          std::make_unique<EngineRunner>(AnalysisParts{*m_databases, *m_measurer, persons(), TasteInfo::directory()})),
      m_people(std::make_unique<PeopleIndex>(m_catalog.get(), *m_vision, m_analysis->gate())),
      m_topics(std::make_unique<Topics>(m_catalog.get(), *m_vision, m_analysis->gate())),
      m_settings(std::make_unique<Settings>(&m_store, m_appSettings)), m_desktop(std::make_unique<Desktop>(nullptr)),
      m_prompts(std::make_unique<Prompts>(nullptr)),
      m_library(std::make_unique<Library>(LibraryServices{
          .settings = &m_store,
          .databases = m_databases.get(),
          .history = m_history.get(),
          .pipeline = m_pictures.get(),
          .faces = m_faces.get(),
          .metadata = m_metadata.get(),
          .engine = m_analysis.get(),
          .prompts = m_prompts.get(),
          .catalog = m_catalog.get(),
          .people = m_people.get(),
          // On a worker.
          .rescore =
              [this](const QString &folder, const GroupingParams &grouping) {
                  (void)NativeScorer(persons(), TasteInfo::directory()).scoreFolder(folder, *m_databases, grouping);
              },
      })),
      m_masks(std::make_unique<MaskLoader>(MaskLoader::photoMasks(*m_vision, Directories::cache()))),
      m_editor(std::make_unique<PhotoEditor>(m_library.get(), masksFrom(m_masks.get()))),
      m_editedPictures(std::make_unique<EditedPictures>(m_library.get(), m_editor.get(), m_pictures.get())),
      m_folderInfo(std::make_unique<FolderInfo>(MaskLoader::photoMasks(*m_vision, Directories::cache()))),
      m_bookImages(std::make_unique<BookImages>(m_library.get(), editsFrom(m_folderInfo.get(), m_metadata.get()),
                                                Directories::cache())),
      m_bookPrinting(std::make_unique<BookPrinting>(editsFrom(m_folderInfo.get(), m_metadata.get()), m_prompts.get())),
      m_albums(std::make_unique<AlbumParts>(m_catalog.get(), m_library.get(),
                                            AlbumAutoEdit(m_databases.get(), m_metadata.get(), m_folderInfo.get()))),
      m_dragProbe(StepTimer::isEnabled()
                      ? std::make_unique<DragProbe>(m_library.get(), m_editor.get(), m_editedPictures.get(), &m_store)
                      : nullptr),
      m_clickProbe(m_dragProbe ? std::make_unique<ClickProbe>(m_library.get(), m_catalog.get(), m_dragProbe.get(),
                                                              &m_store, [this] { return collections(); })
                               : nullptr),
      m_engine(m_start->takeEngine())
{
    // Editing can be on although its setting is off: with photoEditing() false and a book open,
    // the edits are enabled, and closing the book disables them again. Topics need both of their
    // settings.
    const auto followSetting = [this] {
        // A book is printed with the edits of its photos, so its pages show them too.
        m_library->edits()->setEnabled(m_settings->photoEditing() || m_library->view()->bookAlbum());
        m_people->setEnabled(m_settings->peopleEnabled());
        m_topics->setEnabled(m_settings->libraryBrowsing() && m_settings->topicsEnabled());
    };
    // Program is no QObject, so the library serves as the context, and these connections end with
    // it. The settings, people and topics that the function uses are declared above the library
    // and outlive it.
    QObject::connect(m_settings.get(), &Settings::changed, m_library.get(), followSetting);
    QObject::connect(m_library->view(), &ViewState::bookAlbumChanged, m_library.get(), followSetting);
    // Applies the settings as they are at the start, for which no signal comes. The connection
    // below is made afterwards, so this first call can't cancel masks.
    followSetting();
    QObject::connect(m_library->edits(), &PhotoEdits::enabledChanged, m_library.get(), [this] {
        if (!m_library->edits()->isEnabled())
            m_masks->cancelAll();
    });
    QObject::connect(m_library->fileTransfers(), &FileTransfers::copied, m_desktop.get(), &Desktop::showInFileManager);
    QObject::connect(m_bookPrinting.get(), &BookPrinting::written, m_desktop.get(), &Desktop::showInFileManager);
    // Network drives don't tell of what other computers do.
    QObject::connect(qGuiApp, &QGuiApplication::applicationStateChanged, m_library.get(),
                     [this](Qt::ApplicationState state) {
                         if (state == Qt::ApplicationActive && m_library->loading()->isOpen())
                             m_library->rescan()->folderChanged();
                     });
    // Comes before open() creates the views, whose texts are looked up when they are created.
    installTranslations(m_appSettings.launchLanguage(), m_engine.get());
    Bridge::offer(m_engine.get(), m_settings.get());
    Bridge::offer(m_engine.get(), m_desktop.get());
    Bridge::offer(m_engine.get(), m_prompts.get());
    Bridge::offer(m_engine.get(), m_pictures.get());
    Bridge::offer(m_engine.get(), m_analysis.get());
    Bridge::offer(m_engine.get(), m_history.get());
    Bridge::offer(m_engine.get(), m_catalog.get());
    // The type decides how an object is offered: this one goes as FaceImages, and the edited
    // pictures below go as ShownEdits, not as their own classes.
    Bridge::offer(m_engine.get(), static_cast<FaceImages *>(m_catalogFaces.get()));
    Bridge::offer(m_engine.get(), m_people.get());
    Bridge::offer(m_engine.get(), m_duplicates.get());
    Bridge::offer(m_engine.get(), m_topics.get());
    Bridge::offer(m_engine.get(), m_library.get());
    connectCatalog();
    Bridge::offer(m_engine.get(), m_editor.get());
    Bridge::offer<ShownEdits>(m_engine.get(), m_editedPictures.get());
    Bridge::offer(m_engine.get(), m_bookImages.get());
    QObject::connect(m_catalog.get(), &Catalog::albumEditsChanged, m_bookImages.get(), &BookImages::refresh);
    Bridge::offer(m_engine.get(), m_bookPrinting.get());
    m_albums->offerTo(m_engine.get());
    // Queued, so that the QML code which asks to quit returns first, rather than having the
    // application quit underneath it.
    QObject::connect(m_engine.get(), &QQmlEngine::quit, qGuiApp, &QCoreApplication::quit, Qt::QueuedConnection);
}

Program::~Program() = default;

// The destructor doesn't call this. Whoever ends the program has to, while the library still
// exists.
void Program::finish()
{
    m_library->decisionChanges()->finish();
    m_library->edits()->finish();
}

// Collected afresh at each call. The click probe therefore gets a function instead of a result,
// and sees what the catalogue has found by then.
NamedCollection Program::collections() const
{
    QStringList topics;
    for (const CatalogTopic &topic : m_topics->list())
        topics.append(topic.id);
    return {m_albums->albums(), m_people->people(), topics, m_catalog->dates()};
}

void Program::connectCatalog()
{
    // Only becoming active counts; the changes to inactive or hidden pass here without effect.
    QObject::connect(qGuiApp, &QGuiApplication::applicationStateChanged, m_catalog.get(),
                     [this](Qt::ApplicationState state) {
                         if (state == Qt::ApplicationActive)
                             m_catalog->rescanUnwatched();
                     });
    // Pictures go by the photos' paths. Duplicates are shown from all folders, and the library looks after its own.
    QObject::connect(m_catalog.get(), &Catalog::filesChanged, m_pictures.get(), &ImagePipeline::recheck);
    // Nobody tells when a folder above the open one is renamed.
    QObject::connect(m_catalog.get(), &Catalog::accessChanged, m_library.get(),
                     [this] { m_library->rescan()->folderChanged(); });
    QObject::connect(m_catalog.get(), &Catalog::mended, m_library.get(),
                     [this] { m_library->status()->flash(CatalogNote{CatalogNote::Mending}.text()); });
    Loading *loading = m_library->loading();
    QObject::connect(m_people.get(), &PeopleIndex::peopleChanged, m_library->people(),
                     &PeopleCorrections::peopleChanged);
    // Connected after the corrections, so these hear of new people before their faces are fetched.
    QObject::connect(m_people.get(), &PeopleIndex::peopleChanged, m_catalogFaces.get(),
                     [this] { m_catalogFaces->prefetch(m_people->people()); });
    QObject::connect(m_people.get(), &PeopleIndex::facesChanged, m_catalogFaces.get(), &CatalogFaces::renew);
    QObject::connect(m_people.get(), &PeopleIndex::facesSeen, m_catalogFaces.get(), &CatalogFaces::lookAgain);
    // The folder is read when the signal comes, not now. As this is connected in the constructor,
    // the catalogue also follows the first folder that open() opens.
    QObject::connect(loading, &Loading::openChanged, m_catalog.get(),
                     [this, loading] { m_catalog->show(loading->folder()); });
}

BurstPersonEvidence Program::persons() const
{
    return cataloguedPersons(m_catalog->directory(), &MountTable::now);
}

bool Program::open()
{
    m_desktop->settle();
    openFirstFolder(); // its photos are read while the window is made
    // Follows openFirstFolder() because that may begin threads, which loading the driver would
    // hold up.
    m_start->loadGraphics();
    // This is the engine that HeadStart had read the same files, so what it has compiled by now is
    // reused.
    QQmlComponent content(m_engine.get(), HeadStart::view("Content.qml"));
    if (isWrong(content))
        return false;
    // A window can't be made before the graphics driver is loaded. What it shows can, and takes longer.
    m_content.reset(content.create());
    // Done here, the layout uses the time until the driver is ready; left to the first frame, it
    // would delay that.
    if (auto *item = qobject_cast<QQuickItem *>(m_content.get()))
        layOut(*item);
    QQmlComponent main(m_engine.get(), HeadStart::view("Main.qml"));
    if (isWrong(main))
        return false;
    // Blocks until the worker has answered. The future behind it gives its value once, so this may
    // be asked only once for each loadGraphics().
    if (!m_start->hasGraphics()) {
        // It works without one, but what has been made may have settled how to draw.
        QtSettings::forget(); // the next start chooses its own
        // A process started from here inherits the variable. Its loadGraphics() then skips the
        // driver and answers true, so it doesn't end up in this branch again.
        qputenv("QT_QUICK_BACKEND", "software");
        (void)m_settings->restart();
        return false;
    }
    // The window gets a plain pointer, and m_content remains the owner. m_view is declared after
    // it, so the window goes first.
    m_view.reset(main.createWithInitialProperties({{QStringLiteral("content"), QVariant::fromValue(m_content.get())}}));
    auto *shown = qobject_cast<QQuickWindow *>(window());
    if (shown) {
        // Without it, all that is to be made bit by bit is made at once.
        m_engine->setIncubationController(shown->incubationController());
        const auto once = Qt::SingleShotConnection;
        // frameSwapped can come from the thread that draws. A direct call takes the time right
        // there, without waiting for the main thread. The signal comes with each frame, and single
        // shot keeps the first.
        QObject::connect(
            shown, &QQuickWindow::frameSwapped, shown, [] { StepTimer::done(QStringLiteral("window shown")); },
            Qt::ConnectionType(Qt::DirectConnection | once));
        // Queued, this runs on the window's own thread, where its properties and the icon may be
        // set. The icon is read only now and so doesn't hold up the first frame.
        QObject::connect(
            shown, &QQuickWindow::frameSwapped, shown,
            [shown] {
                shown->setProperty("drawn", true);
                QtSettings::forget();
                QGuiApplication::setWindowIcon(QIcon(QStringLiteral(":/qml/Quirn/Window/quirn.svg")));
            },
            Qt::ConnectionType(Qt::QueuedConnection | once));
    }
    return shown;
}

// Null before open() has made the window, and when the root object isn't one.
QWindow *Program::window() const
{
    return qobject_cast<QWindow *>(m_view.get());
}

void Program::comeForward(const QString &folder)
{
    if (!folder.isEmpty())
        m_library->loading()->openNamed(folder);
    QWindow *shown = window();
    if (!shown)
        return;
    // Clears only the minimized bit: a window that is both minimized and maximized comes back
    // maximized.
    shown->setWindowStates(shown->windowStates() & ~Qt::WindowMinimized);
    shown->setVisible(true); // show() would take back a maximized window
    shown->raise();
    shown->requestActivate();
}

// Skips the program's own name, empty arguments and whatever begins with a dash, and takes the
// first of the rest: from "-v photos other" it is photos. Nothing is checked on disk here.
QString Program::folderOf(const QStringList &arguments)
{
    for (const QString &argument : arguments.mid(1)) {
        if (!argument.isEmpty() && !argument.startsWith(QLatin1Char('-'))) // a script's variable may be unset
            return FileNames::standardized(argument);
    }
    return {};
}

// A folder on the command line goes before the one from last time.
void Program::openFirstFolder()
{
    if (const QString folder = folderOf(m_arguments); !folder.isEmpty())
        m_library->loading()->openNamed(folder);
    else
        m_library->loading()->reopenLastFolder();
}
