#include "CacheFolder.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCryptographicHash>
#include <QLocale>
#include <QTemporaryFile>
#include <algorithm>

namespace
{
// The shortest text that reads back as the same number, always with a fraction.
QByteArray fullText(double number)
{
    const QByteArray text = QByteArray::number(number, 'f', QLocale::FloatingPointShortest);
    return text.contains('.') ? text : text + ".0";
}
} // namespace

void CacheFolder::write(const QString &name, const QByteArray &bytes) const
{
    if (bytes.isEmpty() || !Files::makeFolder(m_path))
        return;
    // No waiting for the disk: a file lost in a crash is made again.
    QTemporaryFile temporary(file(name) + QStringLiteral(".XXXXXX.tmp"));
    if (temporary.open() && temporary.write(bytes) == bytes.size() && temporary.flush() &&
        ::rename(FileNames::toBytes(temporary.fileName()).constData(), FileNames::toBytes(file(name)).constData()) == 0)
        temporary.setAutoRemove(false);
}

void CacheFolder::prune() const
{
    auto listed = Files::regularFiles(m_path);
    if (!listed)
        return;
    QList<FolderEntry> &files = *listed;
    qint64 sum = 0;
    for (const FolderEntry &entry : std::as_const(files))
        sum += entry.status.size;
    if (sum <= m_maxBytes)
        return;
    std::stable_sort(files.begin(), files.end(),
                     [](const auto &a, const auto &b) { return a.status.modified < b.status.modified; });
    const qint64 target = m_maxBytes * 8 / 10;
    for (const FolderEntry &entry : std::as_const(files)) {
        if (sum <= target)
            return;
        static_cast<void>(Files::remove(file(entry.name)));
        sum -= entry.status.size;
    }
}

QString CacheFolder::slot(const QString &photo, const QString &variant)
{
    const auto status = Files::status(photo);
    if (!status || status->kind != FileStatus::Kind::File)
        return {};
    QByteArray text =
        FileNames::toBytes(photo) + '|' + QByteArray::number(status->size) + '|' + fullText(status->modified);
    if (!variant.isNull())
        text += '|' + variant.toUtf8();
    return QString::fromLatin1(QCryptographicHash::hash(text, QCryptographicHash::Sha256).first(16).toHex());
}
