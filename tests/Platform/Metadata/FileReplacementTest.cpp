#include "Platform/Metadata/FileReplacement.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <csignal>
#include <cstddef>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/vfs.h>
#include <sys/wait.h>
#include <sys/xattr.h>
#include <unistd.h>

// Plays a Windows share. It can't replace a file that is open: the system deletes it then and reports a failure. And
// it has a clock of its own, which shows once a file was written, unless it was told the time.
static bool s_isWindowsShare = false;
static bool s_isTimeTold = false;

extern "C" int rename(const char *from, const char *to) noexcept
{
    if (!s_isWindowsShare || ::access(to, F_OK) != 0)
        return ::renameat(AT_FDCWD, from, AT_FDCWD, to);
    ::unlink(to);
    errno = EACCES;
    return -1;
}

extern "C" int renameat2(int fromFolder, const char *from, int toFolder, const char *to, unsigned int flags) noexcept
{
    const timespec later[2] = {{2000000000, 0}, {2000000000, 0}};
    if (s_isWindowsShare && !s_isTimeTold)
        ::utimensat(fromFolder, from, later, 0);
    return int(::syscall(SYS_renameat2, fromFolder, from, toFolder, to, flags));
}

extern "C" int futimens(int file, const struct timespec times[2]) noexcept
{
    s_isTimeTold = true;
    return int(::syscall(SYS_utimensat, file, nullptr, times, 0));
}

extern "C" int fstatfs(int file, struct statfs *info) noexcept
{
    const int result = int(::syscall(SYS_fstatfs, file, info));
    if (s_isWindowsShare)
        info->f_type = 0xFE534D42;
    return result;
}

namespace
{
bool sound(const ByteSource &)
{
    return true;
}

// From now on, this process sees every drive as a simple memory card: no files without a name, no second names, no
// renaming that spares what is there.
bool seeMemoryCards()
{
    constexpr quint32 namelessFile = O_TMPFILE & ~O_DIRECTORY;
#ifdef SYS_link
    constexpr quint32 plainLink = SYS_link;
#else
    constexpr quint32 plainLink = SYS_linkat;
#endif
    const auto refuse = [](quint32 error) { return sock_filter(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ERRNO | error)); };
    sock_filter rules[] = {
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, nr)),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_renameat2, 6, 0),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_linkat, 6, 0),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, plainLink, 5, 0),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_openat, 0, 2),
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, args[2])),
        BPF_JUMP(BPF_JMP | BPF_JSET | BPF_K, namelessFile, 3, 0),
        BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW),
        refuse(EINVAL),
        refuse(EPERM),
        refuse(EOPNOTSUPP),
    };
    const sock_fprog program{std::size(rules), rules};
    return ::prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) == 0 && ::prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program) == 0;
}

class FileReplacementTest : public testing::Test
{
protected:
    void SetUp() override
    {
        ::chmod(qPrintable(m_folder.path()), 0777);
        write("old contents");
    }
    void write(const QByteArray &bytes)
    {
        QFile file(m_path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
    }
    QByteArray contents() const
    {
        QFile file(m_path);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    // Nothing else may be left beside the photo.
    void expectUntouched(const Result<FileStatus> &result) const
    {
        EXPECT_FALSE(result);
        EXPECT_FALSE(result.reason().isEmpty());
        EXPECT_EQ(contents(), "old contents");
        EXPECT_EQ(QDir(m_folder.path()).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot),
                  QStringList{QStringLiteral("photo.jpg")});
    }

    // Write protection doesn't hold for root.
    void becomeNobody() const
    {
        constexpr uid_t nobody = 65534;
        if (m_self == 0)
            ::seteuid(nobody);
    }

    const uid_t m_self = ::geteuid();
    const QTemporaryDir m_folder;
    const QString m_path = m_folder.filePath(QStringLiteral("photo.jpg"));
    const QList<FilePiece> m_pieces{FilePiece::fresh("new"), FilePiece::kept(3, 9)};
};
} // namespace

TEST_F(FileReplacementTest, KeepsWhatBelongsToTheFile)
{
    const QString link = m_folder.filePath(QStringLiteral("link.jpg"));
    ASSERT_TRUE(QFile::link(m_path, link));
    ::chmod(qPrintable(m_path), 0640);
    const bool hasAttributes = ::setxattr(qPrintable(m_path), "user.note", "mine", 4, 0) == 0;
    const auto written = FileReplacement::replace(link, *ByteSource::open(link), m_pieces, sound);
    ASSERT_TRUE(written) << written.reason().toStdString();
    EXPECT_EQ(contents(), "new contents");
    EXPECT_EQ(Files::status(m_path), *written);
    EXPECT_TRUE(QFileInfo(link).isSymLink());
    struct stat info;
    ASSERT_EQ(::stat(qPrintable(m_path), &info), 0);
    EXPECT_EQ(info.st_mode & 07777, 0640u);
    char note[8] = {};
    EXPECT_EQ(::getxattr(qPrintable(m_path), "user.note", note, sizeof note) == 4, hasAttributes);
}

