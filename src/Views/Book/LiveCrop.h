#pragma once

#include "Library/Library.h"
#include "Views/Book/CroppedPhoto.h"
#include "Views/Shared/LivePhoto.h"

// Lies over a photo on a page while that is being edited, and draws each change at once, as the page crops it.
class LiveCrop : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    // The finished picture below it.
    Q_PROPERTY(CroppedPhoto *finished READ finished WRITE setFinished NOTIFY changed)

public:
    explicit LiveCrop(QQuickItem *parent = nullptr);

    CroppedPhoto *finished() const { return m_finished; }
    void setFinished(CroppedPhoto *finished);

Q_SIGNALS:
    void changed();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    void follow();
    void end();

    LivePhoto *m_live;
    QPointer<CroppedPhoto> m_finished;
    QPointer<Library> m_library;
    QPointer<ShownEdits> m_edits;
    bool m_isLive = false;
};
