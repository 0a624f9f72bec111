#pragma once

#include "Albums/Names.h"
#include "Views/Bridge/Bridge.h"

#include <QQmlEngine>

// BookKind.SmallSquare, BookKind.Grid4 and so on.
namespace BookKindInQml
{
Q_NAMESPACE
QML_FOREIGN_NAMESPACE(BookKind)
QML_NAMED_ELEMENT(BookKind)
} // namespace BookKindInQml
