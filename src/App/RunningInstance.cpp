/*
 * Makes this process the window or hands its folder to one that is open, over a local socket with
 * a name in the cache folder. takes() gets the start lock, tries to connect, and calls listen()
 * while it still holds the lock, so that the next start in line finds a server. From then on,
 * later starts arrive in answer(), which replies with Taken and emits called(). A request is one
 * line: folder and activation token, percent-encoded so that a space or line break inside them
 * cannot end a part.
 */
#include "App/RunningInstance.h"

#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QLocalSocket>
#include <QThread>
#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace
{
constexpr int LongestStart = 10000; // milliseconds until a window that is just being made answers
constexpr int Pause = 50;
const QByteArray Taken = "taken\n";

bool isListening(const QString &name)
{
    QLocalSocket socket;
    socket.connectToServer(name);
    return socket.waitForConnected(LongestStart);
}

// Of two that start at once, one waits for the other. The system ends such a lock with its process, and writes nothing
// to the disk for it: the start would wait for that.
class StartLock
{
public:
    explicit StartLock(const QString &name)
        : m_file(::open(FileNames::toBytes(name).constData(), O_RDWR | O_CREAT | O_CLOEXEC, 0600))
    {
        for (int waited = 0; waited < LongestStart && isTaken(); waited += Pause)
            QThread::msleep(Pause);
    }
    ~StartLock()
    {
        if (m_file >= 0)
            ::close(m_file);
    }
    StartLock(const StartLock &) = delete;
    StartLock &operator=(const StartLock &) = delete;

private:
    // Asking also takes the lock: the call that finds it free returns false and holds it until the
    // file is closed. A file that could not be opened counts as free, so the start goes on without
    // waiting.
    bool isTaken() const { return m_file >= 0 && ::flock(m_file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; }

    const int m_file;
};

// The desktop lets a window come forward only for whom the user has just started.
QByteArray activation()
{
    return qgetenv("XDG_ACTIVATION_TOKEN");
}
} // namespace

bool RunningInstance::takes(const QString &folder)
{
    const QString name = Directories::cache() + QStringLiteral("/window");
    (void)Files::makeFolder(Directories::cache());
    if (qEnvironmentVariableIsSet(Successor)) {
        qunsetenv(Successor);
        // The probe leaves without sending a line, so answer() in the old process emits nothing
        // for it.
        for (int waited = 0; waited < LongestStart && isListening(name); waited += Pause)
            QThread::msleep(Pause);
    }
    const StartLock alone(name + QStringLiteral(".start"));
    QLocalSocket socket;
    socket.connectToServer(name);
    if (socket.waitForConnected(LongestStart)) {
        socket.write(FileNames::toBytes(folder).toPercentEncoding("/") + ' ' + activation().toPercentEncoding() + '\n');
        if (socket.waitForReadyRead(LongestStart) && socket.readAll() == Taken)
            return true;
    }
    listen(name);
    return false;
}

void RunningInstance::listen(const QString &name)
{
    QLocalServer::removeServer(name); // left by a crash
    m_server.setSocketOptions(QLocalServer::UserAccessOption);
    connect(&m_server, &QLocalServer::newConnection, this, &RunningInstance::answer);
    connect(qApp, &QCoreApplication::aboutToQuit, &m_server, &QLocalServer::close);
    if (!m_server.listen(name))
        qWarning("A second start will open a second window (%s)", qPrintable(m_server.errorString()));
}

void RunningInstance::answer()
{
    while (QLocalSocket *caller = m_server.nextPendingConnection()) {
        connect(caller, &QLocalSocket::disconnected, caller, &QObject::deleteLater);
        const auto read = [this, caller] {
            if (!caller->canReadLine())
                return;
            const QList<QByteArray> parts = caller->readLine().trimmed().split(' ');
            // The reply goes out before called() is emitted, so the other start need not wait for
            // what the receivers do.
            caller->write(Taken);
            caller->flush();
            if (parts.size() > 1 && !parts[1].isEmpty())
                qputenv("XDG_ACTIVATION_TOKEN", QByteArray::fromPercentEncoding(parts[1]));
            Q_EMIT called(FileNames::fromBytes(QByteArray::fromPercentEncoding(parts[0])));
        };
        connect(caller, &QLocalSocket::readyRead, this, read);
        // The line may have arrived before readyRead was connected, and no further signal would
        // come for it.
        read();
    }
}
