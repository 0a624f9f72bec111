#include "Library/Reading/SeenPhotos.h"

#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"

#include <QThread>
#include <cmath>

namespace
{
// Files keep their numbers and their times when they are renamed. Some network drives give new numbers each time:
// there, size and time must do, which photos of a burst may share.
struct Print {
    QStringView folder; // photos that are moved elsewhere are followed by the databases alone
    qint64 size = 0;
    qint64 time = 0;
    quint64 number = 0;

    Print(const PhotoFile &file, bool byNumber)
        : folder(QStringView(file.id).left(file.id.lastIndexOf(u'/') + 1)), size(file.stamp.size),
          time(std::llround(file.stamp.mtime * 1000)), number(byNumber ? file.number : 0)
    {
    }
    bool operator==(const Print &) const = default;
    friend size_t qHash(const Print &print, size_t seed = 0)
    {
        return qHashMulti(seed, print.folder, print.size, print.time, print.number);
    }
};

bool isSame(const PhotoFile &a, const PhotoFile &b)
{
    return a.stamp.isSame(b.stamp) && a.number == b.number;
}

// Adds those that are alone with what their files are like. Who stands for both lists is done.
void match(QList<const PhotoFile *> &left, QList<const PhotoFile *> &arrived, bool byNumber, RenamedPhotos &renamed)
{
    QHash<Print, QList<const PhotoFile *>> before, now;
    for (const PhotoFile *file : std::as_const(left))
        before[Print(*file, byNumber)] << file;
    for (const PhotoFile *file : std::as_const(arrived))
        now[Print(*file, byNumber)] << file;
    const auto isAlone = [&](const PhotoFile *file) {
        const Print print(*file, byNumber);
        return before.value(print).size() == 1 && now.value(print).size() == 1;
    };
    for (const PhotoFile *file : std::as_const(left)) {
        if (isAlone(file))
            renamed.add(file->id, now[Print(*file, byNumber)].first()->id);
    }
    left.removeIf(isAlone);
    arrived.removeIf(isAlone);
}
} // namespace

void SeenPhotos::look(QList<PhotoFile> &files)
{
    PhotoFile *const file = files.data();
    Threads::parallel(int(files.size()), std::max(1, QThread::idealThreadCount() / 2), [file](int number) {
        if (file[number].stamp.size >= 0)
            return;
        if (const auto status = Files::status(file[number].path)) {
            file[number].stamp = FileStamp::of(*status);
            file[number].number = status->inode;
        }
    });
}

SeenPhotos::SeenPhotos(const QList<PhotoFile> &files)
{
    m_files.reserve(files.size());
    for (const PhotoFile &file : files) {
        if (file.stamp.size > 0) // else nothing tells it from others
            m_files.insert(file.id, file);
    }
}

bool SeenPhotos::isMissing(const QList<PhotoFile> &files) const
{
    if (files.size() < m_files.size())
        return true;
    const auto known =
        std::count_if(files.begin(), files.end(), [this](const PhotoFile &file) { return m_files.contains(file.id); });
    return known < m_files.size();
}

bool SeenPhotos::isMissing(const SeenPhotos &now) const
{
    return std::any_of(m_files.keyBegin(), m_files.keyEnd(),
                       [&](const QString &photoID) { return !now.m_files.contains(photoID); });
}

bool SeenPhotos::isChanged(const QString &photoID, const FileStamp &file) const
{
    const FileStamp seen = stamp(photoID);
    return seen.size >= 0 && file.size >= 0 && !seen.isSame(file);
}

SeenPhotos SeenPhotos::with(const QList<PhotoFile> &written) const
{
    SeenPhotos files = *this;
    for (const PhotoFile &file : written) {
        const auto seen = files.m_files.find(file.id);
        if (seen == files.m_files.end())
            continue;
        seen->stamp = file.stamp;
        if (file.number != 0)
            seen->number = file.number;
    }
    return files;
}

RenamedPhotos SeenPhotos::renamed(const SeenPhotos &now) const
{
    QList<const PhotoFile *> left, arrived;
    bool areRenumbered = false;
    for (const PhotoFile &file : m_files) {
        const PhotoFile there = now.m_files.value(file.id);
        areRenumbered |= file.stamp.isSame(there.stamp) && file.number != there.number;
        if (!isSame(file, there))
            left << &file;
    }
    for (const PhotoFile &file : now.m_files) {
        areRenumbered |= file.number == 0;
        if (!isSame(file, m_files.value(file.id)))
            arrived << &file;
    }
    RenamedPhotos found;
    match(left, arrived, true, found);
    if (areRenumbered)
        match(left, arrived, false, found);

    const QList<QString> names = found.ids().values();
    const QSet<QString> taken(names.begin(), names.end());
    RenamedPhotos renamed;
    for (auto id = found.ids().cbegin(); id != found.ids().cend(); ++id) {
        // A photo that was changed beside a copy of what it was hasn't left its name.
        const bool isCopied = now.m_files.contains(id.key()) && !taken.contains(id.key()) && !m_files.contains(*id);
        if (isCopied || *id == id.key())
            continue;
        renamed.add(id.key(), *id);
        if (m_files.contains(*id) && !found.ids().contains(*id))
            renamed.add(*id, {});
    }
    return renamed;
}

FileLook FileLook::compare(const SeenPhotos::Shared &before, const QList<PhotoFile> &files)
{
    FileLook look{before, std::make_shared<const SeenPhotos>(files), {}};
    if (before)
        look.renamed = before->renamed(*look.now);
    look.isAnyMissing = before && before->isMissing(*look.now);
    return look;
}
