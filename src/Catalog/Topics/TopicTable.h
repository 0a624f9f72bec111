#pragma once

#include <QList>
#include <QString>

// Every topic that photos can have. A topic's id is what databases know it by, and never changes.
namespace TopicTable
{
struct Topic {
    QString id;
    QList<int> classes; // see SeenThings
};
const QList<Topic> &ofClasses();

// In the language on show.
QString title(const QString &id);
// Whether the topic is left out wherever topics are listed.
bool isHidden(const QString &id);
} // namespace TopicTable
