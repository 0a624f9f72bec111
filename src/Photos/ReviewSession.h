#pragma once

#include "Photos/RenamedPhotos.h"

#include <QDateTime>
#include <QUuid>

// A small labelled figure beside a question of the guided review.
struct ReviewSignal {
    Q_GADGET
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(Tone tone MEMBER tone)

public:
    enum class Tone { High, Low, Neutral };
    Q_ENUM(Tone)

    QString label;
    QString value; // may be empty
    Tone tone = Tone::Neutral;

    bool operator==(const ReviewSignal &) const = default;
};

// One question of the guided review.
struct ReviewStep {
    Q_GADGET
    Q_PROPERTY(Kind kind MEMBER kind)
    Q_PROPERTY(QString title READ title)
    Q_PROPERTY(QStringList photoIDs MEMBER photoIDs)
    Q_PROPERTY(QString why MEMBER why)
    Q_PROPERTY(QList<ReviewSignal> chips MEMBER chips)

public:
    enum class Kind { Solo, Group, Reject };
    Q_ENUM(Kind)

    QUuid id = QUuid::createUuid();
    Kind kind = Kind::Solo;
    QStringList photoIDs; // one, or all shots of a burst, the best first
    QString why;          // the sentence that says why it is asked
    QList<ReviewSignal> chips;

    QString title() const;
    bool operator==(const ReviewStep &) const = default;
};

// A guided review that runs or that the user stepped out of.
struct ReviewSession {
    struct Answer {
        int stepIndex = 0;
        QUuid stepID;
        QString text; // the note shown after it
        QDateTime at;
        std::optional<quint64> undoStep; // the step of the undo history that holds its ratings
        quint64 newest = 0;              // the newest step of the history right after it
        QList<int> stars;                // that it gave, 0 for a rejected photo

        bool operator==(const Answer &) const = default;
    };
    enum class GroupStage { Best, Stars, Second };

    QList<ReviewStep> steps;
    int index = 0; // steps.size() once every question is behind
    QSet<QUuid> answered;
    QSet<QUuid> skipped;

    // The choices in the group question that is open.
    struct Picks {
        std::optional<QString> best;
        std::optional<int> stars;
        QSet<QString> manualStars; // shots that the user rated one by one
        std::optional<QString> focusedShot;
        bool bothBest = false;

        bool operator==(const Picks &) const = default;
    } picked;

    bool asksConfirmed = false; // also about ratings that were only confirmed with the rest
    bool restChecked = false;   // the confident suggestions were confirmed or put off
    quint64 restStep = 0;       // the step of the undo history that confirmed them
    std::optional<QString> restOpen;
    std::optional<Answer> lastAnswer;
    QList<QDateTime> answerTimes;
    QDateTime started = QDateTime::currentDateTime();
    QDateTime left; // while it is paused

    const ReviewStep *current() const;
    GroupStage stage() const;
    // Seconds for the questions that remain, once three answers show the user's pace.
    std::optional<double> timeLeft() const;
    // 0 to 1
    double progress() const;
    void followNames(const RenamedPhotos &renamed);

    bool operator==(const ReviewSession &) const = default;
};
