#pragma once

#include "Photos/ReviewSession.h"

#include <QObject>

class GuidedReview;
class PhotoStore;
struct Photo;

// The guided review's questions about a burst: the best shot, its stars, and in a large burst the second best.
class GroupQuestions : public QObject
{
    Q_OBJECT
public:
    GroupQuestions(GuidedReview *review, PhotoStore *photos, QObject *parent = nullptr);

    Q_INVOKABLE void reviewPickBest(const QString &id);
    Q_INVOKABLE void reviewUnpickBest();
    Q_INVOKABLE void reviewBothBest();
    Q_INVOKABLE int reviewSuggestedTopStars() const;
    Q_INVOKABLE void reviewGroupStars(int stars);
    Q_INVOKABLE void reviewRate(const QString &id, int stars);
    // An empty id: none.
    Q_INVOKABLE void reviewPickSecond(const QString &id);
    Q_INVOKABLE void reviewMoveFocus(int step);
    // An empty id: the keyboard is on no shot.
    Q_INVOKABLE void reviewFocusShot(const QString &id);
    // As the shots of the question are counted on the screen, from 1.
    int shotNumber(const QString &id) const;

private:
    bool isOpen() const;
    bool isShot(const QString &id) const;
    const Photo *photo(const QString &id) const;
    QStringList shots() const; // those that are there
    void accept();
    void finishGroup(const ReviewSession::Picks &picked, const QString &second);

    GuidedReview *m_review;
    PhotoStore *m_photos;
};
