#include "Notifications.h"

void Notifications::post(const QString &name, const QVariantMap &details)
{
    QMetaObject::invokeMethod(
        this, [this, name, details] { Q_EMIT posted(name, details); }, Qt::QueuedConnection);
}
