#include "Editing/EditClipboard.h"

#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Rendering/Automatic/AutoAdjust.h"

EditClipboard::EditClipboard(Library *library, CurrentEdit *current)
    : QObject(current), m_library(library), m_current(current)
{
    connect(current, &CurrentEdit::photoChanged, this, &EditClipboard::similarChanged);
    connect(library->photos(), &PhotoStore::groupsChanged, this, &EditClipboard::similarChanged);
    connect(library->edits(), &PhotoEdits::enabledChanged, this, [this] {
        m_edit.reset();
        Q_EMIT changed();
    });
}

void EditClipboard::copySettings()
{
    if (!m_current->photo())
        return;
    m_edit = m_current->edit();
    m_library->status()->flash(tr("Edit copied"));
    Q_EMIT changed();
}

PhotoEdit EditClipboard::pasted(const PhotoEdit &clipboard, PhotoEdit own)
{
    own.manual = clipboard.manual;
    if (!clipboard.automatic)
        own.automatic.reset();
    own.autoAmount = AutoAdjust::strengthOf(clipboard);
    own.areas.clear();
    for (auto area = clipboard.areas.begin(); area != clipboard.areas.end(); ++area) {
        if (!area->manual.isNeutral())
            own.areas.insert(area.key(), {area->manual});
    }
    // Faces are other ones on every photo.
    own.faceAdjustments.removeIf([](const FaceAdjustment &one) { return !one.target.rect; });
    for (const FaceAdjustment &one : clipboard.faceAdjustments) {
        if (!one.target.rect)
            own.faceAdjustments << one;
    }
    own.promised = promisedBy(clipboard);
    return own;
}

// What is automatic there has to be measured on each photo anew.
std::optional<PromisedAuto> EditClipboard::promisedBy(const PhotoEdit &clipboard)
{
    if (clipboard.promised)
        return clipboard.promised;
    QMap<LocalArea, double> levels;
    for (auto area = clipboard.areas.begin(); area != clipboard.areas.end(); ++area) {
        if (area->level)
            levels.insert(area.key(), *area->level);
    }
    const bool isGlobal = clipboard.automatic.has_value();
    return isGlobal || !levels.isEmpty() ? std::optional(PromisedAuto{isGlobal, levels}) : std::nullopt;
}

void EditClipboard::paste(const QStringList &photoIDs)
{
    PhotoEdits *edits = m_library->edits();
    if (!m_edit || photoIDs.isEmpty() || !edits->canEdit())
        return;
    m_current->endGesture(tr("Edit"));
    PhotoEdits::Edits changed;
    for (const QString &id : photoIDs) {
        const Photo *photo = m_library->photos()->photo(id);
        if (photo && edits->canEdit(*photo))
            changed.insert(id, pasted(*m_edit, edits->edit(*photo).value_or(PhotoEdit())));
    }
    const int count = int(changed.size());
    edits->perform(count == 1 ? tr("Paste Edit") : tr("Paste Edit to %Ln Photos", nullptr, count), changed);
    if (count < photoIDs.size())
        m_library->status()->flash(tr("Some photos are still being read. Paste the edit once more in a moment."));
    else if (count > 1)
        m_library->status()->flash(tr("Edit pasted to %Ln photo(s)", nullptr, count));
}

void EditClipboard::pasteToSelection()
{
    // Only the grid shows which photos are selected.
    const bool isGrid = m_library->view()->screen() == ViewState::Screen::Grid;
    paste(isGrid ? m_library->selection()->selection() : QStringList{m_current->photoID()});
}

QString EditClipboard::similarText() const
{
    const int count = similarCount();
    return count == 0   ? QString()
           : count == 1 ? tr("Paste to the Similar Shot")
                        : tr("Paste to %Ln Similar Shots", nullptr, count);
}

void EditClipboard::pasteToSimilar()
{
    paste(similar());
}

QStringList EditClipboard::similar() const
{
    QStringList others;
    for (const Photo &photo : m_library->selection()->groupMates()) {
        if (photo.id != m_current->photoID())
            others << photo.id;
    }
    return others;
}
