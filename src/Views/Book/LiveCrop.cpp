/*
 * Draws the selected photo's running edit over its finished picture on the page. follow() decides
 * whether the edit belongs to this photo and places the live picture so that the page's crop falls
 * on the item. When the edit is over, end() takes the live picture away, but not before the
 * CroppedPhoto below has settled.
 */
#include "Views/Book/LiveCrop.h"

#include "Library/Shown/Selection.h"
#include "Views/Bridge/Bridge.h"

LiveCrop::LiveCrop(QQuickItem *parent) : QQuickItem(parent), m_live(new LivePhoto(this))
{
    // The live picture is the whole photo and mostly larger than the item; what sticks out must
    // not cover the page.
    setClip(true);
    connect(m_live, &LivePhoto::drawn, this, &LiveCrop::end);
}

void LiveCrop::setFinished(CroppedPhoto *finished)
{
    if (finished == m_finished)
        return;
    if (m_finished)
        m_finished->disconnect(this);
    m_finished = finished;
    if (m_finished) {
        connect(m_finished, &CroppedPhoto::photoChanged, this, &LiveCrop::follow);
        connect(m_finished, &CroppedPhoto::settled, this, &LiveCrop::end);
    }
    follow();
    Q_EMIT changed();
}

void LiveCrop::componentComplete()
{
    QQuickItem::componentComplete();
    const QQmlEngine *engine = qmlEngine(this);
    m_library = engine ? Bridge::find<Library>(engine) : nullptr;
    m_edits = engine ? Bridge::find<ShownEdits>(engine) : nullptr;
    if (!m_edits)
        return;
    m_live->connectTo(Bridge::find<ImagePipeline>(engine), m_edits);
    connect(m_edits, &ShownEdits::changed, this, &LiveCrop::follow);
    follow();
}

void LiveCrop::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        follow();
}

void LiveCrop::follow()
{
    const Photo *photo = m_library ? m_library->selection()->selected() : nullptr;
    const bool isThis = photo && m_finished && photo->path == m_finished->photo().path;
    const ShownEdit shown = isThis && m_edits ? m_edits->shown(*photo) : ShownEdit();
    // The frame of a crop belongs to the whole photo, which is shown elsewhere then.
    m_isLive = shown.kind == ShownEdit::Live && shown.mode == EditMode::Final;
    if (!m_isLive)
        return end();
    // For a part from 0.25 to 0.75 across an item 200 wide, the live picture is 400 wide and lies
    // at -100. The rectangle passed to show() is then the item in the live picture's own
    // coordinates, from 100 to 300.
    const QRectF part = m_finished->part();
    m_live->setSize({width() / part.width(), height() / part.height()});
    m_live->setPosition({-part.x() * m_live->width(), -part.y() * m_live->height()});
    m_live->show(*photo, shown, boundingRect().translated(-m_live->position()), false);
}

// The last change stays until the finished picture has it too.
void LiveCrop::end()
{
    if (!m_isLive && (!m_finished || m_finished->isSettled()))
        m_live->clear();
}
