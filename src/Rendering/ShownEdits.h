#pragma once

#include "Photos/Photo.h"
#include "Rendering/EditRenderer.h"

#include <QObject>
#include <QTransform>

// What a large view shows of a photo at this moment: its finished picture, unless somebody is working on it.
struct ShownEdit {
    enum Kind {
        Finished, // as the image pipeline has it
        Original, // as it was taken
        Live      // drawn for each change
    };
    Kind kind = Finished;
    // While live:
    PhotoEdit edit = {};
    EditMasks masks = {};
    EditMode mode = EditMode::Final;
    std::optional<LocalArea> overlay = {};

    bool operator==(const ShownEdit &) const = default;

    // Of the whole picture, for a photo of that size.
    QSizeF size(const QSizeF &photo) const { return mode == EditMode::Straightened ? photo : edit.outputSize(photo); }
};

// The editor says it, for views that don't know the editor.
class ShownEdits : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    virtual ShownEdit shown(const Photo &photo) const = 0;
    // From places in the photo as it was taken to those in what is shown of it, both as shares: cropping moves faces.
    virtual QTransform placing(const Photo &) const { return {}; }
    virtual EditRenderer *renderer() = 0;

Q_SIGNALS:
    // An empty path: any photo.
    void changed(const QString &path);
    // What views report: one begins or ends to draw each change, and has drawn one, so many pixels wide.
    void liveChanged(bool isLive);
    void drawn(const PhotoEdit &edit, double milliseconds, int width);
};
