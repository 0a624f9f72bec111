#pragma once

#include "Platform/System/Result.h"

#include <QLibrary>

// The program's own modules: files that are loaded for whoever first needs something of them, and stay.
namespace Module
{
// What a module offers under this name, or why it can't be had.
template <typename Function>
Result<Function *> find(const QString &module, const char *name)
{
    QLibrary library(QStringLiteral("quirn-") + module);
    const auto found = reinterpret_cast<Function *>(library.resolve(name));
    return found ? Result<Function *>(found) : Result<Function *>(Failure{library.errorString()});
}

// The same for those who do without it: null then, with a line in the log.
template <typename Function>
Function *findOrWarn(const QString &module, const char *name)
{
    const Result<Function *> found = find<Function>(module, name);
    if (!found)
        qWarning("Quirn: %s", qUtf8Printable(found.reason()));
    return found ? *found : nullptr;
}
} // namespace Module
