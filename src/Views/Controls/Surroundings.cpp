#include "Surroundings.h"

#include <QMetaProperty>

QObject *Surroundings::tones(QQuickItem *item) const
{
    for (QQuickItem *parent = item ? item->parentItem() : nullptr; parent; parent = parent->parentItem()) {
        const QMetaObject *type = parent->metaObject();
        const int place = type->indexOfProperty("tones");
        if (place >= 0)
            return type->property(place).read(parent).value<QObject *>();
    }
    return nullptr;
}
