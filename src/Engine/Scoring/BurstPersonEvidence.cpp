#include "Engine/Scoring/BurstPersonEvidence.h"

#include "Engine/ExactNumber.h"
#include "Photos/FacePlace.h"
#include "Platform/System/FileNames.h"

// Each face takes the nearest free one of the index, if that lies within it.
static void match(Photo &photo, const QList<BurstPersonEvidence::IndexedFace> &indexed)
{
    QList<QRectF> boxes;
    for (const auto &face : indexed)
        boxes.append(face.rotation == photo.analyzedRotation ? face.box : QRectF());
    for (Face &face : photo.faces) {
        const int place = FacePlace::find(face.rect, boxes);
        if (place < 0)
            continue;
        boxes[place] = {};
        face.selectionPerson = indexed[place].person;
    }
}

void BurstPersonEvidence::fill(PhotoList &photos) const
{
    QHash<QString, QHash<QString, IndexedPhoto>> folders;
    for (qsizetype i = 0; m_photos && i < photos.size(); ++i) {
        const QString path = photos[i].path, folder = FileNames::folderOf(path);
        if (photos[i].faces.isEmpty())
            continue;
        if (!folders.contains(folder))
            folders.insert(folder, m_photos(folder));
        const auto &known = folders[folder];
        const auto photo = known.constFind(FileNames::nameOf(path));
        if (photo == known.cend())
            continue;
        // One that can't be reached now is trusted.
        const auto status = Files::status(path);
        if (!status || FileStamp::of(*status).isSame(photo->file))
            match(photos.edit(i), photo->faces);
    }
}

QString BurstPersonEvidence::stamp() const
{
    QStringList pieces;
    for (const QString &file : {m_peopleDatabase, m_peopleDatabase + QStringLiteral("-wal")}) {
        const auto found = m_peopleDatabase.isEmpty() ? std::nullopt : Files::status(file);
        // Each start of the program leaves an empty log, which says nothing.
        const FileStatus status = found && found->size > 0 ? *found : FileStatus();
        pieces << exactNumber(status.modified) + u':' + QString::number(status.size);
    }
    return pieces.join(u'|');
}
