/*
 * Collects the commands that QML declares as properties and files them under their keys once the
 * object is complete. Each is checked against those filed before it, so a key leads to one command
 * at most on a screen. A press then tries its names in order, and the command found runs unless it
 * decides about photos that are out of sight. Until completion both collections are empty and no
 * key finds anything.
 */
#include "Views/Keys/KeyTable.h"

#include "Library/Library.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Keys/KeyNames.h"

#include <QMetaEnum>
#include <QMetaProperty>

QList<QObject *> KeyTable::shortcuts() const
{
    QList<QObject *> list;
    for (KeyCommand *command : m_all) {
        // The first key speaks for the whole command: one that lists "P" before "Ctrl+P" is left
        // out.
        if (!command->keys().isEmpty() && KeyNames::hasModifier(command->keys().first()))
            list.append(command);
    }
    return list;
}

void KeyTable::runByKey(KeyCommand *command, const QString &key) const
{
    const auto *library = Bridge::find<Library>(qmlEngine(this));
    // The selection is only asked about for commands that decide; the others run at once, as does
    // everything when there is no library.
    if (!command->decides() || !library || library->view()->showsSelection())
        command->run(key);
}

KeyCommand *KeyTable::find(ViewState::Screen screen, const QString &key) const
{
    const QList<KeyCommand *> commands = m_byKey.value(key);
    const auto found = std::find_if(commands.begin(), commands.end(),
                                    [screen](const KeyCommand *command) { return command->holdsOn(screen); });
    return found == commands.end() ? nullptr : *found;
}

bool KeyTable::press(ViewState::Screen screen, const QStringList &names, bool isRepeat) const
{
    for (const QString &name : names) {
        KeyCommand *command = find(screen, name);
        if (command && (!isRepeat || command->repeats()))
            runByKey(command, name);
        // A key that means something here is used up even when its command didn't run, so a held
        // "Shift+F" can't fall through to "F".
        if (command)
            return true;
    }
    // Repeats that no command knows count as taken too, so they go no further.
    return isRepeat;
}

void KeyTable::componentComplete()
{
    const QMetaObject &type = *metaObject();
    // Starting after the properties of KeyTable itself leaves only those added in QML.
    for (int i = staticMetaObject.propertyCount(); i < type.propertyCount(); ++i) {
        auto *command = type.property(i).read(this).value<KeyCommand *>();
        if (!command)
            continue;
        command->setObjectName(QString::fromLatin1(type.property(i).name()));
        // Has to come before the command is filed, or it would find itself under its own keys and
        // fail.
        check(*command);
        m_all.append(command);
        for (const QString &key : command->keys())
            m_byKey[key].append(command);
    }
}

void KeyTable::check(const KeyCommand &command) const
{
    const auto fail = [&](const QString &what) {
        qFatal("The command %s: %s", qUtf8Printable(command.objectName()), qUtf8Printable(what));
    };
    for (const QString &key : command.keys()) {
        if (!KeyNames::isName(key))
            fail(QStringLiteral("no keyboard has the key “%1”").arg(key));
        const QMetaEnum screens = QMetaEnum::fromType<ViewState::Screen>();
        for (int i = 0; i < screens.keyCount(); ++i) {
            const auto screen = ViewState::Screen(screens.value(i));
            // A command without screens is compared on each of them, so it clashes with a command
            // that has the same key on just one.
            const KeyCommand *other = command.holdsOn(screen) ? find(screen, key) : nullptr;
            if (other)
                fail(QStringLiteral("%1 means %2 on the screen %3 already")
                         .arg(key, other->objectName(), QString::fromLatin1(screens.key(i))));
        }
    }
}
