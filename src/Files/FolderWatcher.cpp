#include "FolderWatcher.h"

#include "Photos/Photo.h"

FolderWatcher::FolderWatcher(const QString &folder, std::function<void()> onChange) : m_events(folder)
{
    QObject::connect(&m_events, &FolderEvents::changed, &m_events,
                     [onChange = std::move(onChange)](const QSet<QString> &names) {
                         if (names.isEmpty() || std::any_of(names.begin(), names.end(), &Photo::isPhotoName))
                             onChange();
                     });
}
