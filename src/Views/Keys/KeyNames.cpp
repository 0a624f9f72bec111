/*
 * Turns key presses into the portable names under which commands are filed, and those names into
 * text for people. One press can yield several names, the closest first, so a caller tries them in
 * order. Display goes the other way: arrows and Shift become symbols, and Qt translates the rest.
 * Two checks on names stand beside this, and nothing is kept between calls except constant tables.
 */
#include "Views/Keys/KeyNames.h"

#include <QCoreApplication>
#include <QHash>
#include <QKeyEvent>
#include <QKeySequence>

namespace
{
const QString shift = QStringLiteral("Shift+");

// Qt looks for them in our translations.
[[maybe_unused]] constexpr const char *translated[] = {
    QT_TRANSLATE_NOOP("QShortcut", "Ctrl"),      QT_TRANSLATE_NOOP("QShortcut", "Shift"),
    QT_TRANSLATE_NOOP("QShortcut", "Alt"),       QT_TRANSLATE_NOOP("QShortcut", "Return"),
    QT_TRANSLATE_NOOP("QShortcut", "Esc"),       QT_TRANSLATE_NOOP("QShortcut", "Space"),
    QT_TRANSLATE_NOOP("QShortcut", "Tab"),       QT_TRANSLATE_NOOP("QShortcut", "Del"),
    QT_TRANSLATE_NOOP("QShortcut", "Backspace"),
};

// Some keyboards, the French ones among them, write digits only with Shift. X11 and Wayland number the places of the
// keys alike.
QString plainDigit(const QKeyEvent &press)
{
    // Places 10 to 19 are the digit row: 10 gives (10 - 9) % 10 = 1, and 19 gives 10 % 10 = 0.
    // With Shift held, the text of the press already has the digit on such keyboards.
    const quint32 place = press.nativeScanCode();
    const bool isDigit = place >= 10 && place <= 19 && !press.modifiers().testFlag(Qt::ShiftModifier);
    return isDigit ? QString::number((place - 9) % 10) : QString();
}

// The keys that write nothing, whatever else is held with them.
QString specialKey(int key)
{
    static const QHash<int, QString> aliases = {{Qt::Key_Enter, QStringLiteral("Return")},
                                                {Qt::Key_Backtab, QStringLiteral("Tab")}};
    // Qt numbers these keys in one run from Escape to PageDown, arrows included. Function keys lie
    // beyond it and get no name here.
    if (key == Qt::Key_Space || (key >= Qt::Key_Escape && key <= Qt::Key_PageDown))
        return aliases.value(key, QKeySequence(key).toString(QKeySequence::PortableText));
    return {};
}

QString shownKey(const QString &key)
{
    static const QHash<QString, QString> symbols = {{QStringLiteral("Left"), QStringLiteral("←")},
                                                    {QStringLiteral("Right"), QStringLiteral("→")},
                                                    {QStringLiteral("Up"), QStringLiteral("↑")},
                                                    {QStringLiteral("Down"), QStringLiteral("↓")}};
    const auto native = [](const QString &name) {
        return QKeySequence::fromString(name, QKeySequence::PortableText).toString(QKeySequence::NativeText);
    };
    // Must come before the Shift branch, which strips only a leading "Shift+" and knows no other
    // modifier.
    if (KeyNames::hasModifier(key)) {
        const QString arrow = key.section(u'+', -1); // Qt has no symbols for them
        return symbols.contains(arrow) ? native(key).replace(arrow, symbols[arrow]) : native(key);
    }
    const bool shifted = key.startsWith(shift);
    const QString plain = shifted ? key.mid(shift.size()) : key;
    const QString name = symbols.value(plain, native(plain));
    return shifted ? QStringLiteral("⇧") + name : name;
}
} // namespace

QString KeyNames::shown(const QStringList &keys)
{
    const auto isDigit = [](const QString &key) { return key.size() == 1 && key.front().isDigit(); };
    // Only the two ends are read, so the digits must be listed in order and without gaps: "1" to
    // "5" give "1–5", while just two give "1 / 2".
    if (keys.size() > 2 && std::all_of(keys.begin(), keys.end(), isDigit))
        return keys.first() + QStringLiteral("–") + keys.last();
    QStringList shown;
    for (const QString &key : keys)
        shown.append(shownKey(key));
    return shown.join(QStringLiteral(" / "));
}

QStringList KeyNames::namesOf(const QKeyEvent &press)
{
    if (const QString key = specialKey(press.key()); !key.isEmpty()) {
        // Qt reports Shift and Tab as Backtab, so that key counts as shifted whatever its
        // modifiers say: it yields "Shift+Tab", then "Tab".
        const bool shifted = press.modifiers().testFlag(Qt::ShiftModifier) || press.key() == Qt::Key_Backtab;
        return shifted ? QStringList{shift + key, key} : QStringList{key};
    }
    if (press.modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier))
        return {};
    QStringList names;
    const QString text = press.text();
    // Shift with F yields "Shift+F", then "F", so a command on the plain letter still answers when
    // none wants Shift.
    if (text.size() == 1) {
        if (press.modifiers().testFlag(Qt::ShiftModifier)) // Caps Lock isn't meant
            names.append(shift + text.toUpper());
        names.append(text.toUpper());
    }
    // Comes last, as the closest name is what the key writes: a French "&" at place 10 yields "&",
    // then "1".
    if (const QString digit = plainDigit(press); !digit.isEmpty())
        names.append(digit);
    return names;
}

bool KeyNames::isName(const QString &key)
{
    // Parsing and writing back must give the same spelling: "shift+f" comes back as "Shift+F" and
    // is refused. Empty text has no key in it, and a sequence of two has too many.
    const QKeySequence parsed = QKeySequence::fromString(key, QKeySequence::PortableText);
    return parsed.count() == 1 && parsed[0].key() != Qt::Key_unknown &&
           parsed.toString(QKeySequence::PortableText) == key;
}

bool KeyNames::hasModifier(const QString &key)
{
    static const QStringList modifiers = {QStringLiteral("Ctrl+"), QStringLiteral("Alt+"), QStringLiteral("Meta+")};
    return std::any_of(modifiers.begin(), modifiers.end(),
                       [&](const QString &modifier) { return key.contains(modifier); });
}
