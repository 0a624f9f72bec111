#pragma once

#include "Catalog/People/FaceMatrix.h"

#include <QHash>
#include <QSet>
#include <stop_token>

// Sorts faces into persons. The largest come first: each joins the person whose three most similar faces are alike
// enough, or starts a new one; nobody is in a photo twice. This happens twice: strictly, and then again for all who
// ended up with few faces, now that the others are complete. That mixes up far fewer people than one pass.
class FaceGrouping
{
public:
    static constexpr int Nobody = -1;
    struct Face {
        qint64 photo = 0; // 0 for a face that is remembered without one
        double area = 0;
        int person = Nobody;  // whose it is already, counted from 0
        bool isFixed = false; // nothing takes it from that person
        float confidence = 1;
    };

    // From what a mean of the three best products on two faces are the same person's, unless
    // PICKFRAME_PEOPLE_THRESHOLD says otherwise.
    static float threshold();

    // The faces in the order of the prints.
    FaceGrouping(const FaceMatrix &prints, std::vector<Face> faces, float limit = threshold());
    // The person is in this photo with a face that has no print.
    void note(qint64 photo, int person) { m_noted.insert({photo, person}); }
    // False when it was stopped: then nothing is as it should be.
    bool run(const std::stop_token &stop = {});
    // New persons have numbers above all that were there before.
    const std::vector<Face> &faces() const { return m_faces; }

private:
    // A person whose faces are like one face, as far as they reach the limit.
    struct Candidate;
    using Candidates = std::vector<Candidate>;

    void releaseSmallPersons();
    bool group(float limit, const std::stop_token &stop);
    std::vector<Candidates> candidates(const std::vector<int> &order, int first, int last, float limit) const;
    void place(int face, Candidates candidates, float limit);
    void join(int face, int person);

    const FaceMatrix &m_prints;
    std::vector<Face> m_faces;
    const float m_limit;
    int m_persons = 0; // all numbers below are taken
    QHash<int, std::vector<int>> m_members;
    QSet<std::pair<qint64, int>> m_present; // photo and person
    QSet<std::pair<qint64, int>> m_noted;
};
