#pragma once

#include <QStringList>
#include <functional>

struct Question {
    QString message;
    QString info;
    QStringList buttons; // the first one is what most want
    bool cancellable = false;
    bool warning = false;
    bool destructive = false; // the first button takes something away for good: it is no default
    bool offerDontAskAgain = false;
    QStringList details; // a list that may be long, in a part that scrolls
    bool isLate = false; // comes after work; so does all that has no buttons and only tells
};

struct Answer {
    int choice = 0; // which button
    bool cancelled = false;
    bool dontAskAgain = false;
};

// Asks the user. The program goes on meanwhile: what follows belongs into the answer's call, on the main thread.
class UserPrompts
{
public:
    virtual ~UserPrompts() = default;

    virtual void ask(const Question &question, std::function<void(const Answer &)> answer) = 0;
    // An empty path when cancelled.
    virtual void chooseFolder(const QString &button, bool canCreate, std::function<void(const QString &)> chosen) = 0;
    // A file to write, with a name to begin with. Whoever chooses one that exists has agreed to replace it.
    virtual void chooseNewFile(const QString & /*button*/, const QString & /*name*/,
                               std::function<void(const QString &)> chosen)
    {
        chosen({});
    }
};
