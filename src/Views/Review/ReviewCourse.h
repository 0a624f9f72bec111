#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class Library;

// Where the guided review stands: how far it is, what the last answer did, and at the end what came of it.
class ReviewCourse : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(Stage stage READ stage NOTIFY changed)
    Q_PROPERTY(QString section READ section NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY changed)
    Q_PROPERTY(QString remaining READ remaining NOTIFY changed)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    // Shown for a few seconds, and only while undo would take back this answer and nothing else.
    Q_PROPERTY(QString answer READ answer NOTIFY changed)

    Q_PROPERTY(int answered READ answered NOTIFY changed)
    Q_PROPERTY(int skipped READ skipped NOTIFY changed)
    Q_PROPERTY(int minutes READ minutes NOTIFY changed)
    // How many answers gave 0 to 5 stars; 0 are the rejected photos.
    Q_PROPERTY(QList<int> given READ given NOTIFY changed)
public:
    enum Stage {
        Questions,
        Rest, // the suggestions that nobody was asked about
        Finished
    };
    Q_ENUM(Stage)

    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);

    Stage stage() const { return m_stage; }
    QString section() const;
    double progress() const;
    QString remaining() const;
    bool canGoBack() const;
    QString answer() const;
    int answered() const;
    int skipped() const;
    int minutes() const;
    QList<int> given() const;
    // The answer's words leave before their time.
    Q_INVOKABLE void closeAnswer();

Q_SIGNALS:
    void changed();

private:
    void follow();

    Library *m_library = nullptr;
    Stage m_stage = Questions;
    qint64 m_noted = 0; // when the answer was given that is or was on show
    DelayedCall m_hide;
};
