#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

// How far the photos of a folder are, and what is done with them now.
namespace FolderState
{
Q_NAMESPACE
QML_ELEMENT
enum Mark { NoMark, NewPhotos, Unrated, Done };
Q_ENUM_NS(Mark)
enum Activity { Idle, Waiting, Analyzing };
Q_ENUM_NS(Activity)
} // namespace FolderState

// A row of one of the sidebar's trees, as it looks now.
struct CatalogRow {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString tip MEMBER tip)
    Q_PROPERTY(QString symbol MEMBER symbol)
    Q_PROPERTY(QString count MEMBER count)
    Q_PROPERTY(int depth MEMBER depth)
    Q_PROPERTY(bool folds MEMBER folds)
    Q_PROPERTY(bool unfolded MEMBER unfolded)
    Q_PROPERTY(bool current MEMBER current)
    Q_PROPERTY(bool away MEMBER away)
    Q_PROPERTY(bool locked MEMBER locked)
    Q_PROPERTY(bool joining MEMBER joining)
    Q_PROPERTY(FolderState::Mark mark MEMBER mark)
    Q_PROPERTY(FolderState::Activity activity MEMBER activity)
    Q_PROPERTY(QString path MEMBER path)
public:
    QString id; // of a folder its number, of a date its name, of a folder that is being added its path
    QString title;
    QString tip;
    QString symbol;
    QString count; // empty when there is none to show
    int depth = 0;
    bool folds = false;
    bool unfolded = false;
    bool current = false;
    bool away = false;    // its drive isn't connected
    bool locked = false;  // it may not be read
    bool joining = false; // it is being added to the library
    FolderState::Mark mark = FolderState::NoMark;
    FolderState::Activity activity = FolderState::Idle;
    QString path; // empty when there is nothing to open in a file manager
};
