#include "SettingsStore.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/Unsaved.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QLockFile>
#include <QThread>
#include <QtDebug>

namespace
{
constexpr std::chrono::milliseconds LongestWait(2000);
const QString bytesKey = QStringLiteral("base64");

std::optional<QJsonObject> readFile(const QString &file)
{
    const auto bytes = Files::read(file, 64 << 20);
    QJsonParseError error;
    const auto document = QJsonDocument::fromJson(bytes ? *bytes : QByteArray(), &error);
    return error.error == QJsonParseError::NoError ? std::optional(document.object()) : std::nullopt;
}

template <typename T, typename Read>
bool readList(const QJsonValue &stored, QList<T> &list, const Read &read)
{
    for (const QJsonValue &item : stored.toArray()) {
        T value;
        if (!read(item, value))
            return false;
        list.append(value);
    }
    return stored.isArray();
}
} // namespace

SettingsStore::SettingsStore(const QString &file, QObject *parent) : QObject(parent), m_file(file)
{
    if (m_file.isEmpty() || !Files::exists(m_file))
        return;
    const auto stored = readFile(m_file);
    m_values = stored.value_or(QJsonObject());
    if (stored)
        return;
    qWarning("Settings: %s can't be read and is kept as %s.damaged", qPrintable(m_file), qPrintable(m_file));
    (void)Files::remove(m_file + QStringLiteral(".damaged"));
    (void)Files::moveWithoutReplacing(m_file, m_file + QStringLiteral(".damaged"));
}

std::unique_ptr<SettingsStore> SettingsStore::copyOf(const QString &file)
{
    auto copy = std::make_unique<SettingsStore>();
    copy->m_values = readFile(file).value_or(QJsonObject());
    return copy;
}

SettingsStore::~SettingsStore()
{
    flush();
}

QJsonValue SettingsStore::value(const char *key) const
{
    const QMutexLocker locker(&m_lock);
    return m_values.value(QLatin1String(key));
}

bool SettingsStore::read(const QJsonValue &stored, bool &value)
{
    value = stored.toBool() || stored.toDouble() == 1;
    return stored.isBool() || (stored.isDouble() && (stored.toDouble() == 0 || stored.toDouble() == 1));
}

bool SettingsStore::read(const QJsonValue &stored, double &value)
{
    value = stored.toDouble();
    return stored.isDouble();
}

bool SettingsStore::read(const QJsonValue &stored, QString &value)
{
    value = stored.toString();
    return stored.isString();
}

bool SettingsStore::read(const QJsonValue &stored, QStringList &value)
{
    return readList(stored, value, qOverload<const QJsonValue &, QString &>(&SettingsStore::read));
}

bool SettingsStore::read(const QJsonValue &stored, QByteArray &value)
{
    const QJsonValue text = stored.toObject().value(bytesKey);
    value = QByteArray::fromBase64(text.toString().toLatin1());
    return text.isString();
}

bool SettingsStore::read(const QJsonValue &stored, QList<QByteArray> &value)
{
    return readList(stored, value, qOverload<const QJsonValue &, QByteArray &>(&SettingsStore::read));
}

QJsonValue SettingsStore::json(const QStringList &value)
{
    return QJsonArray::fromStringList(value);
}

QJsonValue SettingsStore::json(const QByteArray &value)
{
    return QJsonObject{{bytesKey, QString::fromLatin1(value.toBase64())}};
}

QJsonValue SettingsStore::json(const QList<QByteArray> &value)
{
    QJsonArray list;
    for (const QByteArray &bytes : value)
        list.append(json(bytes));
    return list;
}

void SettingsStore::put(const char *name, const QJsonValue &value)
{
    const QString key = QString::fromLatin1(name);
    {
        const QMutexLocker locker(&m_lock);
        if (m_values.value(key) == value)
            return;
        if (value.isUndefined())
            m_values.remove(key);
        else
            m_values.insert(key, value);
        m_changed.insert(key);
        if (!m_file.isEmpty() && !std::exchange(m_savePending, true))
            m_writer.async([this, unsaved = std::make_shared<const Unsaved>()] { save(); });
    }
    if (QThread::currentThread() == thread())
        Q_EMIT changed(key);
    else
        QMetaObject::invokeMethod(
            this, [this, key] { Q_EMIT changed(key); }, Qt::QueuedConnection);
}

void SettingsStore::save()
{
    QThread::msleep(20); // several settings that change together become one write
    auto saved = Files::makeFolder(FileNames::folderOf(m_file));
    // Another process may have changed other settings meanwhile.
    QLockFile alone(m_file + QStringLiteral(".lock"));
    (void)alone.tryLock(LongestWait);
    QJsonObject values;
    QSet<QString> changed;
    {
        const auto stored = readFile(m_file);
        const QMutexLocker locker(&m_lock);
        m_savePending = false;
        values = stored.value_or(m_values);
        changed = std::exchange(m_changed, {});
        for (const QString &key : std::as_const(changed))
            m_values.contains(key) ? void(values.insert(key, m_values.value(key))) : values.remove(key);
    }
    if (saved)
        saved = Files::writeAtomically(m_file, QJsonDocument(values).toJson());
    if (saved)
        return;
    qWarning("Settings: can't be saved (%s)", qPrintable(saved.reason()));
    const QMutexLocker locker(&m_lock);
    m_changed += changed; // next time
}

void SettingsStore::flush()
{
    m_writer.wait();
}
