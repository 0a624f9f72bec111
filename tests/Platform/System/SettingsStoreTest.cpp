#include "Platform/System/SettingsStore.h"

#include <QSignalSpy>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(SettingsStore, KeepsValuesWithTheirTypes)
{
    QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("new/settings.json"));
    const QString key = QStringLiteral("key");
    {
        SettingsStore store(file);
        store.setText(key, QStringLiteral("true"));
        store.setNumber(QStringLiteral("one"), 1);
        store.setNumber(QStringLiteral("half"), 0.5);
        store.setByteLists(QStringLiteral("folders"), {QByteArray("\0\xFF", 2), {}});
    }
    SettingsStore store(file);
    EXPECT_FALSE(store.boolean(key));
    EXPECT_FALSE(store.number(key));
    EXPECT_EQ(store.text(key), QStringLiteral("true"));
    EXPECT_EQ(store.boolean(QStringLiteral("one")), true);
    EXPECT_FALSE(store.boolean(QStringLiteral("half")));
    EXPECT_EQ(store.byteLists(QStringLiteral("folders")), (QList<QByteArray>{QByteArray("\0\xFF", 2), {}}));
}

TEST(SettingsStore, TellsOnlyOfRealChanges)
{
    SettingsStore store;
    QSignalSpy changes(&store, &SettingsStore::changed);
    store.setBoolean(QStringLiteral("a"), true);
    store.setBoolean(QStringLiteral("a"), true);
    store.remove(QStringLiteral("b"));
    EXPECT_EQ(changes.size(), 1);
}
