#pragma once

#include "Photos/Photo.h"
#include "Views/Tiles/TileMarks.h"

#include <QColor>
#include <QQuickItem>
#include <QVariantAnimation>
#include <QtQml/qqmlregistration.h>

class MarkPainter;
class PhotoImage;

// A photo in the grid or, compact, in the filmstrip: the picture, the marks on it, the decision under it. Drawn in C++
// because dozens of them change in a single frame while the grid scrolls.
class PhotoTile : public QQuickItem
{
    Q_OBJECT
    QML_NAMED_ELEMENT(PhotoTileBase)
    Q_PROPERTY(Photo photo READ photo WRITE setPhoto NOTIFY photoChanged)
    Q_PROPERTY(bool selected MEMBER m_selected NOTIFY looksChanged)
    // The one of the selected tiles that keys act on.
    Q_PROPERTY(bool current MEMBER m_current NOTIFY looksChanged)
    Q_PROPERTY(bool compact MEMBER m_compact NOTIFY compactChanged)
    Q_PROPERTY(Hover hover READ hover WRITE setHover NOTIFY looksChanged)
    Q_PROPERTY(Analysis analysis MEMBER m_analysis NOTIFY looksChanged)
    // Bracket flags: the line that joins a burst's neighbours, and whether it begins or ends here.
    Q_PROPERTY(int bracket MEMBER m_bracket NOTIFY looksChanged)
    // The tile stands for its whole burst.
    Q_PROPERTY(bool collapsed MEMBER m_collapsed NOTIFY looksChanged)
    Q_PROPERTY(bool unsaved MEMBER m_unsaved NOTIFY looksChanged)
    Q_PROPERTY(bool showSuggestions MEMBER m_showSuggestions NOTIFY looksChanged)
    // A person's face in the photo takes the photo's place; 0 for none.
    Q_PROPERTY(double face READ face WRITE setFace NOTIFY faceChanged) // as QML knows no larger integers
    // The person that the photo was moved to, while another one's photos are on show.
    Q_PROPERTY(QString movedTo MEMBER m_movedTo NOTIFY looksChanged)
    // Where the photo lies in the tile.
    Q_PROPERTY(QRectF frame READ frame NOTIFY frameChanged)
    // Where it says how far its analysis is.
    Q_PROPERTY(QRectF progressFrame READ progressFrame NOTIFY frameChanged)
public:
    enum class Hover { None, This, Group };
    Q_ENUM(Hover)
    enum class Analysis { None, Pending, Processing, Done };
    Q_ENUM(Analysis)
    enum BracketPart { Bracketed = 1, BracketStarts = 2, BracketEnds = 4 };

    explicit PhotoTile(QQuickItem *parent = nullptr);

    Photo photo() const { return m_photo; }
    void setPhoto(const Photo &photo);
    QRectF frame() const;
    QRectF progressFrame() const;
    Hover hover() const { return m_hover; }
    void setHover(Hover hover);
    double face() const { return double(m_face); }
    void setFace(double face);
    // The mark under a point and what it means (rect, tip); empty when there is none.
    Q_INVOKABLE QVariantMap markAt(const QPointF &point) const;

Q_SIGNALS:
    void photoChanged();
    void looksChanged();
    void compactChanged();
    void frameChanged();
    void faceChanged();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void updatePolish() override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void placePicture();
    void showPicture();
    QColor groundColor() const;
    double pictureOpacity() const;
    bool photoIsGone() const { return !m_movedTo.isEmpty(); }
    void addPhotoMarks(QList<TileMarks::Mark> &marks);
    void addProgress(QList<TileMarks::Mark> &marks);
    void addState(QList<TileMarks::Mark> &marks);
    void addBracket(QList<TileMarks::Mark> &marks);
    void put(QList<TileMarks::Mark> &marks, const QImage &image, const QPointF &topLeft, const QString &tip = {});
    static QColor faded(QColor color, double opacity);

    Photo m_photo;
    bool m_selected = false;
    bool m_current = false;
    bool m_compact = false;
    Hover m_hover = Hover::None;
    Analysis m_analysis = Analysis::None;
    int m_bracket = 0;
    bool m_collapsed = false;
    bool m_unsaved = false;
    bool m_failed = false; // the file can't be read
    bool m_showSuggestions = true;
    QString m_movedTo;
    qint64 m_face = 0;
    PhotoImage *m_picture;
    TileMarks *m_marks;
    MarkPainter *m_painter = nullptr;
    std::unique_ptr<QVariantAnimation> m_fade; // of the ground, once the pointer was here
};
