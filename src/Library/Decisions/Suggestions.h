#pragma once

#include "Platform/System/Threads.h"

#include <QObject>

class Analysis;
class DecisionChanges;
class Decisions;
class Loading;
class PhotoStore;
class StatusNotes;
class VisiblePhotos;

// The stars that the program suggests where the user gave none: the user makes one his own, confirms all on show, or
// has confirmed ones suggested anew.
class Suggestions : public QObject
{
    Q_OBJECT
    // Photos on show whose stars are a suggestion, and a confirmed one. They follow a moment after a change.
    Q_PROPERTY(int unconfirmedShown READ unconfirmedShown NOTIFY shownChanged)
    Q_PROPERTY(int confirmedShown READ confirmedShown NOTIFY shownChanged)
public:
    struct Parts {
        PhotoStore *photos;
        VisiblePhotos *visible;
        StatusNotes *status;
        Loading *loading;
        Analysis *analysis;
        Decisions *decisions;
        DecisionChanges *changes;
    };
    explicit Suggestions(const Parts &parts, QObject *parent = nullptr);

    // For photos that were just read. The user is told of how many.
    void suggestForRead();
    // Suggests anew from what is known of the photos now; done gets the number of changed photos.
    void refreshSuggestions(std::function<void(int)> done = {});
    // Of the selected photo; then the next one is selected.
    Q_INVOKABLE void acceptSuggestedRating();
    Q_INVOKABLE void confirmSuggestedRatings();
    Q_INVOKABLE void resetSuggestions();

    int unconfirmedShown() const { return m_unconfirmed; }
    int confirmedShown() const { return m_confirmed; }

Q_SIGNALS:
    void shownChanged();

private:
    void countShown();

    const Parts m_parts;
    int m_unconfirmed = 0;
    int m_confirmed = 0;
    DelayedCall m_pause;
    Task m_count;
};
