#pragma once

#include <QQmlEngine>
#include <QQuickItem>

// That of the item, or else of the nearest one around it: items made in C++ have none of their own. Null outside of
// any.
inline QQmlEngine *engineAround(const QQuickItem *item)
{
    while (item && !qmlEngine(item))
        item = item->parentItem();
    return item ? qmlEngine(item) : nullptr;
}
