#pragma once

#include "Edits/PhotoEdit.h"
#include "Images/RequestScheduler.h"

#include <QImage>
#include <QString>
#include <functional>

// Draws photos with their edits. The pictures on the screen are made below all that can do so, and ask it here, on the
// main thread.
class EditDrawing
{
public:
    struct Drawer {
        std::function<QImage(const QImage &photo)> draw; // on any thread; the photo is upright, of any size
        bool isComplete = true;                          // otherwise areas of the edit have yet to be found
    };
    enum class Haste {
        Ahead, // one of many pictures
        OnShow // a photo that somebody looks at
    };

    virtual ~EditDrawing() = default;
    // For one picture.
    virtual Drawer drawer(const QString &path, int turns, const PhotoEdit &edit, bool isThumbnail) = 0;
    // Looks for the areas that a drawer lacked, for as long as the request is held. The answer says whether another one
    // would know more.
    [[nodiscard]] virtual Request findAreas(const QString &path, Haste haste, std::function<void(bool)> answer) = 0;
};
