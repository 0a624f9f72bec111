#pragma once

#include "Albums/Print/BookExport.h"
#include "Platform/System/Threads.h"

#include <QObject>

class UserPrompts;

// Exports books in the background, one file at a time, and tells how that goes. Belongs to the main thread.
class BookPrinting : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double progress READ progress NOTIFY changed) // 0 to 1, below 0 when nothing is exported
    Q_PROPERTY(QString outcome READ outcome NOTIFY changed)  // of the last export, in words
    Q_PROPERTY(bool failed READ hasFailed NOTIFY changed)
    Q_PROPERTY(QStringList warnings READ warnings NOTIFY changed)
    // Somebody sees how it goes; else a question tells what went wrong.
    Q_PROPERTY(bool watched MEMBER m_isWatched)

public:
    BookPrinting(EditSource edits, UserPrompts *prompts, QObject *parent = nullptr);
    // Stops what is being exported; older files stay as they are.
    ~BookPrinting() override;

    double progress() const { return m_progress; }
    const QString &outcome() const { return m_outcome; }
    bool hasFailed() const { return m_failed; }
    const QStringList &warnings() const { return m_warnings; }

    // Forgets the last outcome and looks which photos won't print as wished.
    void check(const Book &book, const BookExport::Photos &photos);
    // Both ask for the file first.
    void exportPages(const Book &book, const BookExport::Photos &photos);
    void exportCover(const Book &book, const std::optional<AlbumPhoto> &photo, const QSizeF &size, double spine);

    // Whether the program may end now. Asks the user when that would stop an export, and ends the program if it may.
    Q_INVOKABLE bool mayEnd();

Q_SIGNALS:
    void changed();
    void written(const QString &file);

private:
    using Job = std::function<BookExport::Outcome(const QString &target, const BookExport::Progress &progress)>;
    enum class Part { Pages, Cover };
    void choose(Part part, const QString &title, Job job);
    void start(Part part, const QString &target, const Job &job);
    void finish(Part part, const QString &target, const BookExport::Outcome &outcome);
    void setProgress(double progress);
    void tell(const QString &target) const;

    const BookExport m_export;
    UserPrompts *const m_prompts;
    QThreadPool m_workers;
    Task m_run;
    Task m_check;
    double m_progress = -1;
    QString m_outcome;
    bool m_failed = false;
    QStringList m_warnings;
    QStringList m_foreseen; // warnings that the user has seen before
    bool m_isWatched = false;
    bool m_isAsking = false;
};
