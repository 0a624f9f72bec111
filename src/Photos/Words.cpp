#include "Words.h"

#include "Photos/Reason.h"

#include <QCoreApplication>
#include <algorithm>
#include <optional>

namespace
{
struct ReasonText {
    Reason::Text code;
    const char *text;
};

constexpr ReasonText reasonTexts[] = {
    {Reason::blurry, QT_TRANSLATE_NOOP("Words", "blurry")},
    {Reason::faceOutOfFocus, QT_TRANSLATE_NOOP("Words", "face out of focus")},
    {Reason::eyesClosed, QT_TRANSLATE_NOOP("Words", "eyes closed")},
    {Reason::overexposed, QT_TRANSLATE_NOOP("Words", "overexposed")},
    {Reason::underexposed, QT_TRANSLATE_NOOP("Words", "underexposed")},
    {Reason::softer, QT_TRANSLATE_NOOP("Words", "softer than similar shots")},
    {Reason::beaten, QT_TRANSLATE_NOOP("Words", "clearly beaten by a similar shot")},
    {Reason::lowScore, QT_TRANSLATE_NOOP("Words", "low overall score")},
    {Reason::noFace, QT_TRANSLATE_NOOP("Words", "no face visible, unlike similar shots")},
    {Reason::keeper, QT_TRANSLATE_NOOP("Words", "Recommended extra keeper")},
    {Reason::alternative, QT_TRANSLATE_NOOP("Words", "Worthwhile burst alternative")},
    {Reason::anotherFace, QT_TRANSLATE_NOOP("Words", "Adds another clear face")},
    {Reason::anotherExpression, QT_TRANSLATE_NOOP("Words", "Adds a different expression")},
    {Reason::anotherFraming, QT_TRANSLATE_NOOP("Words", "Adds a different framing or viewpoint")},
};

struct Texts {
    Q_DECLARE_TR_FUNCTIONS(Words)
};

std::optional<qint64> wholeNumber(QStringView text)
{
    const QStringView digits = text.startsWith(u'-') || text.startsWith(u'+') ? text.sliced(1) : text;
    const auto isDigit = [](QChar c) { return c >= u'0' && c <= u'9'; };
    if (digits.isEmpty() || !std::all_of(digits.begin(), digits.end(), isDigit))
        return {};
    bool fits = false;
    const qint64 number = text.toLongLong(&fits);
    return fits ? std::optional(number) : std::nullopt;
}
} // namespace

QString Words::reason(const QString &code)
{
    for (const ReasonText &known : reasonTexts) {
        if (code == known.code)
            return Texts::tr(known.text);
    }
    if (code.startsWith(Reason::bestOf)) {
        if (const auto number = wholeNumber(QStringView(code).sliced(Reason::bestOf.size())))
            return Texts::tr("best of %1").arg(*number);
    }
    return code;
}

QString Words::list(const QStringList &items)
{
    if (items.size() < 2)
        return items.value(0);
    //: The end of a list, such as "Anna, Ben and Carla": %1 is all but the last
    return Texts::tr("%1 and %2").arg(items.mid(0, items.size() - 1).join(QStringLiteral(", ")), items.last());
}

QString Words::capitalized(const QString &text)
{
    const qsizetype first = text.size() > 1 && text[0].isHighSurrogate() ? 2 : 1;
    return text.left(first).toUpper() + text.mid(first);
}
