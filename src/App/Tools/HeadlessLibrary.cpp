/*
 * Sets up a library over a copy of the settings file and handles events for a limited time, by a
 * local event loop that a timer ends.
 */
#include "App/Tools/HeadlessLibrary.h"

#include "Platform/System/Directories.h"

#include <QElapsedTimer>
#include <QEventLoop>
#include <QTimer>

HeadlessLibrary::HeadlessLibrary(DatabaseWriter::Effect effect)
    : m_settings(SettingsStore::copyOf(Directories::settingsFile())), m_databases(effect)
{
}

Library &HeadlessLibrary::library()
{
    if (!m_library) {
        m_library = std::make_unique<Library>(
            LibraryServices{.settings = m_settings.get(), .databases = &m_databases, .catalog = &m_catalog});
    }
    return *m_library;
}

void HeadlessLibrary::run(int milliseconds)
{
    QEventLoop loop;
    QTimer::singleShot(milliseconds, Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
}

void HeadlessLibrary::run(int milliseconds, const std::function<bool()> &isWaiting)
{
    QElapsedTimer timer;
    timer.start();
    // Turns of 2 ms, so that isWaiting is asked again soon; the last one may end just past the
    // limit.
    while (timer.elapsed() < milliseconds && isWaiting())
        run(2);
}
