#pragma once

#include <QObject>
#include <optional>

// Photos that belong together though they lie in many folders.
struct LibraryCollection {
    Q_GADGET
    Q_PROPERTY(Kind kind MEMBER kind)
    Q_PROPERTY(QString id READ id)
    Q_PROPERTY(QString title MEMBER title)
public:
    enum Kind { Date, Topic, Person, Album };
    Q_ENUM(Kind)

    Kind kind = Date;
    QString key; // the date's, topic's, person's or album's own id, as text
    QString title;
    std::optional<double> start, end; // of a date, in seconds since 1970

    qint64 number() const { return key.toLongLong(); }
    QString id() const
    {
        static const char *const names[] = {"date:", "topic:", "person:", "album:"};
        return QLatin1String(names[kind]) + key;
    }
    bool operator==(const LibraryCollection &) const = default;
};
