/*
 * Checks that settings outlive the store that wrote them, keep their types and are shared between
 * stores on one file. Values go in through one store, and a later store on the same path reads
 * them back. A store writes on flush() or at its end, so the blocks and temporaries here decide
 * what the next one finds.
 */
#include "Platform/System/SettingsStore.h"

#include <QSignalSpy>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(SettingsStore, KeepsValuesWithTheirTypes)
{
    QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("new/settings.json"));
    const StoredSetting<QString> text{"key"};
    const StoredSetting<double> one{"one"}, half{"half"};
    const StoredSetting<QList<QByteArray>> folders{"folders"};
    {
        SettingsStore store(file);
        store.set(text, QStringLiteral("true"));
        store.set(one, 1);
        store.set(half, 0.5);
        // The length 2 is given because the zero byte would otherwise end the bytes at once. 0xFF
        // isn't valid UTF-8, and the empty entry must come back too.
        store.set(folders, {QByteArray("\0\xFF", 2), {}});
    }
    SettingsStore store(file);
    EXPECT_EQ(store.get(StoredSetting<bool>{"key", true}), true); // of another type: not there
    EXPECT_FALSE(store.stored(StoredSetting<double>{"key"}));
    EXPECT_EQ(store.get(text), QStringLiteral("true"));
    EXPECT_EQ(store.stored(StoredSetting<bool>{"one"}), true);
    EXPECT_FALSE(store.stored(StoredSetting<bool>{"half"}));
    EXPECT_EQ(store.get(folders), (QList<QByteArray>{QByteArray("\0\xFF", 2), {}}));
}

TEST(SettingsStore, TellsOnlyOfRealChanges)
{
    SettingsStore store;
    QSignalSpy changes(&store, &SettingsStore::changed);
    store.set(StoredSetting<bool>{"a"}, true);
    store.set(StoredSetting<bool>{"a"}, true);
    store.remove(StoredSetting<bool>{"b"});
    EXPECT_EQ(changes.size(), 1);
}

TEST(SettingsStore, TwoProcessesKeepWhatTheOtherChanged)
{
    QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("settings.json"));
    const StoredSetting<double> first{"first"}, second{"second"};
    SettingsStore one(file);
    one.set(first, 1);
    one.set(second, 1);
    one.flush();
    SettingsStore other(file);
    other.set(first, 2);
    other.flush();
    // Nothing told this store of the 2 in the file. Its flush may write only what it changed
    // itself, or first would fall back to 1.
    one.set(second, 3);
    one.flush();
    other.remove(second);
    other.flush();
    EXPECT_EQ(SettingsStore(file).get(first), 2);
    EXPECT_FALSE(SettingsStore(file).stored(second));
}

TEST(SettingsStore, ACopyNeverGetsIntoTheFile)
{
    QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("settings.json"));
    const StoredSetting<double> number{"number"};
    // This temporary store ends with the statement, so the 1 is written before the copy is made.
    SettingsStore(file).set(number, 1);
    {
        const auto copy = SettingsStore::copyOf(file);
        EXPECT_EQ(copy->get(number), 1);
        copy->set(number, 2);
        EXPECT_EQ(copy->get(number), 2);
    }
    EXPECT_EQ(SettingsStore(file).get(number), 1);
}
