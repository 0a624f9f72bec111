#include "Views/Editing/LookPicture.h"

#include "Editing/PhotoEditor.h"
#include "Images/ImagePipeline.h"
#include "Rendering/EditRenderer.h"
#include "Rendering/ShownEdits.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Shared/PictureNode.h"

#include <QQuickWindow>
#include <algorithm>

namespace
{
constexpr auto Rest = std::chrono::milliseconds(250); // the photo itself comes first
} // namespace

LookPicture::LookPicture(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &LookPicture::changed, this, &LookPicture::drawSoon);
}

void LookPicture::setEditor(PhotoEditor *editor)
{
    if (editor == m_editor)
        return;
    m_editor = editor;
    connect(editor->edit(), &CurrentEdit::changed, this, &LookPicture::drawSoon);
    connect(editor->edit(), &CurrentEdit::photoChanged, this, &LookPicture::drawSoon);
    connect(editor, &PhotoEditor::areasChanged, this, &LookPicture::drawSoon);
    Q_EMIT changed();
}

void LookPicture::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue)
        drawSoon();
}

void LookPicture::drawSoon()
{
    m_rest.after(Rest, [this] {
        const Photo *photo = m_editor && isVisible() ? m_editor->edit()->photo() : nullptr;
        auto *pipeline = Bridge::find<ImagePipeline>(qmlEngine(this));
        if (photo && pipeline)
            m_thumbnail =
                pipeline->thumbnail(photo->path, [this](const QImage &image) { draw(image); }, {photo->rotation, true});
    });
}

void LookPicture::draw(const QImage &photo)
{
    const Photo *selected = m_editor ? m_editor->edit()->photo() : nullptr;
    auto *edits = Bridge::find<ShownEdits>(qmlEngine(this));
    if (photo.isNull() || !selected || !edits || !window())
        return;
    PhotoEdit edit = m_editor->edit()->edit();
    apply(edit);
    // No larger than the button needs: all of them together have fewer pixels than one preview.
    const QSizeF kept = edit.crop ? edit.crop->rect.size() : QSizeF(1, 1);
    const double shorter = std::min(kept.width() * photo.width(), kept.height() * photo.height());
    const double scale = std::min(1.0, width() * window()->effectiveDevicePixelRatio() / std::max(1.0, shorter));
    const QSize size = (QSizeF(photo.size()) * scale).toSize().expandedTo({1, 1});
    const QImage small = photo.scaled(size * 2, Qt::IgnoreAspectRatio, Qt::FastTransformation)
                             .scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    const EditJob job{.image = small, .edit = edit, .masks = m_editor->availableMasks(*selected, edit)};
    const QString slot = QStringLiteral("look:%1:%2").arg(m_preset).arg(m_filter);
    edits->renderer()->render(job, slot, this, [this](const QImage &image) {
        if (image.isNull())
            return;
        const int side = std::min(image.width(), image.height());
        m_picture = image.copy((image.width() - side) / 2, (image.height() - side) / 2, side, side);
        update();
        Q_EMIT drawn();
    });
}

void LookPicture::apply(PhotoEdit &edit) const
{
    if (const ColorGrade::Named *look = ColorGrade::named(m_preset)) {
        LookEditing::gradeWith(edit, *look);
    } else {
        if (!edit.blackWhite)
            edit.blackWhite.emplace();
        edit.blackWhite->filter = MonochromeFilter(m_filter);
    }
}

QSGNode *LookPicture::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    if (m_picture.isNull()) {
        delete node;
        return nullptr;
    }
    auto *picture = node ? static_cast<PictureNode *>(node) : new PictureNode;
    picture->show(window(), m_picture, boundingRect(), boundingRect());
    return picture;
}
