#include "Albums/Print/PdfBook.h"

#include "Albums/Print/PdfAssembly.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"
#include "Platform/System/Module.h"

#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>
#include <cerrno>
#include <cstring>
#include <unistd.h>

namespace
{
QByteArray typeset(const QString &title, const QList<PdfPage> &pages)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    QPdfWriter writer(&buffer);
    writer.setTitle(title);
    writer.setCreator(QStringLiteral("Quirn"));
    writer.setResolution(7200); // Qt rounds to whole pixels here and there
    writer.setPageMargins({});
    QPainter painter;
    for (const PdfPage &page : pages) {
        writer.setPageSize(QPageSize(page.page->paper, QPageSize::Point, {}, QPageSize::ExactMatch));
        painter.isActive() ? writer.newPage() : painter.begin(&writer);
        painter.resetTransform();
        painter.scale(100, 100);
        for (const PrintedLine &line : page.page->lines)
            Typesetting::paint(painter, line);
    }
    if (!painter.isActive())
        painter.begin(&writer); // a document has a page, which goes again
    painter.end();
    return buffer.data();
}

Failure lastError()
{
    return {QString::fromLocal8Bit(std::strerror(errno))};
}

// Gives the reason when the file isn't written.
std::optional<QString> assemble(const PdfAssembly::Parts &parts, int file)
{
    const auto write = Module::find<PdfAssembly::Write>(QStringLiteral("pdf"), "assemblePdf");
    if (!write)
        return write.reason();
    std::optional<QString> failure;
    (*write)(parts, file, failure);
    return failure;
}
} // namespace

Result<void> PdfBook::write(const QString &target, const QString &title, const QList<PdfPage> &pages,
                            const PrintStore &photos)
{
    NewFile fresh(target, 0666);
    if (fresh.file() < 0)
        return lastError();
    const PdfAssembly::Parts parts{typeset(title, pages), pages, [&](const auto &photo) { return photos.jpeg(photo); }};
    if (const auto failure = assemble(parts, fresh.file()))
        return Failure{*failure};
    if (::fsync(fresh.file()) != 0 || !fresh.replace())
        return lastError();
    FileWriting::syncFolder(FileNames::folderOf(target));
    return {};
}
