#pragma once

#include "Library/UserPrompts.h"
#include "Platform/System/Threads.h"
#include "Views/Bridge/Bridge.h"

#include <QObject>
#include <QQueue>

// Puts the program's questions on the screen, one after the other.
class Prompts : public QObject, public UserPrompts
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString message READ message NOTIFY changed)
    Q_PROPERTY(QString info READ info NOTIFY changed)
    Q_PROPERTY(QStringList details READ details NOTIFY changed)
    Q_PROPERTY(QStringList buttons READ buttons NOTIFY changed)
    Q_PROPERTY(bool cancellable READ cancellable NOTIFY changed)
    Q_PROPERTY(bool warning READ warning NOTIFY changed)
    Q_PROPERTY(bool destructive READ destructive NOTIFY changed)
    // The user may be busy with photos again.
    Q_PROPERTY(bool late READ isLate NOTIFY changed)
    Q_PROPERTY(bool offerDontAskAgain READ offerDontAskAgain NOTIFY changed)
    Q_PROPERTY(bool asking READ asking NOTIFY changed)
    // The button of the folder chooser that the window draws itself; empty while there is none.
    Q_PROPERTY(QString folderButton READ folderButton NOTIFY folderButtonChanged)
    // Whether the folder may be one that isn't there yet: whoever asked makes it.
    Q_PROPERTY(bool canCreate MEMBER m_canCreate NOTIFY folderButtonChanged)
    // What it proposes for a new file; empty while it asks for a folder.
    Q_PROPERTY(QString fileName READ fileName NOTIFY folderButtonChanged)

public:
    // Not without an argument: QML would make one of its own instead of asking create().
    explicit Prompts(QObject *parent) : QObject(parent) {}
    static Prompts *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<Prompts>(engine); }

    void ask(const Question &question, std::function<void(const Answer &)> answer) override;
    // In the desktop's own chooser where there is one.
    void chooseFolder(const QString &button, bool canCreate, std::function<void(const QString &)> chosen) override;
    void chooseNewFile(const QString &button, const QString &name,
                       std::function<void(const QString &)> chosen) override;

    // A negative choice stands for "Cancel".
    Q_INVOKABLE void answer(int choice, bool dontAskAgain);
    Q_INVOKABLE void folderChosen(const QString &path);
    Q_INVOKABLE void fileChosen(const QString &folder, const QString &name);

    bool asking() const { return !m_questions.isEmpty(); }
    QString message() const { return current().message; }
    QString info() const { return current().info; }
    QStringList details() const { return current().details; }
    QStringList buttons() const;
    bool cancellable() const { return current().cancellable; }
    bool warning() const { return current().warning; }
    bool destructive() const { return current().destructive; }
    bool isLate() const { return current().isLate || current().buttons.isEmpty(); }
    bool offerDontAskAgain() const { return current().offerDontAskAgain; }
    QString folderButton() const { return m_folderButton; }
    QString fileName() const { return m_fileName; }

Q_SIGNALS:
    void changed();
    void folderButtonChanged();

private:
    struct Open {
        Question question;
        std::function<void(const Answer &)> answer;
    };
    Question current() const { return m_questions.isEmpty() ? Question() : m_questions.head().question; }
    void setFolderButton(const QString &button);
    void choose(const QString &title, const QString &button, std::function<void(const QString &)> chosen);
    void finishFile(const QString &path, bool isAgreed);

    QQueue<Open> m_questions;
    QString m_folderButton;
    QString m_fileName;
    bool m_canCreate = false;
    Task m_lookUp;
    std::function<void(const QString &)> m_folderChosen;
};
