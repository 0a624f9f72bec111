#include "Editing/CurrentEdit.h"

#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"

CurrentEdit::CurrentEdit(Library *library, QObject *parent)
    : QObject(parent), m_library(library), m_edits(library->edits())
{
    connect(library->selection(), &Selection::photoChanged, this, &CurrentEdit::follow);
    connect(library->fileState(), &FileState::refreshed, this, &CurrentEdit::follow);
    connect(m_edits, &PhotoEdits::replaced, this, &CurrentEdit::follow);
    connect(m_edits, &PhotoEdits::enabledChanged, this, &CurrentEdit::follow);
    connect(m_edits, &PhotoEdits::adjustingChanged, this, &CurrentEdit::adjustingChanged);
    connect(m_edits, &PhotoEdits::changed, this, [this](const QString &photoID) {
        if (photoID == m_photoID)
            follow();
    });
    follow();
}

const Photo *CurrentEdit::photo() const
{
    return m_edits->isEnabled() ? m_library->selection()->selected() : nullptr;
}

QString CurrentEdit::keyOf(const Photo &photo)
{
    return QStringLiteral("%1#%2").arg(photo.path).arg(photo.rotation & 3);
}

QStringList CurrentEdit::keysOf(const QString &path)
{
    QStringList keys;
    Photo photo;
    photo.path = path;
    for (photo.rotation = 0; photo.rotation < 4; ++photo.rotation)
        keys << keyOf(photo);
    return keys;
}

bool CurrentEdit::isAdjusting() const
{
    return !m_photoID.isEmpty() && m_edits->adjustingID() == m_photoID;
}

void CurrentEdit::follow()
{
    const Photo *now = photo();
    const QString key = now ? keyOf(*now) : QString();
    const bool isOther = key != m_key;
    // A control that is still held belongs to the photo before.
    if (isOther && isAdjusting())
        endGesture(tr("Edit"));
    m_key = key;
    m_photoID = now ? now->id : QString();
    PhotoEdit edit = now ? m_edits->edit(*now).value_or(PhotoEdit()) : PhotoEdit();
    const bool isNew = edit != m_edit;
    m_edit = std::move(edit);
    if (isOther)
        Q_EMIT photoChanged();
    if (isOther || isNew)
        Q_EMIT changed();
}

void CurrentEdit::adjust(const Change &change)
{
    const Photo *now = photo();
    if (!now || !m_edits->canEdit(*now))
        return;
    PhotoEdit edit = m_edit;
    change(edit);
    m_edits->change(*now, edit);
}

void CurrentEdit::endGesture(const QString &label)
{
    m_edits->endGesture(label);
}

void CurrentEdit::perform(const QString &label, const Change &change)
{
    if (const Photo *now = photo())
        perform(label, Photo(*now), change);
}

void CurrentEdit::perform(const QString &label, const Photo &measured, const Change &change)
{
    const Photo *now = find(measured);
    if (!now || !m_edits->canEdit(*now))
        return;
    endGesture(tr("Edit"));
    now = find(measured);
    PhotoEdit edit = m_edits->edit(*now).value_or(PhotoEdit());
    change(edit);
    m_edits->perform(label, {{now->id, edit}});
}

void CurrentEdit::refine(const Photo &measured, const Change &change)
{
    if (const Photo *now = find(measured))
        m_edits->refine(*now, change);
}

const Photo *CurrentEdit::find(const Photo &measured) const
{
    const Photo *now = m_library->photos()->photo(measured.id);
    return now && now->path == measured.path ? now : nullptr;
}

void CurrentEdit::resetAll()
{
    perform(tr("Reset Edit"), [](PhotoEdit &edit) { edit = {}; });
}
