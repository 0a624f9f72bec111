/*
 * Follows the desktop's colour scheme and its wish for animations over D-Bus, and hands files and
 * places to other programs. The constructor starts from a guess that needs no question, then asks
 * the settings portal without blocking. Answers and later change signals both end in take(), which
 * emits changed only when a value differs. settle() waits for the questions under way. Where no
 * file manager or map program takes a request, a folder or a web page is opened instead.
 */
#include "Views/Bridge/Desktop.h"

#include "Platform/System/FileNames.h"

#include <QDBusConnection>
#include <QDBusConnectionInterface>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusReply>
#include <QDBusVariant>
#include <QDesktopServices>
#include <QFile>
#include <QGuiApplication>
#include <QLocale>
#include <QPalette>
#include <QProcess>
#include <QUrl>

namespace
{
const QString portal = QStringLiteral("org.freedesktop.portal.Desktop");
const QString portalPath = QStringLiteral("/org/freedesktop/portal/desktop");
const QString portalSettings = QStringLiteral("org.freedesktop.portal.Settings");
const QString appearance = QStringLiteral("org.freedesktop.appearance");
const QString gnome = QStringLiteral("org.gnome.desktop.interface");
constexpr int patience = 150; // milliseconds that the first window may wait for the desktop
constexpr int unlimited = -1; // as long as the bus does

// What is known without asking: the name of a theme that was set for this session, else Qt's colours.
bool looksDark()
{
    // In small letters both Adwaita:dark and Breeze-Dark end in dark; a name with another ending
    // counts as light.
    const QString theme = qEnvironmentVariable("GTK_THEME").toLower();
    if (!theme.isEmpty())
        return theme.endsWith(QStringLiteral("dark"));
    const QPalette palette = QGuiApplication::palette();
    // Text that is lighter than its background means dark colours.
    return palette.color(QPalette::WindowText).lightness() > palette.color(QPalette::Window).lightness();
}

// Without one, asking would start a bus of its own, where no desktop answers: that takes longer than the window.
bool hasSessionBus()
{
    return qEnvironmentVariableIsSet("DBUS_SESSION_BUS_ADDRESS") ||
           QFile::exists(qEnvironmentVariable("XDG_RUNTIME_DIR") + QStringLiteral("/bus"));
}

QVariant unwrapped(QVariant value)
{
    // The portal's Read puts its value into one variant more than the change signal does, so
    // layers come off until a plain value is left.
    while (value.userType() == qMetaTypeId<QDBusVariant>())
        value = value.value<QDBusVariant>().variant();
    return value;
}
} // namespace

Desktop::Desktop(QObject *parent) : QObject(parent), m_dark(looksDark())
{
    // A theme set for the session isn't overruled by the desktop's answer. hasSessionBus() has to
    // come before sessionBus(), which already connects.
    if (!qEnvironmentVariableIsSet("GTK_THEME") && hasSessionBus() && QDBusConnection::sessionBus().isConnected())
        ask();
}

void Desktop::ask()
{
    QDBusConnection bus = QDBusConnection::sessionBus();
    // Listening starts before the questions, so that a change in between isn't missed.
    bus.connect(portal, portalPath, portalSettings, QStringLiteral("SettingChanged"), this,
                SLOT(settingChanged(QString, QString, QDBusVariant)));
    ask(appearance, QStringLiteral("color-scheme"), patience);
    ask(gnome, QStringLiteral("enable-animations"), patience);
}

void Desktop::ask(const QString &group, const QString &key, int patience)
{
    QDBusMessage question = QDBusMessage::createMethodCall(portal, portalPath, portalSettings, QStringLiteral("Read"));
    question.setArguments({group, key});
    // A child of this object, which is how settle() finds it.
    auto *answer = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(question, patience), this);
    connect(answer, &QDBusPendingCallWatcher::finished, this, [this, group, key, patience, answer] {
        const QDBusReply<QVariant> reply = *answer;
        const QDBusError::ErrorType error = answer->error().type();
        answer->deleteLater();
        if (reply.isValid())
            take(group, key, reply.value());
        else if (patience != unlimited && (error == QDBusError::NoReply || error == QDBusError::Timeout))
            ask(group, key, unlimited);
    });
}

