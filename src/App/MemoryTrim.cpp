#include "App/MemoryTrim.h"

#include "Images/FaceCropper.h"
#include "Images/ImagePipeline.h"

#include <QGuiApplication>

using namespace std::chrono_literals;

MemoryTrim::MemoryTrim(ImagePipeline *pipeline, FaceCropper *faces)
{
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this,
            [this, pipeline, faces](Qt::ApplicationState state) {
                if (state == Qt::ApplicationActive)
                    return m_pause.cancel();
                m_pause.after(180s, [pipeline, faces] {
                    pipeline->trim(false);
                    faces->clear();
                });
            });
    // Faces are cut from the photo as it was.
    connect(pipeline, &ImagePipeline::invalidated, this, [faces] { faces->clear(); });
}
