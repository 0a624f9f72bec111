#include "App/Program.h"

#include "Images/ImagePipeline.h"
#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Views/Bridge/Desktop.h"
#include "Views/Bridge/Settings.h"

#include <QQmlExtensionPlugin>

Q_IMPORT_QML_PLUGIN(Quirn_ControlsPlugin)
Q_IMPORT_QML_PLUGIN(Quirn_BridgePlugin)
Q_IMPORT_QML_PLUGIN(Quirn_WindowPlugin)

Program::Program(const QStringList &arguments)
    : m_arguments(arguments), m_store(FileNames::join(Directories::settings(), QStringLiteral("settings.json"))),
      m_settings(std::make_unique<Settings>(&m_store)), m_desktop(std::make_unique<Desktop>()),
      m_pictures(std::make_unique<ImagePipeline>(Directories::cache()))
{
    Bridge::offer(&m_engine, m_settings.get());
    Bridge::offer(&m_engine, m_desktop.get());
    Bridge::offer(&m_engine, m_pictures.get());
    m_engine.addImportPath(QStringLiteral("qrc:/qml"));
}

Program::~Program() = default;

bool Program::open()
{
    m_desktop->settle();
    m_engine.load(QUrl(QStringLiteral("qrc:/qml/Quirn/Window/Main.qml")));
    return !m_engine.rootObjects().isEmpty();
}
