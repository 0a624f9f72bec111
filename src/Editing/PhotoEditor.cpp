#include "Editing/PhotoEditor.h"

#include "Edits/LocalAreas.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Rendering/Geometry/EditFrame.h"

PhotoEditor::PhotoEditor(Library *library, MasksAtHand::Load loadMasks, QObject *parent)
    : QObject(parent), m_library(library), m_masks(new MasksAtHand(std::move(loadMasks), this)),
      m_edit(new CurrentEdit(library, this)), m_tone(new ToneEditing(m_edit)), m_areas(new AreaEditing(m_edit)),
      m_faces(new FaceEditing(m_edit, m_areas)), m_crop(new CropEditing(m_edit, library->services().pipeline)),
      m_looks(new LookEditing(m_edit)), m_probe(new PhotoProbe(library->services().pipeline, m_masks, this)),
      m_autoEdit(new AutoEdit(library, m_edit, m_probe, m_masks)),
      m_suggestions(new EditSuggestions(m_edit, m_probe, library->services().pipeline, m_crop, m_looks)),
      m_clipboard(new EditClipboard(library, m_edit))
{
    listen();
}

void PhotoEditor::listen()
{
    const PhotoEdits *edits = m_library->edits();
    const auto all = [this] { Q_EMIT displayChanged({}); };
    connect(edits, &PhotoEdits::enabledChanged, this, &PhotoEditor::close);
    connect(edits, &PhotoEdits::changed, this, &PhotoEditor::displayChanged);
    connect(edits, &PhotoEdits::settled, this, &PhotoEditor::thumbnailChanged);
    connect(edits, &PhotoEdits::replaced, this, [this] {
        Q_EMIT displayChanged({});
        Q_EMIT thumbnailChanged({});
    });
    connect(m_masks, &MasksAtHand::changed, this, [this](const QString &photoID) {
        Q_EMIT displayChanged(photoID);
        Q_EMIT thumbnailChanged(photoID);
        if (photoID != m_edit->photoID())
            return;
        ++m_areaRevision;
        Q_EMIT areasChanged();
        // Found better, the face that is retouched may be none.
        if (m_faces->hasFace() && knowsAreas() && selectedFace() < 0)
            m_faces->select({}, m_faces->part(), false);
    });
    connect(this, &PhotoEditor::shownChanged, this, all);
    connect(m_crop, &CropEditing::activeChanged, this, all);
    connect(m_areas, &AreaEditing::overlayChanged, this, all);
    connect(m_faces, &FaceEditing::targetChanged, this, all);
    connect(m_edit, &CurrentEdit::photoChanged, this, &PhotoEditor::findAreas);
    connect(m_edit, &CurrentEdit::changed, this, &PhotoEditor::listAreas);
    connect(this, &PhotoEditor::areasChanged, this, &PhotoEditor::listAreas);
    connect(m_edit, &CurrentEdit::photoChanged, this, &PhotoEditor::followPhoto);
    connect(m_library->view(), &ViewState::screenChanged, this, &PhotoEditor::followScreen);
    // Who changes something wants to see it. What was asked for on a photo that was left may come any time.
    connect(edits, &PhotoEdits::edited, this, [this](const QStringList &photoIDs) {
        if (photoIDs.contains(m_edit->photoID()) || m_library->view()->compare())
            setShowOriginal(false);
    });
    connect(m_library->loading(), &Loading::opening, m_crop, [this] { m_crop->setActive(false); });
    if (const ImagePipeline *pipeline = m_library->services().pipeline)
        connect(pipeline, &ImagePipeline::invalidated, this, &PhotoEditor::forget);
}

// The original was asked for on one photo. Side by side they are compared with it.
void PhotoEditor::followPhoto()
{
    const QString before = std::exchange(m_photoID, m_edit->photoID());
    if (before != m_photoID && !m_library->view()->compare())
        setShowOriginal(false);
}

// The tools lie on the photo that is shown large: they close with it, also when another screen comes over it. That one
// may have tools of its own, and isn't disturbed when the photos below it change.
void PhotoEditor::followScreen()
{
    const ViewState::Screen screen = m_library->view()->screen();
    if (std::exchange(m_screen, screen) == screen || screen == ViewState::Screen::Photo)
        return;
    m_crop->setActive(false);
    m_areas->setSelected(-1);
    m_areas->setPointed(-1);
    if (screen > ViewState::Screen::Compare)
        setShowOriginal(false);
}

void PhotoEditor::close()
{
    m_crop->setActive(false);
    m_areas->setOverlay(-1);
    m_areas->setPointed(-1);
    m_areas->setSelected(-1);
    setShowOriginal(false);
    setOriginalHeld(false);
    m_masks->clear();
    m_suggestions->clear();
    findAreas();
    Q_EMIT enabledChanged();
}

bool PhotoEditor::isEnabled() const
{
    return m_library->edits()->isEnabled();
}

void PhotoEditor::setShowOriginal(bool show)
{
    if (show == m_showOriginal)
        return;
    m_showOriginal = show;
    Q_EMIT shownChanged();
}

void PhotoEditor::setOriginalHeld(bool held)
{
    if (held)
        setShowOriginal(false);
    if (held == m_originalHeld)
        return;
    m_originalHeld = held;
    Q_EMIT shownChanged();
}

void PhotoEditor::setPanelShown(bool shown)
{
    if (shown == m_panelShown)
        return;
    m_panelShown = shown;
    m_suggestions->setActive(shown);
    if (!shown) {
        m_areas->setOverlay(-1);
        m_areas->setPointed(-1);
        m_areas->setSelected(-1);
    }
    findAreas();
    Q_EMIT panelShownChanged();
}

