#pragma once

#include <QObject>
#include <functional>

class Catalog;
class DragProbe;
class Library;
class SettingsStore;
struct LibraryCollection;

// Does what "quirn --native-click" asks of a running program whose steps are traced (PICKFRAME_TIMING=1): measurements
// without a hand on the mouse. For developers.
//   drag, drag:IMG_1.JPG, drag:IMG_1.JPG:zoom   how the large photo follows a slider
//   panel, toolbar, snapshot                    the inspector, where the buttons lie, a picture of the window
//   tree:/photos, folder:/photos                opens a folder, from the catalog or from the disk
//   date:2026-07, person:3, topic:…, album:2    opens a collection
class ClickProbe : public QObject
{
    Q_OBJECT
public:
    // Finds a collection that is neither a folder nor a date.
    using Named = std::function<std::optional<LibraryCollection>(const QString &name)>;

    ClickProbe(Library *library, Catalog *catalog, DragProbe *drag, SettingsStore *settings, Named named = {});

private:
    Q_SLOT void take(const QString &click);
    void drag(const QStringList &parts);
    bool openFolder(const QString &path);
    std::optional<LibraryCollection> collection(const QString &name) const;

    Library *const m_library;
    Catalog *const m_catalog;
    DragProbe *const m_drag;
    SettingsStore *const m_settings;
    const Named m_named;
};
