#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

class Library;
class TileView;

// Has tiny pictures read of the photos around those in view, thousands of them: whoever races through the grid sees
// photos pass by and finds the place, where there would only be empty tiles.
class Glimpses : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_MOC_INCLUDE("Views/Tiles/TileView.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY viewChanged)
    Q_PROPERTY(TileView *view READ view WRITE setView NOTIFY viewChanged)
public:
    using QObject::QObject;

    TileView *view() const;
    void setView(TileView *view);

Q_SIGNALS:
    void viewChanged();

private:
    void prepareSoon();
    void prepare();
    // They are read again when the user is back and scrolls.
    void forget() { m_version = -1; }

    Library *m_library = nullptr;
    QPointer<TileView> m_view;
    int m_version = -1;  // of the photos on show when they were last prepared
    int m_place = 0;     // and the first one in view
    DelayedCall m_pause; // the tiles in view come first
};
