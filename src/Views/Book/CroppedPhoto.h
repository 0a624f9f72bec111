#pragma once

#include "Albums/BookImages.h"
#include "Platform/System/Threads.h"
#include "Views/Book/BookPhoto.h"

#include <QPointer>
#include <QQuickItem>

// A photo as its place on a page shows it and as it will be printed: it fills the item, cropped by zoom and focus. Only
// the part that shows is scaled and given to the graphics card, in the very pixels of the screen.
class CroppedPhoto : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BookPhoto photo READ photo WRITE setPhoto NOTIFY photoChanged)
    // As sharp as a large page needs it; else a thumbnail will do.
    Q_PROPERTY(bool large READ isLarge WRITE setLarge NOTIFY looked)
    // As it was taken, without its edit.
    Q_PROPERTY(bool original READ isOriginal WRITE setOriginal NOTIFY looked)
    // Width to height, as the picture with its edit has it.
    Q_PROPERTY(double aspect READ aspect NOTIFY loaded)
    // The photo can't be read. A change of its file tries again.
    Q_PROPERTY(bool failed READ hasFailed NOTIFY loaded)

public:
    explicit CroppedPhoto(QQuickItem *parent = nullptr);

    // Items in a window find the program's pipeline by themselves.
    void setPipeline(ImagePipeline *pipeline);

    const BookPhoto &photo() const { return m_photo; }
    void setPhoto(const BookPhoto &photo);
    bool isLarge() const { return m_isLarge; }
    void setLarge(bool large);
    bool isOriginal() const { return m_isOriginal; }
    void setOriginal(bool original);
    double aspect() const;
    bool hasFailed() const { return m_failed; }
    // What of the photo is shown, in its shares.
    QRectF part() const { return wanted().part; }
    // The picture that was asked for is on the screen, with the crop of this moment.
    bool isSettled() const;

Q_SIGNALS:
    void photoChanged();
    void looked();
    void loaded();
    void settled();

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    enum Rank { Nothing, Stored, Thumbnail, Large, Edited };
    struct Crop {
        QRectF part; // in shares of the photo
        QSize pixels;
        qint64 source = 0;
        bool operator==(const Crop &) const = default;
    };
    struct Piece {
        QImage image;
        QRectF part; // as far as the picture's own pixels reach
        Crop made = {};
    };

    void findPipeline();
    void loadAgain();
    void load();
    void loadFromPipeline(bool large);
    void answer(Rank rank, const QImage &image);
    void take(Rank rank, const QImage &image);
    void setFailed(bool failed);
    void crop();
    void scale();
    Crop wanted() const;

    QPointer<ImagePipeline> m_pipeline;
    QPointer<BookImages> m_images;
    BookPhoto m_photo;
    bool m_isLarge = false;
    bool m_isOriginal = false;
    bool m_failed = false;

    QImage m_source; // the best picture of the whole photo so far
    Rank m_rank = Nothing;
    Piece m_shown;
    bool m_isStale = false; // the crop changed while it was scaled
    Task m_scaling;
    Request m_first, m_small, m_wanted, m_edited;
};
