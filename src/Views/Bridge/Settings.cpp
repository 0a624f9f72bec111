#include "Views/Bridge/Settings.h"

#include "Photos/AppSettings.h"
#include "Platform/System/SettingsStore.h"

#include <QCoreApplication>
#include <QMetaProperty>
#include <QProcess>
#include <QScopedValueRollback>

namespace
{
QList<QMetaProperty> storedProperties()
{
    QList<QMetaProperty> list;
    const QMetaObject &type = Settings::staticMetaObject;
    for (int index = type.propertyOffset(); index < type.propertyCount(); ++index)
        if (type.property(index).isWritable())
            list.append(type.property(index));
    return list;
}

QVariant stored(const SettingsStore &store, const QMetaProperty &setting)
{
    const QString key = QString::fromLatin1(setting.name());
    if (setting.typeId() == QMetaType::Bool) {
        const std::optional<bool> value = store.boolean(key);
        return value ? QVariant(*value) : QVariant();
    }
    const std::optional<QString> value = store.text(key);
    return value ? QVariant(*value) : QVariant();
}
} // namespace

Settings::Settings(SettingsStore *store, const AppSettings &settings, QObject *parent)
    : QObject(parent), m_store(store), m_launchLanguage(settings.launchLanguage())
{
    for (const QMetaProperty &setting : storedProperties())
        m_defaults.insert(QString::fromLatin1(setting.name()), setting.read(this));
    read();
    connect(store, &SettingsStore::changed, this, [this] {
        if (!m_writing && read())
            Q_EMIT changed();
    });
    connect(this, &Settings::changed, this, &Settings::write);
}

// A setting that was removed, or has another type, goes back to its default.
bool Settings::read()
{
    const QSignalBlocker blocker(this);
    bool different = false;
    for (const QMetaProperty &setting : storedProperties()) {
        const QVariant value = stored(*m_store, setting);
        const QVariant wanted = value.isValid() ? value : m_defaults.value(QString::fromLatin1(setting.name()));
        if (setting.read(this) != wanted)
            different = setting.write(this, wanted);
    }
    return different;
}

void Settings::write()
{
    const QScopedValueRollback writing(m_writing, true);
    for (const QMetaProperty &setting : storedProperties()) {
        const QString key = QString::fromLatin1(setting.name());
        const QVariant value = setting.read(this);
        const QVariant before = stored(*m_store, setting);
        if (value == (before.isValid() ? before : m_defaults.value(key)))
            continue;
        if (setting.typeId() == QMetaType::Bool)
            m_store->setBoolean(key, value.toBool());
        else
            m_store->setText(key, value.toString());
    }
}

QVariantList Settings::languages() const
{
    QVariantList list;
    for (const auto &[code, name] : AppSettings::languages())
        list.append(QVariantMap{{QStringLiteral("code"), code}, {QStringLiteral("name"), name}});
    return list;
}

bool Settings::restart()
{
    m_store->flush();
    const bool started = QProcess::startDetached(QCoreApplication::applicationFilePath(), {});
    if (started)
        QCoreApplication::quit();
    return started;
}
