#pragma once

#include "Edits/PhotoEdit.h"

#include <QImage>
#include <QString>
#include <functional>

// Draws photos with their edits. The pictures on the screen are made below all that can do so, and ask it here.
class EditDrawing
{
public:
    struct Drawer {
        std::function<QImage(const QImage &photo)> draw; // on any thread; the photo is upright, of any size
        bool isComplete = true; // otherwise an area of the edit is still being looked for: better not keep the picture
    };

    virtual ~EditDrawing() = default;
    // On the main thread, for one picture.
    virtual Drawer drawer(const QString &path, int turns, const PhotoEdit &edit, bool isThumbnail) = 0;
};
