#include "Library/Reading/FolderImport.h"

#include "Files/FolderHistory.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderReading.h"
#include "Library/Reading/Loading.h"
#include "Library/UserPrompts.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QPointer>
#include <algorithm>

namespace
{
bool hasSubfolders(const QString &folder)
{
    const auto entries = Files::entries(folder);
    return entries && std::any_of(entries->begin(), entries->end(), [](const FolderEntry &entry) {
               return entry.status.kind == FileStatus::Kind::Folder;
           });
}
} // namespace

FolderImport::FolderImport(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts) {}

void FolderImport::importFolder()
{
    UserPrompts *prompts = m_parts.prompts;
    if (!prompts)
        return;
    prompts->chooseFolder(tr("Import"), false, [this, prompts](const QString &chosen) {
        if (chosen.isEmpty())
            return;
        const QString folder = FileNames::standardized(chosen);
        const auto found = [this, prompts, folder, wish = m_parts.loading->newWish()](bool hasSubfolders) {
            if (!hasSubfolders)
                return addFolder(folder, false, wish);
            const Question question{
                tr("Import the subfolders of “%1” too?").arg(FileNames::nameOf(folder)),
                tr("With them, every subfolder joins the Library and is analyzed. You can remove any of them "
                   "later from the Library (right-click)."),
                {tr("Import All Subfolders"), tr("Only This Folder")},
                true};
            prompts->ask(question, [self = QPointer<FolderImport>(this), folder](const Answer &answer) {
                if (self && !answer.cancelled)
                    self->addFolder(folder, answer.choice == 0, self->m_parts.loading->newWish());
            });
        };
        ask([folder] { return hasSubfolders(folder); }, found);
    });
}

void FolderImport::ask(const std::function<bool()> &question, const std::function<void(bool)> &answer)
{
    Threads::pool(Urgency::User)->start([self = QPointer<FolderImport>(this), question, answer] {
        Threads::onMain([self, answer, isSo = question()] {
            if (self)
                answer(isSo);
        });
    });
}

void FolderImport::addFolder(const QString &folder, bool recursive, int wish)
{
    m_parts.catalog->add(folder, recursive,
                         [self = QPointer<FolderImport>(this), folder, recursive](const QStringList &indexed) {
                             if (!self || !recursive)
                                 return;
                             for (const QString &path : indexed) {
                                 if (path == folder)
                                     continue;
                                 if (FolderHistory *history = self->m_parts.history)
                                     history->remember(path);
                                 self->m_parts.analysis->run(path, false);
                             }
                         });
    const auto hasOwnPhotos = [folder, recursive] { return !recursive || FolderReading::holdsPhotos(folder, false); };
    ask(hasOwnPhotos, [this, folder, wish](bool found) {
        if (m_parts.loading->isNewest(wish))
            m_parts.loading->openAdded(folder, found);
        else if (FolderHistory *history = m_parts.history)
            history->remember(folder);
        m_parts.analysis->run(folder, false);
    });
}
