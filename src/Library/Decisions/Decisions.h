#pragma once

#include "Library/Decisions/DecisionChanges.h"
#include "Photos/FlagMark.h"

class Selection;
class ViewState;

// The user's stars and flags, given to the photos that a command means.
class Decisions : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        Selection *selection;
        ViewState *view;
        DecisionChanges *changes;
    };
    explicit Decisions(const Parts &parts, QObject *parent = nullptr);

    // What a command changes: all selected photos while the grid shows them, else the one that was meant. From a
    // photo's own menu, that photo alone unless it is one of the selected.
    Q_INVOKABLE QStringList targets(const QString &clickedID = {}) const;
    // For these photos; with advance, the next one on show is selected after a single one.
    Q_INVOKABLE void setRating(int stars, bool advance);
    Q_INVOKABLE void setFlag(FlagMark::Mark flag, bool advance);
    // The same with another label, for any change that is a decision of the user's on the selected photos.
    void decide(const QString &label, const DecisionChanges::Change &change, bool advance);
    // To the photo that comes after a decision, without one.
    void goOn() const;
    // For a photo anywhere, whatever is selected.
    Q_INVOKABLE void setFlagOf(const QString &photoID, FlagMark::Mark flag);
    // Takes the flag away when it is the user's own already; one that was only suggested becomes the user's.
    Q_INVOKABLE void toggleFlag(const QString &photoID, FlagMark::Mark flag);
    Q_INVOKABLE void clearFlags();

Q_SIGNALS:
    // The user decided something by hand, on so many photos.
    void decided(int photos);

private:
    const Parts m_parts;
};
