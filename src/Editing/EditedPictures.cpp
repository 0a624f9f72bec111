#include "Editing/EditedPictures.h"

#include "Editing/PhotoEditor.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/System/FrameThreads.h"
#include "Platform/System/Threads.h"
#include "Rendering/Geometry/EditFrame.h"

EditedPictures::EditedPictures(Library *library, PhotoEditor *editor, ImagePipeline *pipeline, QObject *parent)
    : ShownEdits(parent), m_library(library), m_editor(editor), m_pipeline(pipeline),
      m_renderer(std::make_shared<EditRenderer>())
{
    connect(editor, &PhotoEditor::thumbnailChanged, this, [this](const QString &photoID) {
        if (photoID.isEmpty())
            takeAll();
        else if (const Photo *photo = m_library->photos()->photo(photoID))
            take(*photo);
    });
    connect(editor, &PhotoEditor::displayChanged, this, &EditedPictures::follow);
    // The files are read after their photos are on show, and some bring an edit along.
    connect(library->fileState(), &FileState::refreshed, this, &EditedPictures::takeAll);
    // Pictures go by the photos' paths.
    connect(library->photos(), &PhotoStore::renamed, this, &EditedPictures::takeAll, Qt::QueuedConnection);
    m_pipeline->setEditDrawing(this);
    m_library->faceZoom()->setVisible([this](const Photo &photo, const Face &face) {
        return QRectF(0, 0, 1, 1).contains(placing(photo).map(face.rect.center()));
    });
    takeAll();
}

EditedPictures::~EditedPictures()
{
    m_pipeline->setEditDrawing(nullptr);
    m_library->faceZoom()->setVisible({});
}

const Photo *EditedPictures::photoAt(const QString &path) const
{
    // Another folder can have a photo with the same name.
    const Photo *photo = m_library->photos()->photo(m_edited.value(path));
    return photo && photo->path == path ? photo : nullptr;
}

void EditedPictures::take(const Photo &photo)
{
    const std::optional<PhotoEdit> edit = m_editor->thumbnailEdit(photo);
    if (edit)
        m_edited.insert(photo.path, photo.id);
    else
        m_edited.remove(photo.path);
    m_pipeline->setEdit(edit, photo.path);
}

void EditedPictures::takeAll()
{
    ++m_pass;
    takeFrom(0);
}

// A folder of 50,000 photos bit by bit: the screen goes on meanwhile.
void EditedPictures::takeFrom(int position)
{
    constexpr int step = 2000;
    const PhotoList &photos = m_library->photos()->list();
    const int end = std::min(position + step, int(photos.size()));
    for (; position < end; ++position)
        take(photos[position]);
    if (position >= int(photos.size()))
        return;
    QMetaObject::invokeMethod(
        this,
        [this, position, pass = m_pass] {
            if (pass == m_pass)
                takeFrom(position);
        },
        Qt::QueuedConnection);
}

// The finished picture first: a view that has followed a drag then waits for the right one.
void EditedPictures::follow(const QString &photoID)
{
    const Photo *photo = m_library->photos()->photo(photoID);
    if (photo)
        take(*photo);
    if (photo || photoID.isEmpty())
        Q_EMIT changed(photo ? photo->path : QString());
}

ShownEdit EditedPictures::shown(const Photo &photo) const
{
    const std::optional<PhotoEdit> edit = m_editor->displayEdit(photo);
    if (!edit)
        return {.kind = m_editor->thumbnailEdit(photo) ? ShownEdit::Original : ShownEdit::Finished};
    const bool isCropped = m_editor->crop()->isActive();
    const bool isLive = photo.id == m_editor->edit()->photoID() &&
                        (isCropped || m_editor->edit()->isAdjusting() || m_editor->overlay());
    if (!isLive)
        return {};
    return {.kind = ShownEdit::Live,
            .edit = *edit,
            .masks = m_editor->availableMasks(photo, *edit),
            .mode = isCropped ? EditMode::Straightened : EditMode::Final,
            .overlay = m_editor->overlay()};
}

QTransform EditedPictures::placing(const Photo &photo) const
{
    const std::optional<PhotoEdit> edit = m_editor->displayEdit(photo);
    if (!edit || (!edit->crop && !edit->upright))
        return {};
    const QSize known = m_pipeline->cachedPixelSize(photo.path, {photo.rotation, true});
    const QSize size =
        known.isEmpty() ? QSize(3000, 2000) : known; // matters only where the picture was turned a little
    const bool isCropping = m_editor->crop()->isActive() && photo.id == m_editor->edit()->photoID();
    const Drawing::Warp warp = EditFrame::warp(*edit, isCropping ? EditMode::Straightened : EditMode::Final, size);
    return QTransform::fromScale(size.width(), size.height()) * (warp.frame * warp.upright).inverted() *
           QTransform::fromScale(1. / warp.size.width(), 1. / warp.size.height());
}

EditDrawing::Drawer EditedPictures::drawer(const QString &path, int turns, const PhotoEdit &edit, bool isThumbnail)
{
    const Photo *photo = photoAt(path);
    // What may be looked at next leaves the processors to the photo that somebody is working on.
    const bool isAside = isThumbnail || !photo || photo->id != m_editor->edit()->photoID();
    const EditMasks masks = photo ? m_editor->availableMasks(*photo, edit) : EditMasks();
    const bool isComplete = edit.maskedAreas().isEmpty() || (photo && photo->rotation == turns && masks.complete);
    const auto draw = [=, renderer = m_renderer](const QImage &image) {
        const EditJob job{.image = image, .edit = edit, .masks = masks};
        if (!isAside)
            return renderer->renderNow(job);
        const FrameThreads::Alone alone;
        return renderer->renderNow(job);
    };
    return {draw, isComplete};
}

Request EditedPictures::findAreas(const QString &path, Haste haste, std::function<void(bool)> answer)
{
    const Photo *photo = photoAt(path);
    if (!photo)
        return RequestScheduler<bool>::ready(false, std::move(answer));
    using Effort = MaskLoader::Effort;
    const auto before = m_editor->masks()->kept(CurrentEdit::keyOf(*photo));
    return m_editor->masks()->masksNow(*photo, haste == Haste::OnShow ? Effort::Urgent : Effort::Ahead,
                                       [before, answer = std::move(answer)](const std::optional<PhotoMasks> &masks) {
                                           // When another search fails too, drawing again would never end.
                                           answer(masks && (!before || (masks->complete && !before->complete)));
                                       });
}
