#pragma once

#include "Platform/System/Notifications.h"
#include "Platform/System/SettingsStore.h"

#include <QQmlApplicationEngine>
#include <QStringList>
#include <memory>

class Desktop;
class ImagePipeline;
class Settings;

// The program with a window: makes every long-lived object, in an order in which each knows what it needs, and hands
// them to the views.
class Program
{
public:
    explicit Program(const QStringList &arguments);
    ~Program();

    // Shows the window, with the folder that was asked for or the last one. False when there is nothing to show.
    bool open();

private:
    const QStringList m_arguments;
    Notifications m_notifications;
    SettingsStore m_store;
    std::unique_ptr<Settings> m_settings;
    std::unique_ptr<Desktop> m_desktop;
    std::unique_ptr<ImagePipeline> m_pictures;
    QQmlApplicationEngine m_engine;
};
