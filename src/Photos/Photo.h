#pragma once

#include "Photos/Category.h"
#include "Photos/Face.h"
#include "Photos/FlagMark.h"
#include "Photos/Scores.h"

#include <QSet>
#include <QStringList>

// One photo file of the open folder or collection, with all that is known of it. Views read it, the library changes it.
struct Photo {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(QString filename MEMBER filename)
    Q_PROPERTY(QString path MEMBER path)
    Q_PROPERTY(bool analyzed MEMBER analyzed)
    Q_PROPERTY(QString category READ categoryText)
    Q_PROPERTY(QStringList reasons MEMBER reasons)
    Q_PROPERTY(int groupSize MEMBER groupSize)
    Q_PROPERTY(FlagMark::Mark flag READ flagMark)
    Q_PROPERTY(int rating MEMBER rating)
    Q_PROPERTY(bool ratingAuto MEMBER ratingAuto)
    Q_PROPERTY(bool ratingConfirmed MEMBER ratingConfirmed)
    Q_PROPERTY(bool flagFollowsStars MEMBER flagFollowsStars)
    Q_PROPERTY(int rotation MEMBER rotation)
    Q_PROPERTY(int suggestedTurns READ suggestedTurnsOrNone)

public:
    QString id;       // the source's prefix and the file name; decisions, edits and selections go by it
    QString filename; // inside its folder
    QString path;
    int source = 0;                   // position of its folder among the library's sources
    std::optional<double> capturedAt; // seconds since 1970

    bool analyzed = false;
    Scores scores;
    std::optional<Category> category;
    QStringList reasons;
    std::optional<qint64> groupID;
    std::optional<int> groupRank; // 1 is the burst's best
    int groupSize = 1;
    std::optional<double> baseScore; // before the burst rules, which start from it again at each regrouping
    QStringList baseReasons;
    double subjectStrength = 0;
    std::optional<double> subjectSharpness;
    QList<Face> faces; // largest first, turned as the photo is

    std::optional<Flag> flag;
    int rating = 0;
    bool flagFollowsStars = true;
    bool ratingAuto = false;      // suggested stars that nobody confirmed
    bool ratingConfirmed = false; // suggested stars that the user confirmed
    bool hasDecision = false;
    bool isUnread = false; // it has just come, and its folder's database may know more of it
    int rotation = 0;      // the user's clockwise quarter turns
    bool rotationSet = false;
    int analyzedRotation = 0; // the turns in which the analysis saw the photo
    int rotationHint = 0;     // what it would add to them

    // Names the photo with its turns and face boxes, for caches of face crops.
    QString facesKey() const;
    // The turns that the analysis would add to the current ones.
    std::optional<int> suggestedTurns() const;
    bool isRaw() const;
    // Nobody has decided on it: the stars are a suggestion, and the flag follows them.
    bool isOnlySuggested() const { return ratingAuto && flagFollowsStars; }

    QString categoryText() const { return category ? textOf(*category) : QString(); }
    FlagMark::Mark flagMark() const { return FlagMark::of(flag); }
    QString flagText() const { return flag ? textOf(*flag) : QString(); }
    int suggestedTurnsOrNone() const { return suggestedTurns().value_or(0); }

    bool operator==(const Photo &) const = default;

    // Lower-case extensions, without the full stop.
    static const QSet<QString> &rawExtensions();
    static const QSet<QString> &fileExtensions();
    // Whether a folder lists a file of this name as a photo.
    static bool isPhotoName(const QString &filename);
};
