#pragma once

#include "Photos/Photo.h"

#include <QMap>

// Follows each person through the frames of a burst and says in which frame everybody looks good.
class BurstPeople
{
public:
    // A face is named by its photo's id, "|" and its position among the photo's faces.
    using Merge = std::pair<QString, QString>; // two faces that the user says are one person

    struct Person {
        QMap<QString, int> faces; // photo id to the position of the face
        QList<float> identity;    // of all its faces together
        QList<float> print;       // the same from the people index
        QPointF lastCenter;
        double prominence = 0;       // size weight of its largest face
        std::optional<qint64> named; // the person of the catalog, when it has a name
        std::optional<qint64> group; // the person of the catalog

        bool contains(const QString &faceKey) const;
        // Names the person in this burst, whatever the order of people.
        QString anchor() const;
    };

    struct Problem {
        int person = 0;
        QString what;
        double weight = 0;
    };

    explicit BurstPeople(const QList<Photo> &frames, const QList<Merge> &merges = {});

    const QList<Photo> &frames() const { return m_frames; }
    // Those in most frames first; of a crowd, not everybody.
    const QList<Person> &people() const { return m_people; }

    // Where the person's face is, for the frames that show it.
    QHash<QString, QPointF> centers(int person) const;
    QList<Problem> problems(const Photo &frame) const;
    // One sentence on the whole burst; empty for a single frame or without people.
    QString verdict() const;
    // "#2" for a frame.
    QString label(const Photo &frame) const;
    QString name(int person) const;
    // Who they are, by their position: sentences speak of them so. All others keep their number.
    void setNames(const QMap<int, QString> &names) { m_names = names; }

private:
    struct Pair;
    void follow(const Photo &frame);
    QList<Pair> pairs(const Photo &frame, const QList<int> &candidates) const;
    void keepThePresent();
    void merge(const Merge &merge);
    QString fewestProblems() const;

    QList<Photo> m_frames;
    QList<Person> m_people;
    QMap<int, QString> m_names;
};
