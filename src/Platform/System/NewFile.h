#pragma once

#include <QString>
#include <chrono>
#include <sys/types.h>

// A file in the making. While it is written it has no name where the file system allows that, so that a crash leaves
// nothing; it disappears unless it is given its place. After a failure errno says why.
class NewFile
{
public:
    // In the folder of the target. The system takes the user's mask from the mode.
    NewFile(const QString &target, mode_t mode);
    ~NewFile();
    NewFile(const NewFile &) = delete;
    NewFile &operator=(const NewFile &) = delete;

    // The descriptor, below 0 when the file couldn't be made.
    int file() const { return m_file; }
    // Under which this process can open it once more.
    QString path() const;
    // A process that was killed leaves a hidden copy behind where a file in the making needs a name. Removes those
    // whose file is there and that nobody has touched for so long: another computer may be writing now. A file that
    // stepped aside for a new one that never came returns to its place. For workers.
    static void removeLeftovers(const QString &folder, std::chrono::seconds age = std::chrono::hours(24));
    // A new one each time, which tells whose copy it is.
    static QString hiddenName(const QString &target);

    // Its place at last: a free one, or that of an existing file.
    bool settle();
    bool replace();

private:
    bool link(const QByteArray &name) const;
    bool replaceByStep() const;

    const QByteArray m_target;
    const QByteArray m_name; // hidden, beside the target
    int m_file = -1;
    bool m_named = false;
};
