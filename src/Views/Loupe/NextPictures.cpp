/*
 * Keeps the image pipeline supplied with the paths of the photos to prepare. Changes of the
 * selection, the zoom, an adjustment or the crop lead to the same step, which reads the whole list
 * afresh and replaces what was asked for. During an adjustment or a crop that list is empty.
 */
#include "Views/Loupe/NextPictures.h"

#include "Editing/PhotoEditor.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Views/Bridge/Bridge.h"

NextPictures::~NextPictures()
{
    // An empty list withdraws what this object had asked for.
    prepare({});
}

void NextPictures::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    // The connections are to these two parts and not to the library, so each has to be cut by
    // itself.
    if (m_library)
        for (const QObject *part :
             {static_cast<QObject *>(m_library->selection()), static_cast<QObject *>(m_library->view())})
            part->disconnect(this);
    m_library = library;
    if (library) {
        connect(library->selection(), &Selection::selectedChanged, this, &NextPictures::follow);
        connect(library->selection(), &Selection::indexChanged, this, &NextPictures::follow);
        connect(library->view(), &ViewState::loupeZoomedChanged, this, &NextPictures::follow);
        // Comes before the first follow, which needs the editor to know whether to pause.
        listen();
        follow();
    }
    Q_EMIT libraryChanged();
}

void NextPictures::listen()
{
    const QQmlEngine *engine = qmlEngine(this);
    auto *editor = engine ? Bridge::find<PhotoEditor>(engine) : nullptr;
    // The editor outlasts a change of library; connecting to it again would run follow twice for
    // each signal.
    if (!editor || editor == m_editor)
        return;
    m_editor = editor;
    connect(editor->edit(), &CurrentEdit::adjustingChanged, this, &NextPictures::follow);
    connect(editor->crop(), &CropEditing::activeChanged, this, &NextPictures::follow);
}

// The processors belong to the photo that follows a hand.
bool NextPictures::isPaused() const
{
    return m_editor && (m_editor->edit()->isAdjusting() || m_editor->crop()->isActive());
}

void NextPictures::follow()
{
    // Nothing is announced as expected here. The end of the adjustment or crop signals again, and
    // the list is then rebuilt.
    if (isPaused())
        return prepare({});
    QStringList paths;
    for (const Photo &photo : m_library->selection()->preloadPhotos())
        paths.append(photo.path);
    prepare(paths);
    Q_EMIT expected(paths);
}

void NextPictures::prepare(const QStringList &paths)
{
    const QQmlEngine *engine = qmlEngine(this);
    auto *pipeline = engine ? Bridge::find<ImagePipeline>(engine) : nullptr;
    if (!pipeline)
        return;
    pipeline->prefetchScreenImages(paths);
    // Who compares details goes on at 100 %.
    pipeline->prefetchPreviews(m_library && m_library->view()->loupeZoomed() ? paths : QStringList());
}
