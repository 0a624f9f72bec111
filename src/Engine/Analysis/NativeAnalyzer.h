#pragma once

#include "Engine/Scoring/NativeScorer.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <stop_token>
#include <variant>

class DatabaseWriter;
class PhotoMeasurer;

// What the analysis works with. The two references must outlive it.
struct AnalysisParts {
    DatabaseWriter &databases;
    PhotoMeasurer &measurer;
    BurstPersonEvidence persons;
    QString tasteFolder;
};

// Brings the database of a folder up to date: measures new and changed photos, then judges them all.
class NativeAnalyzer
{
    Q_DECLARE_TR_FUNCTIONS(NativeAnalyzer)
public:
    struct Start {
        qint64 total = 0;     // photos in the folder
        QStringList todo;     // names of those that will be measured
        bool upgrade = false; // all are, because an older version measured them
    };
    struct Status {
        QString text;
    };
    struct Processing {
        QString file;
    };
    // A photo that can't be measured; it counts as done, and the next analysis tries it again.
    struct Failed {
        QString file;
        QString text;
        FileStatus status; // of the file that couldn't be read
    };
    // One more photo is stored or has failed, in the order of the list.
    struct Progress {
        qint64 done = 0;
        qint64 todo = 0;
        QString file;
        double rate = 0; // photos per second
    };
    struct Scores {
        qint64 done = 0;
    };
    struct Done {
        NativeScorer::Summary summary;
        bool changed = false; // false when all was up to date
        qint64 failed = 0;
    };
    struct Error {
        QString text;
    };
    struct Cancelled {
    };
    // Done, Error or Cancelled is the last event of each analysis, and there is exactly one of them.
    using Event = std::variant<Start, Status, Processing, Failed, Progress, Scores, Done, Error, Cancelled>;
    // Called on several threads at once; it must not wait for any of them.
    using Sink = std::function<void(const Event &)>;

    struct Options {
        bool force = false;    // measure every photo again
        bool aesthetic = true; // use the photo model
        GroupingParams grouping;
    };

    explicit NativeAnalyzer(const AnalysisParts &parts) : m_parts(parts), m_scorer(parts.persons, parts.tasteFolder) {}

    // Returns when all is done. Asked to stop, it finishes the photos in hand and keeps everything measured.
    void analyze(const QString &folder, const Options &options, const std::stop_token &stop, const Sink &emit) const;

private:
    struct Pass; // what there is to do in a folder
    Result<Pass> look(NativeStore &store, const QList<FolderEntry> &photos, const Options &options) const;
    Result<Event> work(NativeStore &store, const Pass &pass, const Options &options, const std::stop_token &stop,
                       const Sink &emit) const;
    Result<void> prepareModels(const Sink &emit) const;

    AnalysisParts m_parts;
    NativeScorer m_scorer;
};
