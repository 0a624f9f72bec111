#pragma once

#include <QList>
#include <QStringList>

// What the user did with a photo: enough to tell whether another copy of it holds the same.
struct UserWork {
    int stars = 0; // suggested ones are nobody's
    bool isPicked = false;
    bool isRejected = false;
    int turns = 0;         // quarters
    QString edit;          // as it is stored
    QByteArray sidecars;   // stands for what other programs keep beside the photo
    QStringList words;     // that people noted in the photo itself
    bool hasPlace = false; // also noted there
    QList<qint64> albums;  // a book's photos are its album's
    bool isKnown = true;   // all of this could be read

    // Something that speaks for keeping the photo.
    bool isThere() const
    {
        return stars > 0 || isPicked || turns != 0 || !edit.isEmpty() || !sidecars.isEmpty() || !words.isEmpty() ||
               !albums.isEmpty();
    }
    // Nothing of it is lost where the other one stays.
    bool isIn(const UserWork &other) const;
    bool operator==(const UserWork &) const = default;
};
