#include "App/QtSettings.h"

#include <QFile>
#include <vector>

static std::vector<const char *> &ours()
{
    static std::vector<const char *> names;
    return names;
}

static void set(const char *name, const char *value)
{
    if (qEnvironmentVariableIsSet(name))
        return;
    qputenv(name, value);
    ours().push_back(name);
}

void QtSettings::choose()
{
    // Icons and marks share one texture. One as large as the window takes time to clear, and they fill a corner of it.
    set("QSG_ATLAS_WIDTH", "1024");
    set("QSG_ATLAS_HEIGHT", "512");
    // Most of what is written for the views runs a few times only. Qt would translate it for the processor at the
    // third.
    set("QV4_JIT_CALL_THRESHOLD", "100");
    // On X11, the driver is ready sooner through EGL, which Wayland has anyway. Qt goes back to GLX where there is
    // none. Nvidia's own driver has served X11 longest through GLX, so there it stays.
    if (!QFile::exists(QStringLiteral("/proc/driver/nvidia/version")))
        set("QT_XCB_GL_INTEGRATION", "xcb_egl");
}

void QtSettings::forget()
{
    for (const char *name : ours())
        qunsetenv(name);
    ours().clear();
}
