/*
 * Writes the same decision to each photo twice and prints what came of it. A digest of the photo
 * is taken before the first writing and after the second, and the sidecar is read back in between.
 * The order matters: the second outcome shows what the writer does when the decision is already
 * there.
 */
#include "App/Tools/PhotoChecks.h"

#include "App/Tools/PlainText.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCryptographicHash>
#include <QFile>

namespace
{
// Nothing when the file can't be read.
std::optional<QByteArray> digest(const QString &path)
{
    QFile file(path);
    QCryptographicHash hash(QCryptographicHash::Sha256);
    // The file is read to its end in pieces; an error on the way gives nothing, just like a file
    // that doesn't open.
    return file.open(QIODevice::ReadOnly) && hash.addData(&file) ? std::optional(hash.result()) : std::nullopt;
}

void check(const QString &photo, const MetadataWriter &writer)
{
    const MetadataWriter::Desired decision{.flag = Flag::Pick, .rating = 4, .rotation = 1};
    const auto before = digest(photo);
    // The check goes on, and its line then says that the photo is not untouched, since there is
    // nothing to compare with.
    if (!before)
        PlainText::complain(QStringLiteral("cannot read ") + photo);
    const MetadataWriter::Outcome first = writer.sync(decision, photo);
    const QString sidecar = Sidecars().pathFor(photo);
    const bool hasSidecar = Files::exists(sidecar);
    // Read before the second writing, so the values are those of the first.
    const auto current = hasSidecar ? writer.read(photo) : std::nullopt;
    const MetadataWriter::Outcome second = writer.sync(decision, photo);
    // Without a sidecar the line is filled from default values; a missing rating is printed as -9.
    const MetadataWriter::Current found = current.value_or(MetadataWriter::Current());
    const bool isUntouched = before && digest(photo) == before;
    PlainText::say(
        QStringLiteral("%1: %2 → sidecar %3; read back rating %4, label %5, keywords [%6], orientation %7 (RAW %8); "
                       "again: %9; RAW untouched: %10")
            .arg(FileNames::nameOf(photo), PlainText::of(first),
                 hasSidecar ? FileNames::nameOf(sidecar) : QStringLiteral("missing"),
                 QString::number(found.rating.value_or(-9)), found.label.value_or(QStringLiteral("-")),
                 found.keywords.join(QStringLiteral(", ")), QString::number(found.orientation),
                 QString::number(found.rawOrientation.value_or(0)), PlainText::of(second))
            .arg(isUntouched ? QStringLiteral("true") : QStringLiteral("false")));
}
} // namespace

int PhotoChecks::sidecars(const Command &command)
{
    const MetadataWriter writer;
    for (const QString &photo : command.files)
        check(photo, writer);
    return Command::Fine;
}
