#pragma once

#include "Platform/System/Threads.h"

#include <QJsonObject>
#include <QMutex>
#include <QObject>
#include <optional>
#include <type_traits>

// A setting's key, with its type and what holds until it is stored. Photos/Setting.h lists them.
template <typename T>
struct StoredSetting {
    const char *key;
    T otherwise;
};

// The user's settings, each with its type. A value of another type counts as missing; only 0 and 1 also read as
// truth values. Reading and writing work from every thread; a write is visible to the next read at once and reaches
// the disk shortly after, whole or not at all; what other processes changed stays.
class SettingsStore : public QObject
{
    Q_OBJECT
public:
    // Without a file the settings last as long as the object.
    explicit SettingsStore(const QString &file = {}, QObject *parent = nullptr);
    ~SettingsStore() override;
    // What the file holds now, without a way back into it: for work that leaves no trace.
    static std::unique_ptr<SettingsStore> copyOf(const QString &file);

    // What is stored, if it has the setting's type; else what holds without it.
    template <typename T>
    std::optional<T> stored(const StoredSetting<T> &setting) const
    {
        T found{};
        return read(value(setting.key), found) ? std::optional(found) : std::nullopt;
    }
    template <typename T>
    T get(const StoredSetting<T> &setting) const
    {
        return stored(setting).value_or(setting.otherwise);
    }
    template <typename T>
    void set(const StoredSetting<T> &setting, const std::type_identity_t<T> &value)
    {
        put(setting.key, json(value));
    }
    template <typename T>
    void remove(const StoredSetting<T> &setting)
    {
        put(setting.key, QJsonValue::Undefined);
    }
    // Waits until everything is on the disk.
    void flush();

Q_SIGNALS:
    // On the main thread, only when the value is another one.
    void changed(const QString &key);

private:
    static bool read(const QJsonValue &stored, bool &value);
    static bool read(const QJsonValue &stored, double &value);
    static bool read(const QJsonValue &stored, QString &value);
    static bool read(const QJsonValue &stored, QStringList &value);
    static bool read(const QJsonValue &stored, QByteArray &value);
    static bool read(const QJsonValue &stored, QList<QByteArray> &value);
    template <typename T>
    static QJsonValue json(const T &value)
    {
        return value;
    }
    static QJsonValue json(const QStringList &value);
    static QJsonValue json(const QByteArray &value);
    static QJsonValue json(const QList<QByteArray> &value);

    QJsonValue value(const char *key) const;
    void put(const char *key, const QJsonValue &value);
    void save();

    const QString m_file;
    mutable QMutex m_lock;
    QJsonObject m_values;
    QSet<QString> m_changed; // since the last time they were saved
    bool m_savePending = false;
    SerialQueue m_writer{QStringLiteral("settings")};
};
