/*
 * Ties the picture caches to whether the application is in front. After it has been left, a wait
 * of three minutes begins, and coming back cancels it. When it runs out, the caches are emptied
 * first and a background thread hands memory back to the system, as malloc_trim can only return
 * what has been freed.
 */
#include "App/MemoryTrim.h"

#include "Catalog/CatalogPictures.h"
#include "Images/FaceCropper.h"
#include "Images/ImagePipeline.h"
#include "Platform/Image/PictureMemory.h"

#include <QGuiApplication>
#include <malloc.h>

using namespace std::chrono_literals;

MemoryTrim::MemoryTrim(ImagePipeline *pipeline, FaceCropper *faces, std::shared_ptr<CatalogPictures> catalogued)
{
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this,
            [this, pipeline, faces, catalogued](Qt::ApplicationState state) {
                if (state == Qt::ApplicationActive)
                    return m_pause.cancel();
                // A change from inactive to hidden comes here too, with a wait already pending.
                m_pause.after(180s, [pipeline, faces, catalogued] {
                    pipeline->trim(false);
                    faces->clear();
                    catalogued->thumbs().releaseMemory();
                    // This holds up whoever needs memory meanwhile; now nobody is there to notice.
                    Threads::pool(Urgency::Background)->start([] {
                        PictureMemory::release();
                        ::malloc_trim(0);
                    });
                });
            });
    // Faces are cut from the photo as it was.
    connect(pipeline, &ImagePipeline::invalidated, this, [faces] { faces->clear(); });
}
