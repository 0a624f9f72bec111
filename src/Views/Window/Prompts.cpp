#include "Views/Window/Prompts.h"

#include "Views/Window/FolderPortal.h"

void Prompts::ask(const Question &question, std::function<void(const Answer &)> answer)
{
    m_questions.enqueue({question, std::move(answer)});
    if (m_questions.size() == 1)
        Q_EMIT changed();
}

QStringList Prompts::buttons() const
{
    const QStringList buttons = current().buttons;
    return buttons.isEmpty() && asking() ? QStringList{tr("OK")} : buttons;
}

void Prompts::answer(int choice, bool dontAskAgain)
{
    if (m_questions.isEmpty())
        return;
    const Open open = m_questions.dequeue();
    Q_EMIT changed();
    const bool chosen = choice >= 0 && choice < open.question.buttons.size();
    open.answer({chosen ? choice : 0, !chosen, dontAskAgain});
}

void Prompts::chooseFolder(const QString &button, bool canCreate, std::function<void(const QString &)> chosen)
{
    Q_UNUSED(canCreate) // every chooser of a Linux desktop can
    if (m_folderChosen)
        return chosen({}); // one chooser at a time
    m_folderChosen = std::move(chosen);
    auto *portal = new FolderPortal(this);
    connect(portal, &FolderPortal::unavailable, this, [this, button] { setFolderButton(button); });
    connect(portal, &FolderPortal::chosen, this, &Prompts::folderChosen);
    portal->open(tr("Choose a Folder"), button);
}

void Prompts::folderChosen(const QString &path)
{
    setFolderButton({});
    if (const auto chosen = std::exchange(m_folderChosen, {}))
        chosen(path);
}

void Prompts::setFolderButton(const QString &button)
{
    if (std::exchange(m_folderButton, button) != button)
        Q_EMIT folderButtonChanged();
}
