#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

class Library;
class PhotoEditor;

// Has the pictures of the photos that are likely to come next made while the user looks at one: an arrow key then
// shows its photo in the next frame.
class NextPictures : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
public:
    using QObject::QObject;
    ~NextPictures() override;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);

Q_SIGNALS:
    void libraryChanged();
    void expected(const QStringList &paths);

private:
    void prepare(const QStringList &paths);
    void listen();
    bool isPaused() const;
    void follow();

    Library *m_library = nullptr;
    PhotoEditor *m_editor = nullptr;
};
