#include "App/HeadStart.h"

#include <QDBusConnection>
#include <QFontMetrics>
#include <QGuiApplication>
#include <QLibraryInfo>
#include <QOpenGLContext>
#include <QPluginLoader>
#include <QQmlComponent>
#include <QQmlEngine>

namespace
{
std::unique_ptr<QQmlEngine> readViews()
{
    auto engine = std::make_unique<QQmlEngine>();
    engine->addImportPath(QStringLiteral("qrc:/qml"));
    for (const char *file : {"Content.qml", "Main.qml"})
        new QQmlComponent(engine.get(), HeadStart::view(file), QQmlComponent::Asynchronous, engine.get());
    return engine;
}

// The libraries that reading the views asks for.
void loadControls()
{
    const QString folder = QLibraryInfo::path(QLibraryInfo::QmlImportsPath);
    for (const char *plugin :
         {"/QtQml/WorkerScript/libworkerscriptplugin.so", "/QtQuick/Templates/libqtquicktemplates2plugin.so"})
        (void)QPluginLoader(folder + QLatin1String(plugin)).load();
}

// Whether there is one that works.
bool loadDriver()
{
    const QString display = QGuiApplication::platformName();
    const bool isX11 = display == QStringLiteral("xcb");
    // On X11, finding this out loads the driver, which then needn't be done when the first window asks.
    if (isX11 && QOpenGLContext::supportsThreadedOpenGL())
        return true;
    const bool isNeeded = isX11 || display.startsWith(QStringLiteral("wayland"));
    return QOpenGLContext().create() || !isNeeded;
}
} // namespace

HeadStart::HeadStart() : m_engine(readViews())
{
    m_workers.start(loadControls);
    m_workers.start([] { (void)QDBusConnection::sessionBus(); }); // the first item asks there for screen readers
    m_workers.start([] { (void)QFontMetrics(QGuiApplication::font()).height(); });
}

HeadStart::~HeadStart() = default;

QUrl HeadStart::view(const char *file)
{
    return QUrl(QStringLiteral("qrc:/qml/Quirn/Window/") + QLatin1String(file));
}

std::unique_ptr<QQmlEngine> HeadStart::takeEngine()
{
    return std::move(m_engine);
}

void HeadStart::loadGraphics()
{
    const auto works = std::make_shared<std::promise<bool>>();
    m_graphics = works->get_future();
    m_workers.start([works] {
        const bool isWanted = qEnvironmentVariable("QT_QUICK_BACKEND") != QStringLiteral("software");
        works->set_value(!isWanted || loadDriver());
    });
}
