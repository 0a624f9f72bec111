#pragma once

#include <QJsonObject>
#include <QMutex>

// Writes one JSON object a line to the standard output, its keys in order. Lines of several threads stay whole.
class JsonLines
{
public:
    void emit(const QJsonObject &event);

private:
    QMutex m_lock;
};
