#include "Views/Loupe/NextPictures.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Selection.h"
#include "Views/Bridge/Bridge.h"

NextPictures::~NextPictures()
{
    prepare({});
}

void NextPictures::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    if (m_library)
        m_library->selection()->disconnect(this);
    m_library = library;
    if (library) {
        connect(library->selection(), &Selection::selectedChanged, this, &NextPictures::follow);
        connect(library->selection(), &Selection::indexChanged, this, &NextPictures::follow);
        follow();
    }
    Q_EMIT libraryChanged();
}

void NextPictures::follow()
{
    QStringList paths;
    for (const Photo &photo : m_library->selection()->preloadPhotos())
        paths.append(photo.path);
    prepare(paths);
}

void NextPictures::prepare(const QStringList &paths)
{
    const QQmlEngine *engine = qmlEngine(this);
    if (auto *pipeline = engine ? Bridge::find<ImagePipeline>(engine) : nullptr)
        pipeline->prefetchScreenImages(paths);
}
