#pragma once

#include "Photos/Photo.h"

#include <QHash>
#include <QObject>

class DecisionChanges;
class GuidedReview;
class Loading;
class PhotoStore;
class Selection;

// The confident suggestions that the guided review asks nobody about: after its questions, the user looks through them.
class ConfidentRest : public QObject
{
    Q_OBJECT
public:
    // What the list last showed.
    struct RestMemory {
        QStringList ids;
        QString top;
    };
    struct Parts {
        GuidedReview *review;
        PhotoStore *photos;
        Selection *selection;
        Loading *loading;
        DecisionChanges *changes;
    };
    explicit ConfidentRest(const Parts &parts, QObject *parent = nullptr);

    // By time; and whether there are any at this moment.
    QList<Photo> reviewRest() const;
    bool isRestOpen() const;
    void reviewApplyRest(const QStringList &ids);
    // They stay suggestions, and the review goes on to its end.
    Q_INVOKABLE void reviewKeepRest();
    // The user's own stars for one of them.
    Q_INVOKABLE void reviewRateRest(const QString &id, int stars);
    // An empty id closes it.
    Q_INVOKABLE void reviewOpenRest(const QString &id);
    RestMemory restMemory() const;
    void setRestMemory(const RestMemory &memory);

private:
    const Parts m_parts;
    QHash<QString, RestMemory> m_restMemory; // by folder
};
