#include "NaturalText.h"

#include <QCollator>

namespace
{
const QCollator &collator()
{
    // Collators aren't made for use by several threads at once.
    thread_local const QCollator collator = [] {
        const QLocale system = QLocale::system();
        // The C locale compares bytes and knows no numbers.
        QCollator made(system.language() == QLocale::C ? QLocale(QLocale::English) : system);
        made.setNumericMode(true);
        return made;
    }();
    return collator;
}
// Without accents, and in one case.
QString bare(const QString &text)
{
    QString letters = text.normalized(QString::NormalizationForm_KD);
    letters.removeIf([](QChar letter) { return letter.isMark(); });
    return letters.toCaseFolded();
}
} // namespace

bool NaturalText::contains(const QString &text, const QString &part)
{
    return bare(text).contains(bare(part));
}

int NaturalText::compare(const QString &a, const QString &b)
{
    const int order = collator().compare(a, b);
    return order != 0 ? order : QString::compare(a, b);
}

QCollatorSortKey NaturalText::key(const QString &text)
{
    return collator().sortKey(text);
}
