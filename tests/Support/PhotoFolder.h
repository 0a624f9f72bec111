#pragma once

#include "Support/PhotoFiles.h"

#include <QFile>
#include <QRandomGenerator>
#include <QTemporaryDir>

// A folder of small photos named 0000.jpg, 0001.jpg and so on. Each is another one, also in the next test: else they
// would be known again as those of a folder that has gone.
class PhotoFolder
{
public:
    explicit PhotoFolder(int photos, const QSize &size = {47, 33})
    {
        static quint32 moment = QRandomGenerator::global()->generate();
        for (int i = 0; i < photos; ++i)
            add(QStringLiteral("%1.jpg").arg(i, 4, 10, QChar(u'0')),
                PhotoFiles::jpeg(PhotoFiles::moment(size, ++moment)));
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
