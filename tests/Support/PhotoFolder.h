#pragma once

#include "Support/PhotoFiles.h"

#include <QFile>
#include <QTemporaryDir>

// A folder of small photos named 0.jpg, 1.jpg and so on.
class PhotoFolder
{
public:
    explicit PhotoFolder(int photos, const QSize &size = {47, 33})
    {
        const QByteArray photo = PhotoFiles::jpeg(PhotoFiles::fourFields(size));
        for (int i = 0; i < photos; ++i)
            add(QStringLiteral("%1.jpg").arg(i, 4, 10, QChar(u'0')), photo);
    }
    void add(const QString &name, const QByteArray &bytes) const
    {
        QFile file(m_folder.filePath(name));
        if (!file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size())
            qFatal("no room for test photos");
    }
    QString path() const { return m_folder.path(); }

private:
    QTemporaryDir m_folder;
};
