#include "Platform/System/DateText.h"

#include <QHash>
#include <QMutex>
#include <array>
#include <map>
#include <memory>
#include <unicode/udat.h>
#include <unicode/udatpg.h>

namespace
{
// Finding a pattern reads the locale's tables, which takes milliseconds; there are few different ones.
QString patternFor(const QString &fields, const QByteArray &locale)
{
    static QMutex lock;
    static QHash<QByteArray, QString> patterns;
    const QMutexLocker locker(&lock);
    QString &pattern = patterns[locale + ' ' + fields.toUtf8()];
    if (!pattern.isEmpty())
        return pattern;
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<UDateTimePatternGenerator, decltype(&udatpg_close)> generator(
        udatpg_open(locale.constData(), &status), udatpg_close);
    std::array<UChar, 128> text;
    const int length = udatpg_getBestPattern(generator.get(), reinterpret_cast<const UChar *>(fields.utf16()),
                                             int(fields.size()), text.data(), int(text.size()), &status);
    if (U_SUCCESS(status))
        pattern = QString::fromUtf16(text.data(), length);
    return pattern;
}

struct Closing {
    void operator()(UDateFormat *format) const { udat_close(format); }
};

// Making one takes as long as writing thirty dates, and a library has thousands of days. Each thread has its own, as
// nobody may share them. Null when there is none.
UDateFormat *formatFor(const QString &pattern, const QByteArray &locale)
{
    thread_local std::map<std::pair<QByteArray, QString>, std::unique_ptr<UDateFormat, Closing>> formats;
    auto &format = formats[{locale, pattern}];
    UErrorCode status = U_ZERO_ERROR;
    if (!format)
        format.reset(udat_open(UDAT_PATTERN, UDAT_PATTERN, locale.constData(), u"UTC", -1,
                               reinterpret_cast<const UChar *>(pattern.utf16()), int(pattern.size()), &status));
    return format.get();
}
} // namespace

QString dateText(const QDate &date, const QString &fields, const QLocale &locale)
{
    const QByteArray name = locale.name().toLatin1();
    const UDateFormat *format = formatFor(patternFor(fields, name), name);
    UErrorCode status = format ? U_ZERO_ERROR : U_ILLEGAL_ARGUMENT_ERROR;
    std::array<UChar, 128> text;
    const double noon = double(QDateTime(date, QTime(12, 0), Qt::UTC).toMSecsSinceEpoch());
    const int length = udat_format(format, noon, text.data(), int(text.size()), nullptr, &status);
    return U_SUCCESS(status) ? QString::fromUtf16(text.data(), length) : locale.toString(date, QLocale::LongFormat);
}