TEST_F(FileReplacementTest, LeavesAFileAloneThatAnotherProgramChanged)
{
    const auto source = ByteSource::open(m_path);
    QFile::remove(m_path);
    write("old contents");
    expectUntouched(FileReplacement::replace(m_path, *source, m_pieces, sound));
}

TEST_F(FileReplacementTest, LeavesTheOldFileWhenTheNewOneIsNotSound)
{
    const auto never = [](const ByteSource &) { return false; };
    expectUntouched(FileReplacement::replace(m_path, *ByteSource::open(m_path), m_pieces, never));
}

TEST_F(FileReplacementTest, RespectsWriteProtection)
{
    const auto source = ByteSource::open(m_path);
    ::chmod(qPrintable(m_path), 0444);
    becomeNobody();
    const auto readOnlyFile = FileReplacement::replace(m_path, *source, m_pieces, sound);
    ::seteuid(m_self);
    expectUntouched(readOnlyFile);

    ::chmod(qPrintable(m_path), 0666);
    ::chmod(qPrintable(m_folder.path()), 0555);
    becomeNobody();
    const auto readOnlyFolder = FileReplacement::replace(m_path, *ByteSource::open(m_path), m_pieces, sound);
    ::seteuid(m_self);
    ::chmod(qPrintable(m_folder.path()), 0777);
    expectUntouched(readOnlyFolder);
}

// A limit on the size of files fails in the same place as a full disk.
TEST_F(FileReplacementTest, SurvivesAFullDisk)
{
    struct rlimit before;
    ::getrlimit(RLIMIT_FSIZE, &before);
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    const struct rlimit small {
        5, before.rlim_max
    };
    ASSERT_EQ(::setrlimit(RLIMIT_FSIZE, &small), 0);
    const auto replaced = FileReplacement::replace(m_path, *ByteSource::open(m_path), m_pieces, sound);
    const auto created = FileReplacement::create(m_folder.filePath(QStringLiteral("new.xmp")), "more than fits");
    ::setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_FALSE(created);
    expectUntouched(replaced);
}

TEST_F(FileReplacementTest, CreatesOnlyWhatIsNotThere)
{
    EXPECT_FALSE(FileReplacement::create(m_path, "other"));
    EXPECT_EQ(contents(), "old contents");
    const QString fresh = m_folder.filePath(QStringLiteral("fresh.xmp"));
    EXPECT_TRUE(FileReplacement::create(fresh, "text"));
    EXPECT_EQ(QFileInfo(fresh).size(), 4);
    QFile plain(m_folder.filePath(QStringLiteral("plain")));
    ASSERT_TRUE(plain.open(QIODevice::WriteOnly));
    EXPECT_EQ(QFileInfo(fresh).permissions(), plain.permissions());
}

TEST_F(FileReplacementTest, WorksOnWindowsShares)
{
    s_isWindowsShare = true;
    const auto replaced = FileReplacement::replace(m_path, *ByteSource::open(m_path), m_pieces, sound);
    s_isWindowsShare = false;
    ASSERT_TRUE(replaced) << replaced.reason().toStdString();
    EXPECT_EQ(Files::status(m_path), *replaced);
    EXPECT_EQ(contents(), "new contents");
    EXPECT_EQ(QDir(m_folder.path()).entryList(QDir::Files | QDir::Hidden).size(), 1);
}

TEST_F(FileReplacementTest, WorksOnMemoryCards)
{
    const QString sidecar = m_folder.filePath(QStringLiteral("photo.xmp"));
    const QString copy = m_folder.filePath(QStringLiteral("copy.jpg"));
    const QString moved = m_folder.filePath(QStringLiteral("moved.jpg"));
    const pid_t child = ::fork();
    if (child == 0) {
        const bool done[] = {seeMemoryCards(),
                             bool(FileReplacement::create(sidecar, "text")),
                             !FileReplacement::create(sidecar, "other"),
                             bool(FileReplacement::replace(m_path, *ByteSource::open(m_path), m_pieces, sound)),
                             bool(Files::copyWithoutReplacing(m_path, copy)),
                             !Files::moveWithoutReplacing(m_path, copy),
                             bool(Files::moveWithoutReplacing(m_path, moved))};
        const auto failed = std::find(std::begin(done), std::end(done), false);
        ::_exit(failed == std::end(done) ? 0 : 1 + int(failed - std::begin(done)));
    }
    int status = 0;
    ::waitpid(child, &status, 0);
    EXPECT_EQ(status, 0) << "step " << WEXITSTATUS(status);
    const QDir folder(m_folder.path());
    EXPECT_EQ(folder.entryList(QDir::Files | QDir::Hidden, QDir::Name),
              (QStringList{QStringLiteral("copy.jpg"), QStringLiteral("moved.jpg"), QStringLiteral("photo.xmp")}));
    EXPECT_EQ(QFileInfo(sidecar).size(), 4);
    EXPECT_EQ(QFileInfo(moved).size(), QFileInfo(copy).size());
}
