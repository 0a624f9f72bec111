#pragma once

#include "Platform/System/Threads.h"

#include <QJsonObject>
#include <QMutex>
#include <QObject>
#include <optional>

// The user's settings, each with its type. A value of another type counts as missing; only 0 and 1 also read as
// truth values. Reading and writing work from every thread; a write is visible to the next read at once and reaches
// the disk shortly after, whole or not at all.
class SettingsStore : public QObject
{
    Q_OBJECT
public:
    // Without a file the settings last as long as the object.
    explicit SettingsStore(const QString &file = {}, QObject *parent = nullptr);
    ~SettingsStore() override;

    std::optional<bool> boolean(const QString &key) const;
    std::optional<double> number(const QString &key) const;
    std::optional<QString> text(const QString &key) const;
    std::optional<QStringList> texts(const QString &key) const;
    std::optional<QByteArray> bytes(const QString &key) const;
    std::optional<QList<QByteArray>> byteLists(const QString &key) const;

    void setBoolean(const QString &key, bool value) { set(key, value); }
    void setNumber(const QString &key, double value) { set(key, value); }
    void setText(const QString &key, const QString &value) { set(key, value); }
    void setTexts(const QString &key, const QStringList &value);
    void setBytes(const QString &key, const QByteArray &value);
    void setByteLists(const QString &key, const QList<QByteArray> &value);
    void remove(const QString &key);
    // Waits until everything is on the disk.
    void flush();

Q_SIGNALS:
    // On the main thread, only when the value is another one.
    void changed(const QString &key);

private:
    QJsonValue value(const QString &key) const;
    void set(const QString &key, const QJsonValue &value);
    void save();

    const QString m_file;
    mutable QMutex m_lock;
    QJsonObject m_values;
    bool m_savePending = false;
    SerialQueue m_writer{QStringLiteral("settings")};
};
