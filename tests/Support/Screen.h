#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Catalog/PeopleNeighbour.h"
#include "Editing/EditedPictures.h"
#include "Editing/PhotoEditor.h"
#include "Engine/Analysis/EngineRunner.h"
#include "Files/DatabaseWriter.h"
#include "Images/FaceCropper.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Photos/AppSettings.h"
#include "Platform/System/SettingsStore.h"
#include "Views/Bridge/Desktop.h"
#include "Views/Bridge/Settings.h"

#include <QPointer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>

// A screen of the program in a window of its own, with all that it reads: for tests that press keys and for benchmarks.
class Screen
{
public:
    // The catalog answers what collections hold.
    explicit Screen(CatalogNeighbour *catalog = nullptr, PeopleNeighbour *people = nullptr);
    ~Screen();

    // Opens a folder and waits for its photos.
    void open(const QString &folder);
    // Fills the window with an item in place of the one before, given as QML; the modules of the program are imported
    // already.
    QQuickItem *show(const QString &qml, const QSize &size = {1000, 700});
    // Lets the window draw what has changed.
    void settle();
    template <typename Item>
    Item *find() const
    {
        return m_shown ? m_shown->findChild<Item *>() : nullptr;
    }

    Library *library() { return &m_library; }
    PhotoEditor *editor() { return &m_editor; }
    QQuickWindow *window() { return &m_window; }
    ImagePipeline *pictures() { return &m_pictures; }
    QQmlEngine *engine() { return &m_engine; }

private:
    struct Idle;

    QTemporaryDir m_cache;
    SettingsStore m_store;
    AppSettings m_appSettings{m_store};
    DatabaseWriter m_databases;
    ImagePipeline m_pictures{m_cache.path()};
    FaceCropper m_faces{&m_pictures};
    std::unique_ptr<Idle> m_measurer;
    EngineRunner m_analysis;
    Settings m_settings{&m_store, m_appSettings};
    Desktop m_desktop{nullptr};
    Library m_library;
    PhotoEditor m_editor{&m_library};
    EditedPictures m_editedPictures{&m_library, &m_editor, &m_pictures};
    QQmlEngine m_engine;
    QQuickWindow m_window;
    QPointer<QQuickItem> m_shown;
};
