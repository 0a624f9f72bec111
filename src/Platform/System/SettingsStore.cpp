#include "SettingsStore.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QThread>
#include <QtDebug>

namespace
{
const QString bytesKey = QStringLiteral("base64");

QJsonValue fromBytes(const QByteArray &bytes)
{
    return QJsonObject{{bytesKey, QString::fromLatin1(bytes.toBase64())}};
}

std::optional<QByteArray> toBytes(const QJsonValue &value)
{
    const QJsonValue text = value.toObject().value(bytesKey);
    return text.isString() ? std::optional(QByteArray::fromBase64(text.toString().toLatin1())) : std::nullopt;
}
} // namespace

SettingsStore::SettingsStore(const QString &file, QObject *parent) : QObject(parent), m_file(file)
{
    if (m_file.isEmpty() || !Files::exists(m_file))
        return;
    const auto bytes = Files::read(m_file, 64 << 20);
    QJsonParseError error;
    const auto document = QJsonDocument::fromJson(bytes ? *bytes : QByteArray(), &error);
    m_values = document.object();
    if (error.error == QJsonParseError::NoError)
        return;
    qWarning("Settings: %s can't be read and is kept as %s.damaged", qPrintable(m_file), qPrintable(m_file));
    (void)Files::remove(m_file + QStringLiteral(".damaged"));
    (void)Files::moveWithoutReplacing(m_file, m_file + QStringLiteral(".damaged"));
}

SettingsStore::~SettingsStore()
{
    flush();
}

QJsonValue SettingsStore::value(const QString &key) const
{
    const QMutexLocker locker(&m_lock);
    return m_values.value(key);
}

std::optional<bool> SettingsStore::boolean(const QString &key) const
{
    const QJsonValue found = value(key);
    const bool truth = found.isBool() || (found.isDouble() && (found.toDouble() == 0 || found.toDouble() == 1));
    return truth ? std::optional(found.toBool() || found.toDouble() == 1) : std::nullopt;
}

std::optional<double> SettingsStore::number(const QString &key) const
{
    const QJsonValue found = value(key);
    return found.isDouble() ? std::optional(found.toDouble()) : std::nullopt;
}

std::optional<QString> SettingsStore::text(const QString &key) const
{
    const QJsonValue found = value(key);
    return found.isString() ? std::optional(found.toString()) : std::nullopt;
}

std::optional<QStringList> SettingsStore::texts(const QString &key) const
{
    const QJsonValue found = value(key);
    if (!found.isArray())
        return std::nullopt;
    QStringList list;
    for (const QJsonValue &item : found.toArray()) {
        if (!item.isString())
            return std::nullopt;
        list.append(item.toString());
    }
    return list;
}

std::optional<QByteArray> SettingsStore::bytes(const QString &key) const
{
    return toBytes(value(key));
}

std::optional<QList<QByteArray>> SettingsStore::byteLists(const QString &key) const
{
    const QJsonValue found = value(key);
    if (!found.isArray())
        return std::nullopt;
    QList<QByteArray> list;
    for (const QJsonValue &item : found.toArray()) {
        const auto bytes = toBytes(item);
        if (!bytes)
            return std::nullopt;
        list.append(*bytes);
    }
    return list;
}

void SettingsStore::setTexts(const QString &key, const QStringList &value)
{
    set(key, QJsonArray::fromStringList(value));
}

void SettingsStore::setBytes(const QString &key, const QByteArray &value)
{
    set(key, fromBytes(value));
}

void SettingsStore::setByteLists(const QString &key, const QList<QByteArray> &value)
{
    QJsonArray list;
    for (const QByteArray &bytes : value)
        list.append(fromBytes(bytes));
    set(key, list);
}

void SettingsStore::remove(const QString &key)
{
    set(key, QJsonValue::Undefined);
}

void SettingsStore::set(const QString &key, const QJsonValue &value)
{
    {
        const QMutexLocker locker(&m_lock);
        if (m_values.value(key) == value)
            return;
        if (value.isUndefined())
            m_values.remove(key);
        else
            m_values.insert(key, value);
        if (!m_file.isEmpty() && !std::exchange(m_savePending, true))
            m_writer.async([this] { save(); });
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
    QJsonObject values;
    {
        const QMutexLocker locker(&m_lock);
        m_savePending = false;
        values = m_values;
    }
    auto saved = Files::makeFolder(FileNames::folderOf(m_file));
    if (saved)
        saved = Files::writeAtomically(m_file, QJsonDocument(values).toJson());
    if (!saved)
        qWarning("Settings: can't be saved (%s)", qPrintable(saved.reason()));
}

void SettingsStore::flush()
{
    m_writer.wait();
}
