#pragma once

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

// A file of a group, as its tile shows it.
struct DuplicateTile {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString path MEMBER path)
    Q_PROPERTY(QString folder MEMBER folder)
    Q_PROPERTY(QString place MEMBER place)
    Q_PROPERTY(QString pixels MEMBER pixels)
    Q_PROPERTY(QString weight MEMBER weight)
    Q_PROPERTY(bool largest MEMBER largest)
    Q_PROPERTY(bool heaviest MEMBER heaviest)
    Q_PROPERTY(int stars MEMBER stars)
    Q_PROPERTY(bool suggested MEMBER suggested)
    Q_PROPERTY(bool kept MEMBER kept)
    Q_PROPERTY(bool goes MEMBER goes)
    Q_PROPERTY(bool away MEMBER away)
    Q_PROPERTY(QString loss MEMBER loss)
public:
    qint64 id = 0;
    QString name;
    QString path;
    QString folder;
    QString place;  // the folder in short, as no other file of the group has it
    QString pixels; // empty when unknown
    QString weight;
    bool largest = false; // no other file has more pixels, or more bytes
    bool heaviest = false;
    int stars = 0;
    bool suggested = false;
    bool kept = false;
    bool goes = false; // with the button for all others
    bool away = false; // its drive isn't connected
    QString loss;      // what no other copy has
};

// A group of files that show the same photo.
struct DuplicateCard {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString symbol MEMBER symbol)
    Q_PROPERTY(bool versions MEMBER versions)
    Q_PROPERTY(bool chosen MEMBER chosen)
    Q_PROPERTY(int others MEMBER others)
    Q_PROPERTY(QVariantList tiles MEMBER tiles)
public:
    qint64 id = 0;
    QString title;
    QString symbol;
    bool versions = false; // retouched or cropped: often all are worth keeping
    bool chosen = false;   // the user said which one to keep
    int others = 0;        // how many would go
    QVariantList tiles;
};
