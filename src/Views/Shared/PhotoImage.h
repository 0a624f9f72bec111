#pragma once

#include "Images/ImagePipeline.h"
#include "Platform/System/Threads.h"

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// A photo, fitted into the item and centred. Another path shows at once the best that memory holds of that photo, never
// the one before; better pictures take its place without a flash, scaled to the very pixels of the screen.
class PhotoImage : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString path READ path WRITE setPath NOTIFY pathChanged)
    // The user's clockwise quarter turns.
    Q_PROPERTY(int turns READ turns WRITE setTurns NOTIFY turnsChanged)
    Q_PROPERTY(Detail detail READ detail WRITE setDetail NOTIFY detailChanged)
    // As it was taken, without its edit.
    Q_PROPERTY(bool original READ isOriginal WRITE setOriginal NOTIFY originalChanged)
    // Where the photo lies in the item, on whole pixels. Known before the first picture is there, once the photo's size
    // has been read; 3:2 until then.
    Q_PROPERTY(QRectF frame READ frame NOTIFY frameChanged)
    // The part of the item that can be seen, when the item is much larger than its window; empty for all of it.
    Q_PROPERTY(QRectF visibleRegion READ visibleRegion WRITE setVisibleRegion NOTIFY visibleRegionChanged)
    // The picture has the detail that was asked for.
    Q_PROPERTY(bool loaded READ isLoaded NOTIFY loadedChanged)
    // The photo can't be read. A change of its file tries again.
    Q_PROPERTY(bool failed READ hasFailed NOTIFY loadedChanged)
public:
    enum Detail {
        Thumbnail, // for tiles: up to 420 pixels
        Screen,    // for a photo that fills a window: up to 2560 pixels
        Preview,   // as large as the photo, for a raw photo its preview
        Full       // every pixel, for a photo at 100 %
    };
    Q_ENUM(Detail)

    explicit PhotoImage(QQuickItem *parent = nullptr);

    // Items in a window find the program's pipeline by themselves.
    void setPipeline(ImagePipeline *pipeline);

    QString path() const { return m_path; }
    void setPath(const QString &path);
    int turns() const { return m_turns; }
    void setTurns(int turns);
    Detail detail() const { return m_detail; }
    void setDetail(Detail detail);
    bool isOriginal() const { return m_isOriginal; }
    void setOriginal(bool original);
    QRectF frame() const { return m_frame; }
    QRectF visibleRegion() const { return m_visibleRegion; }
    void setVisibleRegion(const QRectF &region);
    bool isLoaded() const { return m_source.rank >= m_detail; }
    bool hasFailed() const { return m_failed; }
    // The picture that was asked for is on the screen, as sharp as it gets.
    bool isSettled() const { return isLoaded() && m_isSharp; }
    // Where a photo of that size would lie.
    QRectF frameFor(const QSizeF &photo) const;
    // These photos may be shown next, with the detail of a window: their pictures are scaled beforehand, so that they
    // are sharp at once.
    void prepare(const QStringList &paths);
    // No picture yet, not even a small one.
    bool isBlank() const { return m_shown.isNull(); }

Q_SIGNALS:
    void pathChanged();
    void turnsChanged();
    void detailChanged();
    void originalChanged();
    void frameChanged();
    void visibleRegionChanged();
    void loadedChanged();
    void settled();

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    // What is less than any Detail.
    enum Lesser { Nothing = -3, Glimpse, Stored };
    struct Source {
        QImage image;
        int rank = Nothing; // a Detail or less
    };

    void findPipeline();
    void forget();
    void load();
    void replace();
    ImagePipeline::Look look() const { return {m_turns, m_isOriginal}; }
    Source held() const;
    void ask();
    void take(int rank, const QImage &image);
    void fit();
    void sharpen(bool atOnce);
    void settle(const QImage &shown);
    double pixelRatio() const;
    double wholePixels(double length) const;
    QSizeF sizeOf(const QSizeF &photo) const;
    QSize pixelsOf(const QSizeF &size) const;
    void scaleAhead(const QString &path, const QImage &source);

    QPointer<ImagePipeline> m_pipeline;
    QString m_path;
    int m_turns = 0;
    bool m_isOriginal = false;
    Detail m_detail = Thumbnail;
    QRectF m_frame;
    QRectF m_visibleRegion;
    bool m_failed = false;
    Source m_source; // the best picture so far
    QImage m_shown;  // the same, scaled to the screen as soon as that is done
    bool m_isSharp = false;
    Request m_size;
    Request m_first;
    Request m_wanted;
    Task m_scaling;
    Task m_turning;
    DelayedCall m_resized;
    std::vector<Request> m_next;
    std::shared_ptr<MemoryCache<QImage>> m_scaled; // the latest, by source and size, once there are photos to prepare
};
