#pragma once

#include "App/HeadStart.h"
#include "Photos/AppSettings.h"
#include "Platform/System/SettingsStore.h"

#include <QQmlEngine>
#include <QStringList>
#include <memory>

class AlbumParts;
class BookPrinting;
class BurstPersonEvidence;
class Catalog;
class CatalogFaces;
class ClickProbe;
class DatabaseWriter;
class Desktop;
class DragProbe;
class DuplicatesModel;
class EngineRunner;
class EditedPictures;
class FaceCropper;
class FolderHistory;
class BookImages;
class FolderInfo;
class ImagePipeline;
class Library;
class MaskLoader;
class MemoryTrim;
class MetadataWriter;
struct NamedCollection;
class PeopleIndex;
class PhotoEditor;
class Prompts;
class QWindow;
class RootMemory;
class Settings;
class Topics;
class Vision;
class VisionMeasurer;

// The program with a window: makes every long-lived object, in an order in which each knows what it needs, and hands
// them to the views.
class Program
{
public:
    explicit Program(const QStringList &arguments, std::unique_ptr<HeadStart> start = std::make_unique<HeadStart>());
    ~Program();

    // Shows the window, with the folder that was asked for or the last one. False when there is nothing to show.
    bool open();
    // Opens the folder, unless it is empty, and brings the window to the front.
    void comeForward(const QString &folder);
    // The user is leaving: hands all that was decided over to be stored.
    void finish();
    // The folder that the command line names, or nothing.
    static QString folderOf(const QStringList &arguments);
    QQmlEngine *engine() { return m_engine.get(); }
    QWindow *window() const;

private:
    void openFirstFolder();
    void connectCatalog();
    NamedCollection collections() const;
    BurstPersonEvidence persons() const;

    const QStringList m_arguments;
    const std::unique_ptr<HeadStart> m_start;

    // In this order: each may use those above it, also while the program ends.
    SettingsStore m_store;
    const AppSettings m_appSettings{m_store};
    const std::unique_ptr<DatabaseWriter> m_databases;
    const std::unique_ptr<FolderHistory> m_history;
    const std::unique_ptr<Catalog> m_catalog;
    const std::unique_ptr<RootMemory> m_roots;
    const std::unique_ptr<CatalogFaces> m_catalogFaces;
    const std::unique_ptr<DuplicatesModel> m_duplicates;
    const std::unique_ptr<ImagePipeline> m_pictures;
    const std::unique_ptr<FaceCropper> m_faces;
    const std::unique_ptr<MetadataWriter> m_metadata;
    const std::unique_ptr<MemoryTrim> m_memoryTrim;
    const std::unique_ptr<Vision> m_vision;
    const std::unique_ptr<VisionMeasurer> m_measurer;
    const std::unique_ptr<EngineRunner> m_analysis;
    const std::unique_ptr<PeopleIndex> m_people;
    const std::unique_ptr<Topics> m_topics;

    const std::unique_ptr<Settings> m_settings;
    const std::unique_ptr<Desktop> m_desktop;
    const std::unique_ptr<Prompts> m_prompts;
    const std::unique_ptr<Library> m_library;
    const std::unique_ptr<MaskLoader> m_masks;
    const std::unique_ptr<PhotoEditor> m_editor;
    const std::unique_ptr<EditedPictures> m_editedPictures;
    const std::unique_ptr<FolderInfo> m_folderInfo;
    const std::unique_ptr<BookImages> m_bookImages;
    const std::unique_ptr<BookPrinting> m_bookPrinting;
    const std::unique_ptr<AlbumParts> m_albums;
    const std::unique_ptr<DragProbe> m_dragProbe; // only while steps are timed, as the next one
    const std::unique_ptr<ClickProbe> m_clickProbe;
    const std::unique_ptr<QQmlEngine> m_engine;
    std::unique_ptr<QObject> m_content;
    std::unique_ptr<QObject> m_view;
};
