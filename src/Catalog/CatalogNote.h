#pragma once

#include <QObject>

// Why photos of the library can't be seen now, though they may be there. Wherever a list or a page is empty, this says
// so, in the same words.
struct CatalogNote {
    Q_GADGET
    Q_PROPERTY(QString text READ text)
public:
    enum Kind {
        Nothing,
        Reading, // the disk is still being looked through
        Mending, // the same, since the catalog was damaged
        DriveAway,
        Missing,  // the folder was moved, renamed or deleted
        Forbidden // its permissions keep the user out
    };

    Kind kind = Nothing;
    QString name;  // of the folder or drive
    int count = 0; // photos found so far

    QString text() const;
    bool operator==(const CatalogNote &) const = default;
};