bool PhotoEditor::stepOut()
{
    if (m_crop->isActive())
        m_crop->setActive(false);
    else if (m_areas->selected() >= 0)
        m_areas->setSelected(-1);
    else
        return false;
    return true;
}

// The panel offers the areas that are there. What is known of them shows at once; the photo is searched for the rest
// when somebody stays with it.
void PhotoEditor::findAreas()
{
    m_areaRequest.cancel();
    m_areaSearch.cancel();
    m_masks->setCurrent(m_edit->key());
    const Photo *photo = m_edit->photo();
    if (photo && m_panelShown) {
        using Effort = MaskLoader::Effort;
        m_areaRequest = m_masks->masksNow(*photo, Effort::LookUp, [](const auto &) {});
        m_areaSearch.after(CurrentEdit::Glance, [this, photo = *photo] {
            m_areaRequest = m_masks->masksNow(photo, Effort::Urgent, [](const auto &) {});
        });
    }
    ++m_areaRevision;
    Q_EMIT areasChanged();
}

// Its file has changed: the photo may show something else now, or lie otherwise.
void PhotoEditor::forget(const QString &path)
{
    m_masks->forget(path);
    m_suggestions->forget(path);
    m_autoEdit->forget(path);
    if (m_edit->photo() && m_edit->photo()->path == path)
        findAreas();
}

void PhotoEditor::listAreas()
{
    const PhotoEdit &edit = m_edit->edit();
    const auto masks = m_masks->kept(m_edit->key());
    QList<int> areas;
    for (const LocalArea area : LocalAreas::all()) {
        const bool isRetouched = area == LocalArea::Faces && edit.hasFaceAdjustments();
        if ((masks && masks->offers(area)) || edit.areas.contains(area) || isRetouched)
            areas << int(area);
    }
    if (areas == m_shownAreas)
        return;
    m_shownAreas = areas;
    Q_EMIT shownAreasChanged();
}

bool PhotoEditor::isFindingAreas() const
{
    return m_masks->isFinding(m_edit->key()) || (m_areaSearch.isWaiting() && !knowsAreas());
}

bool PhotoEditor::knowsAreas() const
{
    return m_masks->kept(m_edit->key()).has_value();
}

bool PhotoEditor::offers(LocalArea area) const
{
    const auto masks = m_masks->kept(m_edit->key());
    return masks && masks->offers(area);
}

int PhotoEditor::areaAt(const QPointF &point, const QRectF &frame) const
{
    const Photo *photo = m_edit->photo();
    if (!photo || !frame.contains(point))
        return -1;
    // Back through what is shown of it: cropped, turned and set upright.
    const QSizeF known = m_crop->photoSize();
    const QSizeF size = known.isEmpty() ? QSizeF(3000, 2000) : known;
    const Drawing::Warp warp =
        EditFrame::warp(displayEdit(*photo).value_or(PhotoEdit()), EditMode::Final, size.toSize());
    const QPointF way = point - frame.topLeft();
    const QPointF pixel =
        (warp.frame * warp.upright)
            .map(QPointF(way.x() / frame.width() * warp.size.width(), way.y() / frame.height() * warp.size.height()));
    const QPointF place(pixel.x() / size.width(), pixel.y() / size.height());
    const auto area = m_masks->areaAt(*photo, place);
    return area ? int(*area) : -1;
}

QList<QRectF> PhotoEditor::faceRects() const
{
    QList<QRectF> rects;
    const auto masks = m_masks->kept(m_edit->key());
    for (const FaceRegionMasks &face : masks ? masks->faceRegions : QList<FaceRegionMasks>())
        rects << face.rect;
    return rects;
}

std::optional<PhotoEdit> PhotoEditor::displayEdit(const Photo &photo) const
{
    if (!isEnabled() || m_originalHeld)
        return {};
    // The crop tool and a highlighted area are drawn with the edit, whatever else is asked for. An area that is only
    // pointed at isn't worth that.
    const bool isSelected = m_library->selection()->selectedID() == photo.id;
    const bool isTool = isSelected && (m_crop->isActive() || m_areas->overlay() >= 0);
    if (m_showOriginal && !isTool)
        return {};
    const auto edit = m_library->edits()->edit(photo);
    if (isTool || (isSelected && m_areas->pointed() >= 0))
        return edit.value_or(PhotoEdit());
    // Dragged back to nothing, it is still drawn by the same means.
    const bool isAdjusted = m_library->edits()->adjustingID() == photo.id;
    return edit && (isAdjusted || !edit->isNeutral()) ? edit : std::nullopt;
}

std::optional<PhotoEdit> PhotoEditor::thumbnailEdit(const Photo &photo) const
{
    const auto edit = m_library->edits()->settledEdit(photo);
    return edit && !edit->isNeutral() ? edit : std::nullopt;
}

std::optional<LocalArea> PhotoEditor::overlay() const
{
    const int area = m_areas->pointed() >= 0 ? m_areas->pointed() : m_areas->overlay();
    return area < 0 ? std::nullopt : std::optional(LocalArea(area));
}

EditMasks PhotoEditor::availableMasks(const Photo &photo, const PhotoEdit &edit) const
{
    const bool isSelected = photo.id == m_edit->photoID();
    return m_masks->availableMasks(photo, edit, isSelected ? overlay() : std::nullopt,
                                   isSelected ? m_faces->target() : FaceTarget());
}
