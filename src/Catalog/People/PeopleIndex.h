#pragma once

#include "Catalog/People/CatalogPerson.h"
#include "Catalog/PeopleNeighbour.h"

#include <QObject>
#include <memory>

class BackgroundGate;
class Catalog;
class Vision;

// Who is on the photos of the catalog: gathers the faces of analysed photos, groups them into persons, and keeps what
// the user says about them. Belongs to the main thread and never waits; answers come on the main thread, in the order
// of the calls, and a failure always says that nothing was changed.
class PeopleIndex : public QObject, public PeopleNeighbour
{
    Q_OBJECT
    // Those to list, in their order: named ones, others, and the faces of nobody worth knowing last.
    Q_PROPERTY(QList<CatalogPerson> people READ people NOTIFY peopleChanged)
    Q_PROPERTY(QList<CatalogPerson> hiddenPeople READ hiddenPeople NOTIFY peopleChanged)
    // Faces being recognised now; total is -1 while none are.
    Q_PROPERTY(int done READ done NOTIFY progressChanged)
    Q_PROPERTY(int total READ total NOTIFY progressChanged)
public:
    // What a correction is told when it's over: whether it was stored.
    using Stored = std::function<void(bool)>;

    // Without a gate the work never holds back.
    PeopleIndex(Catalog *catalog, const Vision &vision, const BackgroundGate &gate, QObject *parent = nullptr);
    ~PeopleIndex() override;

    // Looks for new faces once the user has asked for people: at once, and whenever the catalog changes.
    void setEnabled(bool on);

    const QList<CatalogPerson> &people() const { return m_people; }
    const QList<CatalogPerson> &hiddenPeople() const { return m_hidden; }
    // Listed or hidden; nothing for anyone else.
    std::optional<CatalogPerson> person(qint64 id) const;
    int done() const { return m_done; }
    int total() const { return m_total; }

    // A blank name takes the name away.
    void rename(qint64 person, const QString &name, Stored stored = {});
    // The target keeps its own name when it has one.
    void merge(qint64 person, qint64 into, Stored stored = {});
    // All faces of the person are nobody's worth knowing.
    void markUnknown(qint64 person, Stored stored = {});
    // Takes back the merge() or markUnknown() in which this person went away, as long as the program runs.
    void bringBack(qint64 person, Stored stored = {});
    void setHidden(qint64 person, bool hidden, Stored stored = {});

    // Faces of other named persons that may be this one, the likeliest first.
    void suggestions(qint64 person, std::function<void(QList<LookAlike>)> answer);
    // The user looked through suggestions: `yes` are this person, `no` stay where they are and aren't offered again.
    void review(const QList<qint64> &yes, const QList<qint64> &no, qint64 person, Stored stored = {});
    // Takes back faces that followed a correction by themselves; those that the user placed since then stay.
    void unmove(const QList<Move> &moves, Stored stored = {});

    void correct(const Correction &correction, std::function<void(std::optional<QList<Move>>)> done) override;
    void assign(const QList<qint64> &faces, qint64 person, std::function<void(QList<Move>)> done) override;
    void restore(const QList<Move> &moves, std::function<void()> done) override;
    void countSuggestions(qint64 person, std::function<void(int)> answer) override;

Q_SIGNALS:
    void peopleChanged();
    void progressChanged();

private:
    QList<CatalogPerson> m_people;
    QList<CatalogPerson> m_hidden;
    int m_done = 0;
    int m_total = -1;
};
