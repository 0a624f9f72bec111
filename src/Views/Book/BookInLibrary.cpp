#include "Views/Book/BookInLibrary.h"

#include "Albums/BookImages.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/UndoHistory.h"
#include "Views/Bridge/Bridge.h"

void BookInLibrary::setModel(BookModel *model)
{
    if (model == m_model)
        return;
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    if (m_model) {
        connect(m_model, &BookModel::selectedSlotChanged, this, &BookInLibrary::selectInLibrary);
        connect(m_model, &BookModel::spreadChanged, this, &BookInLibrary::readAhead);
        connect(m_model, &BookModel::photosChanged, this, &BookInLibrary::readAhead);
    }
    selectInLibrary();
    followOriginal();
    // Photos of other folders may have been edited since their book was open.
    if (auto *images = qmlEngine(this) ? Bridge::find<BookImages>(qmlEngine(this)) : nullptr)
        images->refresh();
    Q_EMIT changed();
}

void BookInLibrary::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    if (m_library) {
        m_library->undoHistory()->disconnect(this);
        m_library->photos()->disconnect(this);
    }
    m_library = library;
    if (m_library) {
        connect(m_library->undoHistory(), &UndoHistory::undone, this, &BookInLibrary::showSelected);
        connect(m_library->undoHistory(), &UndoHistory::redone, this, &BookInLibrary::showSelected);
        connect(m_library->photos(), &PhotoStore::countChanged, this, &BookInLibrary::selectInLibrary);
    }
    selectInLibrary();
    Q_EMIT changed();
}

void BookInLibrary::setPhotoEditor(PhotoEditor *editor)
{
    if (editor == m_editor)
        return;
    if (m_editor)
        m_editor->disconnect(this);
    m_editor = editor;
    if (m_editor)
        connect(m_editor, &PhotoEditor::shownChanged, this, &BookInLibrary::followOriginal);
    followOriginal();
    Q_EMIT changed();
}

void BookInLibrary::selectInLibrary()
{
    const AlbumPhoto *placed = m_model ? m_model->photos().find(m_model->slot(m_model->selectedSlot())) : nullptr;
    const QString id = placed && m_library ? m_library->sources()->photoID(placed->path) : QString();
    if (m_library && m_library->photos()->photo(id) && m_library->selection()->selectedID() != id)
        m_library->selection()->setSelectedID(id);
}

void BookInLibrary::showSelected()
{
    const Photo *selected = m_library->photos()->photo(m_library->selection()->selectedID());
    for (const AlbumPhoto &photo : m_model &&selected ? m_model->photos().ordered() : QList<AlbumPhoto>()) {
        const SlotRef place = photo.path == selected->path ? m_model->locationOf(photo.id) : SlotRef();
        if (!place.isValid())
            continue;
        m_model->setSpread((place.page + 1) / 2);
        m_model->setSelectedSlot(place);
        return;
    }
}

void BookInLibrary::followOriginal()
{
    if (m_model && m_editor)
        m_model->setShowOriginal(m_editor->showOriginal() || m_editor->originalHeld());
}

void BookInLibrary::readAhead()
{
    if (!m_library || !m_model->book())
        return;
    const QList<Book::Spread> spreads = m_model->book()->spreads();
    const QQmlEngine *engine = qmlEngine(this);
    auto *images = engine ? Bridge::find<BookImages>(engine) : nullptr;
    QStringList paths;
    std::vector<Request> next;
    for (const int step : {1, -1}) {
        const Book::Spread spread = spreads.value(m_model->spread() + step);
        for (const std::optional<int> page : {spread.left, spread.right}) {
            for (const AlbumPhoto &photo :
                 page ? m_model->photos().on(m_model->book()->pages[*page]) : QList<AlbumPhoto>()) {
                paths.append(photo.path);
                if (images && !images->isInPipeline(photo.path) && images->cached(photo, BookImages::Page).isNull())
                    next.push_back(images->edited(photo, BookImages::Page, [](const QImage &) {}));
            }
        }
    }
    m_library->services().pipeline->prefetchScreenImages(paths);
    m_next.swap(next);
}
