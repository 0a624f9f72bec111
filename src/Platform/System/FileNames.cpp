#include "FileNames.h"

#include <QDir>
#include <QStringDecoder>
#include <cstdlib>
#include <dirent.h>

namespace
{
constexpr char16_t firstEscape = 0xDC80;
constexpr char16_t lastEscape = 0xDCFF;

bool isEscape(QChar c)
{
    return c.unicode() >= firstEscape && c.unicode() <= lastEscape;
}

// Length of the valid UTF-8 sequence at the start of bytes, 0 when there is none.
qsizetype validLength(QByteArrayView bytes)
{
    const auto at = [&](qsizetype i) { return static_cast<unsigned char>(bytes[i]); };
    const unsigned char lead = at(0);
    const qsizetype length = lead < 0x80                   ? 1
                             : lead >= 0xC2 && lead < 0xE0 ? 2
                             : (lead & 0xF0) == 0xE0       ? 3
                             : lead >= 0xF0 && lead < 0xF5 ? 4
                                                           : 0;
    if (length == 0 || length > bytes.size())
        return 0;
    for (qsizetype i = 1; i < length; ++i) {
        if ((at(i) & 0xC0) != 0x80)
            return 0;
    }
    const bool overlong = (lead == 0xE0 && at(1) < 0xA0) || (lead == 0xF0 && at(1) < 0x90);
    const bool surrogate = lead == 0xED && at(1) >= 0xA0;
    const bool tooLarge = lead == 0xF4 && at(1) >= 0x90;
    return overlong || surrogate || tooLarge ? 0 : length;
}

// Qt leaves out the mark with which some systems begin their texts, and names as well.
QString textOf(QByteArrayView bytes)
{
    return bytes.startsWith("\xEF\xBB\xBF")
               ? QStringDecoder(QStringDecoder::Utf8, QStringDecoder::Flag::ConvertInitialBom)(bytes)
               : QString::fromUtf8(bytes);
}
} // namespace

QByteArray FileNames::toBytes(const QString &path)
{
    QByteArray bytes;
    bytes.reserve(path.size());
    qsizetype start = 0;
    for (qsizetype i = 0; i <= path.size(); ++i) {
        const bool escape = i < path.size() && isEscape(path[i]) && (i == 0 || !path[i - 1].isHighSurrogate());
        if (i < path.size() && !escape)
            continue;
        bytes += QStringView(path).mid(start, i - start).toUtf8();
        if (escape)
            bytes += static_cast<char>(path[i].unicode() - 0xDC00);
        start = i + 1;
    }
    return bytes;
}

QString FileNames::fromBytes(QByteArrayView bytes)
{
    QString text;
    qsizetype start = 0;
    qsizetype i = 0;
    while (i < bytes.size()) {
        if (const qsizetype length = validLength(bytes.sliced(i))) {
            i += length;
            continue;
        }
        text += textOf(bytes.sliced(start, i - start));
        text += QChar(static_cast<char16_t>(0xDC00 + static_cast<unsigned char>(bytes[i])));
        start = ++i;
    }
    return start == 0 ? textOf(bytes) : text + textOf(bytes.sliced(start));
}

QString FileNames::standardized(const QString &path)
{
    return QDir::cleanPath(path.startsWith(u'/') ? path : QDir::currentPath() + u'/' + path);
}

QString FileNames::resolved(const QString &path)
{
    char *real = ::realpath(toBytes(path).constData(), nullptr);
    if (!real)
        return standardized(path);
    const QString result = fromBytes(real);
    std::free(real);
    return result;
}

QString FileNames::composed(const QString &name)
{
    return name.normalized(QString::NormalizationForm_C);
}

bool FileNames::isInside(const QString &path, const QString &folder)
{
    return path == folder || path.startsWith(folder.endsWith(u'/') ? folder : folder + u'/');
}

QString FileNames::join(const QString &folder, const QString &name)
{
    return folder.endsWith(u'/') ? folder + name : folder + u'/' + name;
}

QString FileNames::folderOf(const QString &path)
{
    const qsizetype slash = path.lastIndexOf(u'/');
    return slash > 0 ? path.left(slash) : slash == 0 ? QStringLiteral("/") : QString();
}

QString FileNames::nameOf(const QString &path)
{
    return path.mid(path.lastIndexOf(u'/') + 1);
}

QString FileNames::nameOf(const dirent &entry)
{
    // Drives of other systems have names that are longer than this field, and go on behind it.
    const char *name = entry.d_name;
    return fromBytes(name);
}

QString FileNames::extensionOf(const QString &path)
{
    const QString name = nameOf(path);
    const qsizetype dot = name.lastIndexOf(u'.');
    return dot > 0 ? name.mid(dot + 1).toLower() : QString();
}

QString FileNames::stemOf(const QString &path)
{
    const QString name = nameOf(path);
    const qsizetype dot = name.lastIndexOf(u'.');
    return dot > 0 ? name.left(dot) : name;
}
