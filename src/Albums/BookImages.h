#pragma once

#include "Albums/Print/Darkroom.h"
#include "Images/ImageDiskCache.h"
#include "Images/ImagePipeline.h"
#include "Platform/System/Threads.h"

#include <QPointer>

class Library;

// The photos of books with the edits that their folders keep. Paper shows them whether photo editing is turned on or
// not, and so do the pages on the screen. For open photos that are shown with their edits anyway there is the pipeline.
class BookImages : public QObject
{
    Q_OBJECT
public:
    BookImages(Library *library, EditSource edits, const QString &cacheFolder, QObject *parent = nullptr);

    // The pipeline's pictures have the edit already.
    bool isInPipeline(const QString &path) const;
    // For a page that fills the window, or for one in a strip; null for a photo without an edit, and when it can't be
    // drawn.
    enum Size { Thumbnail = 420, Page = 1600 };
    [[nodiscard]] Request edited(const AlbumPhoto &photo, Size size, ImagePipeline::Answer answer);
    // The last answer, as far as memory holds it.
    QImage cached(const AlbumPhoto &photo, Size size);
    // Edits have changed where nobody looked.
    void refresh();

Q_SIGNALS:
    void changed();

private:
    QImage make(const AlbumPhoto &photo);
    void releaseLater();
    static QString keyOf(const AlbumPhoto &photo, Size size);

    const QPointer<Library> m_library;
    const EditSource m_edits;
    const ImageDiskCache m_disk;
    const EditRenderer m_renderer;
    MemoryCache<QImage> m_latest{300'000'000};
    int m_version = 0;
    DelayedCall m_refresh;
    DelayedCall m_release;
    Request m_releasing;
    RequestScheduler<QImage> m_jobs; // the last one: it waits for what is being drawn with the others
};
