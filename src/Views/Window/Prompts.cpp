/*
 * Shows questions one at a time from a queue, and runs the choice of a folder or a new file. A
 * choice goes to the desktop's chooser first; if there is none, a non-empty m_folderButton offers
 * the program's own. A set m_folderChosen means that a choice is under way, and a set m_fileName
 * that it is for a file, whose path passes through finishFile(). Both kinds end in folderChosen(),
 * which clears this state and calls back.
 */
#include "Views/Window/Prompts.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Views/Window/FilePortal.h"

void Prompts::ask(const Question &question, std::function<void(const Answer &)> answer)
{
    m_questions.enqueue({question, std::move(answer)});
    // Later questions wait behind the first, so what is on show stays the same.
    if (m_questions.size() == 1)
        Q_EMIT changed();
}

QStringList Prompts::buttons() const
{
    const QStringList buttons = current().buttons;
    // A question without buttons still needs one to close it. With no question at all the list
    // stays empty.
    return buttons.isEmpty() && asking() ? QStringList{tr("OK")} : buttons;
}

void Prompts::answer(int choice, bool dontAskAgain)
{
    if (m_questions.isEmpty())
        return;
    // Taken off the queue before its callback runs, so that the callback can ask the next
    // question.
    const Open open = m_questions.dequeue();
    Q_EMIT changed();
    // Measured against the question's own buttons: -1, or the OK that buttons() adds, is passed on
    // as 0 and marked as not chosen.
    const bool chosen = choice >= 0 && choice < open.question.buttons.size();
    open.answer({chosen ? choice : 0, !chosen, dontAskAgain});
}

void Prompts::chooseFolder(const QString &button, bool canCreate, std::function<void(const QString &)> chosen)
{
    if (m_folderChosen)
        return chosen({});   // one chooser at a time
    m_canCreate = canCreate; // every chooser of a Linux desktop can
    choose(tr("Choose a Folder"), button, std::move(chosen));
}

void Prompts::chooseNewFile(const QString &button, const QString &name, std::function<void(const QString &)> chosen)
{
    if (m_folderChosen)
        return chosen({});
    // Has to be set before choose(), which reads it to tell a file from a folder.
    m_fileName = name;
    m_canCreate = false;
    choose(tr("Save As"), button, std::move(chosen));
}

void Prompts::choose(const QString &title, const QString &button, std::function<void(const QString &)> chosen)
{
    m_folderChosen = std::move(chosen);
    auto *portal = new FilePortal(this);
    // m_folderChosen stays set here, so the same callback waits for the program's own chooser.
    connect(portal, &FilePortal::unavailable, this, [this, button] { setFolderButton(button); });
    connect(portal, &FilePortal::chosen, this,
            [this](const QString &path) { m_fileName.isEmpty() ? folderChosen(path) : finishFile(path, true); });
    portal->open(title, button, m_fileName);
}

void Prompts::folderChosen(const QString &path)
{
    m_fileName.clear();
    setFolderButton({});
    // Emptied before the call, so that the callback may start another choice.
    if (const auto chosen = std::exchange(m_folderChosen, {}))
        chosen(path);
}

void Prompts::fileChosen(const QString &folder, const QString &name)
{
    // Nobody has been asked about replacing a file on this route, so finishFile() has to check.
    finishFile(FileNames::join(folder, name), false);
}

// A name without its ending gets it, and may then be that of another file.
void Prompts::finishFile(const QString &path, bool isAgreed)
{
    const QString ending = FileNames::extensionOf(m_fileName);
    // With "list.csv" suggested, "/a/list" becomes "/a/list.csv". The user agreed to replace only
    // the name as it was, so a completed one is looked up again.
    const bool isWhole = path.isEmpty() || FileNames::extensionOf(path) == ending;
    if (path.isEmpty() || (isWhole && isAgreed))
        return folderChosen(path);
    const QString whole = isWhole ? path : path + QLatin1Char('.') + ending;
    m_lookUp.start(
        Threads::pool(Urgency::User), [whole](std::stop_token) { return Files::exists(whole); },
        [this, whole](bool exists) {
            if (!exists)
                return folderChosen(whole);
            ask({.message = tr("Replace “%1”?").arg(FileNames::nameOf(whole)),
                 .info = tr("The folder has a file of that name already."),
                 .buttons = {tr("Replace")},
                 .cancellable = true,
                 .warning = true},
                [this, whole](const Answer &answer) {
                    if (!answer.cancelled)
                        folderChosen(whole);
                    else if (m_folderButton.isEmpty())
                        folderChosen({});
                });
        });
}

void Prompts::setFolderButton(const QString &button)
{
    // The exchange returns the old text, so the signal comes only when it differs.
    if (std::exchange(m_folderButton, button) != button)
        Q_EMIT folderButtonChanged();
}
