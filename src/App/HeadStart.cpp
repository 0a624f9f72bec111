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
    for (const char *view : {"Content.qml", "Main.qml"}) {
        const QUrl file(QStringLiteral("qrc:/qml/Quirn/Window/") + QLatin1String(view));
        new QQmlComponent(engine.get(), file, QQmlComponent::Asynchronous, engine.get());
    }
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

void loadDriver()
{
    // On X11, Qt makes a context just to find this out, which then needn't be done when the first window asks.
    if (QGuiApplication::platformName() == QStringLiteral("xcb"))
        (void)QOpenGLContext::supportsThreadedOpenGL();
    else
        QOpenGLContext().create();
}
} // namespace

HeadStart::HeadStart() : m_engine(readViews())
{
    m_workers.start(loadControls);
    m_workers.start([] { (void)QDBusConnection::sessionBus(); }); // the first item asks there for screen readers
    m_workers.start([] { (void)QFontMetrics(QGuiApplication::font()).height(); });
}

HeadStart::~HeadStart() = default;

std::unique_ptr<QQmlEngine> HeadStart::takeEngine()
{
    return std::move(m_engine);
}

void HeadStart::loadGraphics()
{
    const auto loaded = std::make_shared<std::promise<void>>();
    m_graphics = loaded->get_future();
    m_workers.start([loaded] {
        if (qEnvironmentVariable("QT_QUICK_BACKEND") != QStringLiteral("software"))
            loadDriver();
        loaded->set_value();
    });
}
