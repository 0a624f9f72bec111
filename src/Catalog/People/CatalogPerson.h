#pragma once

#include <QCoreApplication>
#include <QList>
#include <QObject>
#include <QString>
#include <optional>

// Somebody whom the people index knows, as lists show them.
struct CatalogPerson {
    Q_GADGET
    Q_DECLARE_TR_FUNCTIONS(CatalogPerson)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString title READ title)
    Q_PROPERTY(int count MEMBER count)
    Q_PROPERTY(qint64 coverFace MEMBER coverFace)
    Q_PROPERTY(bool unknown MEMBER unknown)
public:
    qint64 id = 0;
    QString name;         // empty while nobody gave one
    int count = 0;        // of photos on connected drives
    qint64 coverFace = 0; // the largest one, for FaceImages; 0 for none
    bool unknown = false; // the faces of nobody worth knowing
    QList<qint64> merged; // ids of those who turned out to be this person

    QString title() const { return unknown ? tr("Unknown") : name.isEmpty() ? tr("Person %1").arg(id) : name; }
    bool operator==(const CatalogPerson &) const = default;
};

// A face that is filed under somebody else and may be the person in question.
struct FaceSuggestion {
    qint64 face = 0;
    qint64 from = 0;
    QString fromName;
    float score = 0;

    bool operator==(const FaceSuggestion &) const = default;
};

// In the order in which they are shown.
struct PeopleLists {
    QList<CatalogPerson> people;
    QList<CatalogPerson> hidden;

    bool operator==(const PeopleLists &) const = default;
};
