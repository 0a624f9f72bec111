#pragma once

#include <QHash>
#include <QList>
#include <QObject>
#include <QSet>
#include <functional>

// Which rows of a burst are one and the same person, as the user or the people index says. A burst goes by its key, see
// PhotoStore::burstKey().
class BurstMerges : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    // Two people of a burst that are one, each named by its anchor.
    using Merge = std::pair<QString, QString>; // the kept one, the absorbed one
    struct Row {
        QString anchor;
        QSet<QString> frames; // photos that show this person
        qint64 person = 0;
    };

    QList<Merge> merges(const QString &burst) const { return m_merges.value(burst); }
    // What else the merge changed comes back by takeBack, when all merges of the burst are undone at once.
    void merge(const QString &burst, const QString &keep, const QString &absorb, std::function<void()> takeBack = {});
    // Takes back the latest such merge.
    void unmerge(const QString &burst, const QString &keep, const QString &absorb);
    // Takes back all of the burst's merges, with what they changed, and makes none by itself any more.
    void resetMerges(const QString &burst);
    // Merges the rows that the people index knows as one person and that never stand in one photo together.
    void autoMerge(const QString &burst, const QList<Row> &rows);
    // Something else is open.
    void clear();

Q_SIGNALS:
    void mergesChanged(const QString &burst);

private:
    QHash<QString, QList<Merge>> m_merges;
    QHash<QString, QList<std::function<void()>>> m_effects; // one for each merge, may be empty
    QSet<QString> m_noAutoMerge;
};
