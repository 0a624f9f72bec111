#pragma once

#include "App/Program.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Library/UndoHistory.h"
#include "Photos/Setting.h"
#include "Platform/System/Directories.h"
#include "Support/PhotoFiles.h"
#include "Views/Bridge/Bridge.h"

#include <QDir>
#include <QFile>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include <gtest/gtest.h>

// The whole program in a home of its own, used as people use it: with keys and clicks.
class ProgramTest : public testing::Test
{
protected:
    ProgramTest()
    {
        for (const char *place : {"XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME"})
            qputenv(place, m_home.filePath(QString::fromLatin1(place)).toLocal8Bit());
        qunsetenv("DBUS_SESSION_BUS_ADDRESS"); // the desktop of whoever runs the tests stays out of them
    }

    QString folder(const QString &name, int photos)
    {
        const QString path = m_home.filePath(name);
        QDir().mkpath(path);
        const QByteArray photo = PhotoFiles::jpeg(PhotoFiles::fourFields({47, 33}));
        for (int i = 0; i < photos; ++i) {
            QFile file(path + QStringLiteral("/%1.jpg").arg(QChar('a' + i)));
            EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write(photo) == photo.size());
        }
        return path;
    }

    void start(const QStringList &arguments = {})
    {
        m_program = std::make_unique<Program>(QStringList{QStringLiteral("quirn")} + arguments);
        ASSERT_TRUE(m_program->open());
        ASSERT_TRUE(QTest::qWaitForWindowActive(window()));
        waitFor([this] { return window()->property("drawn").toBool(); }); // photos follow the first frame
    }
    void quit() { m_program.reset(); }
    // A later start, with nothing to ask.
    void startWith(const QString &path, int photos)
    {
        SettingsStore(Directories::settingsFile()).set(Setting::onboardingDone, true);
        start({path});
        // As people do: they have seen a photo before they press a key for it.
        waitFor([&] { return library()->visible()->count() == photos && library()->view()->showsSelection(); });
    }

    Library *library() const { return Bridge::find<Library>(m_program->engine()); }
    QQuickWindow *window() const { return qobject_cast<QQuickWindow *>(m_program->window()); }
    static void waitFor(const std::function<bool()> &condition) { ASSERT_TRUE(eventually(condition)); }

    void press(int key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(QGuiApplication::focusWindow(), Qt::Key(key), modifiers);
    }
    void type(const QString &text)
    {
        for (const QChar letter : text)
            QTest::keyClick(QGuiApplication::focusWindow(), letter.toLatin1());
    }
    // What stands in a panel may come to rest later than it shows.
    static QQuickItem *waitUntilStill(const std::function<QQuickItem *()> &find)
    {
        QQuickItem *item = nullptr;
        QPointF place;
        int looks = 0;
        waitFor([&] {
            item = find();
            const QPointF now = item ? item->mapToScene({item->width() / 2, item->height() / 2}) : QPointF();
            looks = item && std::exchange(place, now) == now ? looks + 1 : 0;
            return looks >= 5;
        });
        return item;
    }
    // A click on what the screen names so.
    void click(const QString &name)
    {
        QQuickItem *item = nullptr;
        waitFor([&] { return (item = find(window()->contentItem(), name)) && item->isEnabled(); });
        ASSERT_TRUE(item) << name.toStdString();
        window()->grabWindow(); // until the next frame, what makes room for others lies on them
        QTest::mouseClick(window(), Qt::LeftButton, {},
                          item->mapToScene({item->width() / 2, item->height() / 2}).toPoint());
    }
    static QQuickItem *find(QQuickItem *parent, const QString &name)
    {
        for (QQuickItem *child : parent->childItems()) {
            if (!child->isVisible())
                continue;
            if (child->property("text").toString() == name && child->width() > 0)
                return child;
            if (QQuickItem *found = find(child, name))
                return found;
        }
        return nullptr;
    }
    bool shows(const QString &name) const { return find(window()->contentItem(), name); }
    // A line of an open menu; the window may have the same words.
    QQuickItem *menuLine(const QString &text) const
    {
        for (QQuickItem *layer : window()->contentItem()->childItems()) {
            if (QQuickItem *line = layer->inherits("QQuickOverlay") ? find(layer, text) : nullptr)
                return line;
        }
        return nullptr;
    }

    QTemporaryDir m_home;
    std::unique_ptr<Program> m_program;
};
