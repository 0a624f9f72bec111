/*
 * Asks the desktop's portal for a folder or a file name over the D-Bus session bus. open()
 * subscribes to the response before it sends the call, and the user's choice arrives later in
 * responded(). Errors and a vanished service lead to giveUp() instead. Both ends emit their signal
 * and then call deleteLater(), so an object must live on the heap and serves for one open().
 */
#include "Views/Window/FilePortal.h"

#include "Platform/System/FileNames.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusServiceWatcher>
#include <QGuiApplication>
#include <QRandomGenerator>
#include <QWindow>

namespace
{
const QString portal = QStringLiteral("org.freedesktop.portal.Desktop");

// The window that the chooser belongs to. Wayland has no such name without asking the compositor for one.
QString parentWindow()
{
    const QWindow *window = QGuiApplication::focusWindow();
    const bool named = window && QGuiApplication::platformName() == QStringLiteral("xcb");
    // The portal takes the X11 window id in hexadecimal: id 255 becomes "x11:ff". An empty string
    // means no parent.
    return named ? QStringLiteral("x11:%1").arg(window->winId(), 0, 16) : QString();
}
} // namespace

void FilePortal::open(const QString &title, const QString &button, const QString &name)
{
    QDBusConnection bus = QDBusConnection::sessionBus();
    if (!bus.isConnected())
        return giveUp();
    // The answer may come before the call returns, so its address is agreed on beforehand.
    const QString token = QStringLiteral("quirn%1").arg(QRandomGenerator::global()->generate());
    // The portal builds the request's path from the caller's unique name, without its colon and
    // with underscores for dots. ":1.42" and the token "quirn7" give a path that ends in
    // "1_42/quirn7".
    const QString sender = bus.baseService().mid(1).replace(QLatin1Char('.'), QLatin1Char('_'));
    const QString request = QStringLiteral("/org/freedesktop/portal/desktop/request/%1/%2").arg(sender, token);
    bus.connect(portal, request, QStringLiteral("org.freedesktop.portal.Request"), QStringLiteral("Response"), this,
                SLOT(responded(uint, QVariantMap)));

    QDBusMessage call = QDBusMessage::createMethodCall(
        portal, QStringLiteral("/org/freedesktop/portal/desktop"), QStringLiteral("org.freedesktop.portal.FileChooser"),
        name.isEmpty() ? QStringLiteral("OpenFile") : QStringLiteral("SaveFile"));
    // The token must be the one in the path above, or the response would come from an object that
    // nobody listens to.
    QVariantMap options = {{QStringLiteral("handle_token"), token},
                           {QStringLiteral("accept_label"), button},
                           {QStringLiteral("modal"), true}};
    if (name.isEmpty())
        options.insert(QStringLiteral("directory"), true);
    else
        options.insert(QStringLiteral("current_name"), name);
    call.setArguments({parentWindow(), title, options});
    auto *answer = new QDBusPendingCallWatcher(bus.asyncCall(call), this);
    // Success only means that the request was accepted. The choice itself comes through
    // responded().
    connect(answer, &QDBusPendingCallWatcher::finished, this, [this, answer] {
        if (answer->isError())
            giveUp();
    });
    // A service that ends takes its dialog along and never answers. One that the call starts had no owner before.
    auto *service = new QDBusServiceWatcher(portal, bus, QDBusServiceWatcher::WatchForOwnerChange, this);
    connect(service, &QDBusServiceWatcher::serviceOwnerChanged, this, [this](const QString &, const QString &before) {
        if (!before.isEmpty())
            giveUp();
    });
}

void FilePortal::giveUp()
{
    Q_EMIT unavailable();
    // Deferred, because this runs inside a signal handler of one of the object's own children.
    deleteLater();
}

void FilePortal::responded(uint response, const QVariantMap &results)
{
    const QStringList addresses = results.value(QStringLiteral("uris")).toStringList();
    // Any response but 0 means that nothing was chosen, which leaves the address and so the path
    // empty.
    const QByteArray address = response == 0 && !addresses.isEmpty() ? addresses.first().toLatin1() : QByteArray();
    const QByteArray path = QByteArray::fromPercentEncoding(address);
    Q_EMIT chosen(path.startsWith("file://") ? FileNames::standardized(FileNames::fromBytes(path.mid(7))) : QString());
    deleteLater();
}
