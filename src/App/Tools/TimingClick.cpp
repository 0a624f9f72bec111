/*
 * Sends texts as signals on the session bus and connects receivers to them. Both sides use the
 * same path, interface and name, which have to agree for a text to arrive.
 */
#include "App/Tools/TimingClick.h"

#include <QDBusConnection>
#include <QDBusConnectionInterface>
#include <QDBusMessage>

namespace
{
const QString Path = QStringLiteral("/com/harvlet/quirn");
const QString Interface = QStringLiteral("com.harvlet.quirn.timing");
const QString Name = QStringLiteral("click");
} // namespace

int TimingClick::send(const Command &command)
{
    const QDBusConnection bus = QDBusConnection::sessionBus();
    for (const QString &text : command.names()) {
        // Each text travels in a signal of its own, so a receiver's slot is called once for each.
        QDBusMessage click = QDBusMessage::createSignal(Path, Interface, Name);
        click << text;
        (void)bus.send(click);
    }
    // Messages arrive in order: once the bus has answered, it has the others too.
    if (bus.isConnected())
        (void)bus.interface()->isServiceRegistered(bus.baseService());
    return Command::Fine;
}

// The empty service name accepts the signal from any sender.
void TimingClick::listen(QObject *receiver, const char *slot)
{
    (void)QDBusConnection::sessionBus().connect({}, Path, Interface, Name, receiver, slot);
}
