/*
 * Climbs from the item's parent until one declares the property; the item itself is passed over.
 */
#include "Surroundings.h"

QQuickItem *Surroundings::setter(QQuickItem *item) const
{
    QQuickItem *parent = item ? item->parentItem() : nullptr;
    while (parent && parent->metaObject()->indexOfProperty("tones") < 0)
        parent = parent->parentItem();
    return parent;
}
