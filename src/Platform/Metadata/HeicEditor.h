#pragma once

#include "Platform/Metadata/ExifEditor.h"
#include "Platform/Metadata/FilePiece.h"
#include "Platform/Metadata/HeicTables.h"

#include <QHash>

// Takes changes of a HEIC file's item tables and writes the file anew around the coded pictures.
class HeicEditor
{
public:
    HeicEditor(const ByteSource &source, const HeicTables &tables);

    // Quarter turns clockwise, of the primary picture and of its thumbnails, masks and gain maps.
    void turn(int quarterTurns);
    // Where the EXIF block has these values, they follow.
    void setExif(const ExifEditor::Values &values);
    Result<void> setXmp(const QByteArray &packet);
    Result<QList<FilePiece>> pieces() const;

private:
    void setOrientation(HeicTables::Association &association, int orientation, QHash<quint64, quint32> &made);
    quint32 propertyFor(quint32 type, int value);
    bool isUsed(quint32 property) const;
    bool isTurn(quint32 property) const;
    qint64 restAt() const;
    bool standsBetween(qint64 from, qint64 to) const;

    QByteArray metaBox(qint64 shift, qint64 xmpAt) const;
    QByteArray locationsBox(qint64 shift, qint64 xmpAt) const;
    QByteArray itemsBox() const;
    QByteArray referencesBox() const;
    QByteArray propertiesBox(QByteArrayView old) const;
    QByteArray associationsBox() const;

    const ByteSource m_source;
    HeicTables m_tables;
    QList<QByteArray> m_properties;         // the whole boxes, changed and new
    QList<ExifEditor::Patch> m_patches;     // in the file
    QList<ExifEditor::Patch> m_dataPatches; // in the box `idat`
    QByteArray m_xmp;
    quint32 m_xmpItem = 0;
    HeicTables::Extent m_oldXmp; // where the packet stood that the new one replaces
};
