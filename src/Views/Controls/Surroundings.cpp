#include "Surroundings.h"

#include <QHash>
#include <QMetaProperty>

QObject *Surroundings::tones(QQuickItem *item) const
{
    static QHash<const QMetaObject *, int> places; // looking a property up by its name takes longer than the rest
    for (QQuickItem *parent = item ? item->parentItem() : nullptr; parent; parent = parent->parentItem()) {
        const QMetaObject *type = parent->metaObject();
        auto place = places.constFind(type);
        if (place == places.constEnd())
            place = places.insert(type, type->indexOfProperty("tones"));
        if (*place >= 0)
            return type->property(*place).read(parent).value<QObject *>();
    }
    return nullptr;
}
