#include "Images/AreasVersion.h"

#include "Platform/Vision/ModelFiles.h"

#include <QStringList>

// Raised when areas are found in another way.
static const QString Method = QStringLiteral("v7");

static QString version()
{
    const QStringList folders = ModelFiles::folders();
    QStringList parts(Method);
    for (const char *name : {"areas", "faces", "face_mesh", "person_mask", "subject"}) {
        if (!ModelFiles::find(QLatin1String(name), folders).isEmpty())
            parts.append(QLatin1String(name));
        else
            qWarning("Quirn: %s.onnx isn't in %s: some areas of photos can't be found", name,
                     qUtf8Printable(folders.join(QStringLiteral(", nor in "))));
    }
    return parts.join(u',');
}

const QString &AreasVersion::current()
{
    static const QString text = version();
    return text;
}
