#pragma once

#include <QByteArray>
#include <QDebug>
#include <QString>
#include <ostream>

// Failed comparisons show Qt's texts as texts. Every test includes this file by its compile options.
QT_BEGIN_NAMESPACE
inline void PrintTo(const QString &text, std::ostream *stream)
{
    *stream << '"' << text.toStdString() << '"';
}
inline void PrintTo(const QByteArray &bytes, std::ostream *stream)
{
    *stream << QDebug::toString(bytes).toStdString();
}
QT_END_NAMESPACE
