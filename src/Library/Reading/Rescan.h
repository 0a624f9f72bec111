#pragma once

#include "Library/Reading/FileChanges.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QObject>

class Analysis;
class FolderWatcher;
class ImagePipeline;
class Loading;
class MovedPhotos;
class PhotoStore;
class Reloading;
class FolderSources;
class SettingsStore;

// Follows what others do to the photo files of what is open: new ones, changed ones and moved ones.
class Rescan : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int newPhotoCount READ newPhotoCount NOTIFY newPhotoCountChanged)
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        Loading *loading;
        Reloading *reloading;
        Analysis *analysis;
        MovedPhotos *movedPhotos;
        SettingsStore *settings;
        ImagePipeline *pipeline; // may be null
    };
    explicit Rescan(const Parts &parts, QObject *parent = nullptr);
    ~Rescan() override;

    // Something happened in the open folder: looks two seconds after the last such call, and every few seconds while
    // another program goes on.
    void folderChanged();
    void rescanFolder();
    // The same with what a reading of the folder found out anyway.
    void check(const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed);

    // New or changed photos that nobody analyses yet.
    int newPhotoCount() const { return m_newPhotoCount; }
    void setNewPhotoCount(int count);

    // Lets go of the open folder when it lies on this drive, which is about to go.
    void leave(const QString &volume);
    // Nothing is looked at while this says so: somebody is rewriting the files.
    void setBusy(bool busy) { m_isBusy = busy; }
    // Modification time of each file when its metadata was read, by photo id.
    void setMetadataDates(std::function<QHash<QString, double>()> dates) { m_metadataDates = std::move(dates); }
    // Somebody decided on photos of this folder: from now on, all its files are known.
    void noteFiles(const QString &folder);
    // These photos were moved away: those that come back before anybody looks have to be looked for as well.
    void forgetOffered(const QStringList &paths);
    // Photos of a folder that can't be analysed: offering that again would never end. A changed file is new again.
    void setUnusable(const QString &folder, const QMap<QString, FileStatus> &photos);
    bool isUnusable(const QString &path) const { return m_unusable.contains(path); }

Q_SIGNALS:
    void newPhotoCountChanged();
    void unusableChanged();
    // Files whose metadata was never read, or changed since.
    void metadataOutdated(const QList<PhotoFile> &files);

private:
    struct Look {
        bool isReadable = false;
        bool isOutdated = false; // other files, or databases that somebody wrote into
        FileChanges changes;
    };
    void reset();
    void watch();
    FileChanges::Known known() const;
    void take(const FileChanges &changes);
    void lookSoon(std::chrono::milliseconds pause);
    void recheckPictures();
    void looked(const Look &look);
    void analyzeNew();
    int countNew() const;

    const Parts m_parts;
    std::unique_ptr<FolderWatcher> m_watcher;
    bool m_isBusy = false;
    bool m_isOpened = false; // a reading has come since the folder was opened
    std::function<QHash<QString, double>()> m_metadataDates;
    QHash<QString, int> m_fresh;
    bool m_hasArrivals = false; // photos that came or changed since an analysis was started or stopped
    int m_newPhotoCount = 0;
    QHash<QString, FileStamp> m_offered;
    QHash<QString, FileStamp> m_unusable; // by path
    QSet<QString> m_noted;                // folders where somebody has decided; files that come later are noted then
    QHash<QString, size_t> m_kept;        // what the databases of single folders were like when all of it was kept
    DelayedCall m_pause;
    QElapsedTimer m_sinceFirstChange; // that nobody has looked at
    Task m_task;
};
