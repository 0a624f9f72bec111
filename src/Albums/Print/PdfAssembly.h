#pragma once

#include "Albums/Print/PdfBook.h"

#include <functional>
#include <optional>

// The library that puts documents together brings ten others along. So what needs it is a module, loaded for the first
// book.
namespace PdfAssembly
{
struct Parts {
    QByteArray text; // a document with the type of all pages
    const QList<PdfPage> &pages;
    std::function<QByteArray(const PrintStore::Entry &)> jpeg; // empty when it can't be read
};
// Leaves a reason when the file isn't written.
using Write = void(const Parts &parts, int file, std::optional<QString> &failure);
} // namespace PdfAssembly
