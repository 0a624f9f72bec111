/*
 * Plays the desktop's file chooser service on a private D-Bus daemon, to see what FilePortal does
 * when that service vanishes. The fake service accepts the call and never sends a result. Once its
 * connection is dropped, the chooser has to report unavailable() exactly once instead of waiting
 * on.
 */
#include "Views/Window/FilePortal.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusObjectPath>
#include <QDBusVirtualObject>
#include <QProcess>
#include <QSignalSpy>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
// The desktop's service, with a dialog that nobody answers.
struct Portal : QDBusVirtualObject {
    QString introspect(const QString &) const override { return {}; }
    bool handleMessage(const QDBusMessage &call, const QDBusConnection &bus) override
    {
        isOpen = true;
        return bus.send(call.createReply(QVariant::fromValue(QDBusObjectPath(call.path()))));
    }
    bool isOpen = false;
};
} // namespace

TEST(FilePortal, AnswersWhenTheDesktopsServiceEndsWithItsDialogOpen)
{
    QProcess daemon;
    daemon.start(QStringLiteral("dbus-daemon"),
                 {QStringLiteral("--session"), QStringLiteral("--nofork"), QStringLiteral("--print-address")});
    ASSERT_TRUE(daemon.waitForStarted() && daemon.waitForReadyRead());
    const QByteArray address = daemon.readLine().trimmed();
    // Has to be set before anything here asks for the session bus, as Qt connects to it once and
    // keeps that connection.
    qputenv("DBUS_SESSION_BUS_ADDRESS", address);
    const QString name = QStringLiteral("portal");
    Portal portal;
    {
        QDBusConnection bus = QDBusConnection::connectToBus(QString::fromLatin1(address), name);
        ASSERT_TRUE(bus.registerVirtualObject(QStringLiteral("/org/freedesktop/portal/desktop"), &portal));
        ASSERT_TRUE(bus.registerService(QStringLiteral("org.freedesktop.portal.Desktop")));
    }

    auto *chooser = new FilePortal;
    QSignalSpy unavailable(chooser, &FilePortal::unavailable);
    chooser->open(QStringLiteral("Choose a Folder"), QStringLiteral("Open"));
    ASSERT_TRUE(eventually([&] { return portal.isOpen; }));
    EXPECT_EQ(unavailable.count(), 0);
    // The connection closes when its last QDBusConnection is gone, hence the block around bus
    // above. Then the daemon takes the service's name away.
    QDBusConnection::disconnectFromBus(name);
    EXPECT_TRUE(eventually([&] { return unavailable.count() == 1; }));

    daemon.terminate();
    daemon.waitForFinished();
}
