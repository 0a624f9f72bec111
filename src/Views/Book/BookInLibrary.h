#pragma once

#include "Albums/BookModel.h"
#include "Editing/PhotoEditor.h"
#include "Library/Library.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

// Keeps the Library in step with the open book: the photo that is selected on a page is the one that is edited, and the
// pages show their photos as they were taken while the editor does. The pages before and after are read ahead.
class BookInLibrary : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BookModel *model READ model WRITE setModel NOTIFY changed)
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(PhotoEditor *photoEditor READ photoEditor WRITE setPhotoEditor NOTIFY changed)

public:
    using QObject::QObject;

    BookModel *model() const { return m_model; }
    void setModel(BookModel *model);
    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    PhotoEditor *photoEditor() const { return m_editor; }
    void setPhotoEditor(PhotoEditor *editor);

Q_SIGNALS:
    void changed();

private:
    void selectInLibrary();
    // What was undone is to be seen.
    void showSelected();
    void followOriginal();
    void readAhead();

    QPointer<BookModel> m_model;
    QPointer<Library> m_library;
    QPointer<PhotoEditor> m_editor;
    std::vector<Request> m_next;
};
