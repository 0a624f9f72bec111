#pragma once

#include <QObject>
#include <functional>

class Library;

// Somebody else may decide on the same photos, on another computer. Before their files are written or moved, the
// decisions and edits are read anew, and what changed shows.
class LatestDecisions : public QObject
{
    Q_OBJECT
public:
    explicit LatestDecisions(Library *library);

    // Never calls when they can't be read, or when something else is opened first. One work on the files at a time: the
    // user is told when another one isn't done.
    void then(std::function<void()> act);

private:
    void actWhenRead();

    Library *m_library;
    std::function<void()> m_act;
    bool m_areDecisionsRead = false;
};
