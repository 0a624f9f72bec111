#pragma once

#include "Albums/Print/PrintStore.h"
#include "Albums/Print/PrintedPage.h"
#include "Platform/System/Result.h"

// A page and its photos, in the order of PrintedPage::photos.
struct PdfPage {
    const PrintedPage *page;
    QList<PrintStore::Entry> photos;
};

// Writes print-ready PDF files: type set by Qt, photos put in as they are, with their profile, and the boxes that tell
// a printing service where to cut.
namespace PdfBook
{
// Whatever happens, the target is the old file or the whole new one.
Result<void> write(const QString &target, const QString &title, const QList<PdfPage> &pages, const PrintStore &photos);
} // namespace PdfBook
