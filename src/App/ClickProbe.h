#pragma once

#include <QObject>
#include <functional>

class Catalog;
class DragProbe;
class Library;
class SettingsStore;
struct NamedCollection;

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
    // The collections that there are now.
    using Collections = std::function<NamedCollection()>;

    ClickProbe(Library *library, Catalog *catalog, DragProbe *drag, SettingsStore *settings, Collections collections);

private:
    Q_SLOT void take(const QString &click);
    void drag(const QStringList &parts);
    bool openFolder(const QString &path);

    Library *const m_library;
    Catalog *const m_catalog;
    DragProbe *const m_drag;
    SettingsStore *const m_settings;
    const Collections m_collections;
};