void Desktop::settle()
{
    // The list is made once: a question that is repeated without a limit during this loop isn't in
    // it, so a slow desktop doesn't hold up the window for long.
    for (QDBusPendingCallWatcher *answer : findChildren<QDBusPendingCallWatcher *>())
        answer->waitForFinished();
}

void Desktop::take(const QString &group, const QString &key, const QVariant &value)
{
    const QVariant plain = unwrapped(value);
    bool dark = m_dark;
    bool still = m_still;
    // The portal knows 0 for no preference, 1 for dark and 2 for light; 0 and 2 both count as not
    // dark.
    if (group == appearance && key == QStringLiteral("color-scheme"))
        dark = plain.toUInt() == 1;
    else if (group == gnome && key == QStringLiteral("enable-animations"))
        still = !plain.toBool();
    // The change signal comes for other settings too; they alter neither value and end here.
    if (dark == m_dark && still == m_still)
        return;
    m_dark = dark;
    m_still = still;
    Q_EMIT changed();
}

void Desktop::settingChanged(const QString &group, const QString &key, const QDBusVariant &value)
{
    take(group, key, value.variant());
}

void Desktop::showInFileManager(const QString &path) const
{
    QDBusMessage request = QDBusMessage::createMethodCall(
        QStringLiteral("org.freedesktop.FileManager1"), QStringLiteral("/org/freedesktop/FileManager1"),
        QStringLiteral("org.freedesktop.FileManager1"), QStringLiteral("ShowItems"));
    const QByteArray address = "file://" + FileNames::toBytes(path).toPercentEncoding("/");
    request.setArguments({QStringList{QString::fromLatin1(address)}, QString()});
    // It has no parent, so settle() doesn't wait for it, and it has to delete itself once
    // answered.
    auto *answer = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(request));
    connect(answer, &QDBusPendingCallWatcher::finished, answer, [answer, path] {
        if (answer->isError())
            QDesktopServices::openUrl(QUrl::fromLocalFile(FileNames::folderOf(path)));
        answer->deleteLater();
    });
}

QUrl Desktop::mapAddress(const QPointF &place, bool hasMaps)
{
    // Plain digits, as few as give the same number back: 0.00001 doesn't turn into 1e-05.
    const auto degrees = [](double value) { return QString::number(value, 'f', QLocale::FloatingPointShortest); };
    const QString address = hasMaps ? QStringLiteral("geo:%1,%2")
                                    : QStringLiteral("https://www.openstreetmap.org/?mlat=%1&mlon=%2#map=15/%1/%2");
    // Latitude goes first in the address but is y in the point: (13.4, 52.5) gives geo:52.5,13.4.
    return QUrl(address.arg(degrees(place.y()), degrees(place.x())));
}

void Desktop::showOnMap(const QPointF &place)
{
    // Opening an address that no program takes would do nothing, without a word.
    auto *question = new QProcess(this);
    const auto open = [question, place](bool hasMaps) {
        QDesktopServices::openUrl(mapAddress(place, hasMaps));
        question->deleteLater();
    };
    // xdg-mime prints the name of the program that takes geo addresses, or nothing when there is
    // none.
    connect(question, &QProcess::finished, this,
            [question, open] { open(!question->readAllStandardOutput().trimmed().isEmpty()); });
    // A process that can't start never emits finished, so this is the other way to open(). A crash
    // emits both signals and is left to the one above, or the map would open twice.
    connect(question, &QProcess::errorOccurred, this, [open](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart)
            open(false);
    });
    question->start(QStringLiteral("xdg-mime"),
                    {QStringLiteral("query"), QStringLiteral("default"), QStringLiteral("x-scheme-handler/geo")});
}
