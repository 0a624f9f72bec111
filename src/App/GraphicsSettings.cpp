#include "App/GraphicsSettings.h"

#include <QFile>

void chooseGraphics()
{
    // Icons and marks share one texture. One as large as the window takes time to clear, and they fill a corner of it.
    qputenv("QSG_ATLAS_WIDTH", "1024");
    qputenv("QSG_ATLAS_HEIGHT", "512");
    // On X11, the driver is ready sooner through EGL, which Wayland has anyway. Qt goes back to GLX where there is
    // none. Nvidia's own driver has served X11 longest through GLX, so there it stays.
    const char *way = "QT_XCB_GL_INTEGRATION";
    if (!qEnvironmentVariableIsSet(way) && !QFile::exists(QStringLiteral("/proc/driver/nvidia/version")))
        qputenv(way, "xcb_egl");
}
