#pragma once

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QProcess>

// An independent reader and writer of metadata, as referee.
namespace ExifTool
{
inline QByteArray run(const QStringList &arguments)
{
    QProcess process;
    process.start(QStringLiteral("exiftool"), arguments);
    process.waitForFinished();
    return process.readAllStandardOutput();
}

// What it finds in the files, numbers as numbers, with the names of the groups ("XMP-xmp:Rating").
inline QJsonArray read(const QStringList &files)
{
    const QStringList options{QStringLiteral("-json"), QStringLiteral("-n"),        QStringLiteral("-G1"),
                              QStringLiteral("-a"),    QStringLiteral("-validate"), QStringLiteral("-warning"),
                              QStringLiteral("-all")};
    return QJsonDocument::fromJson(run(options + files)).array();
}
} // namespace ExifTool
