#include "Albums/Print/PrintWarnings.h"

#include "Platform/System/FileNames.h"

#include <QCoreApplication>

namespace
{
constexpr double FewestDots = 200; // per inch, before a photo looks soft

struct Text {
    Q_DECLARE_TR_FUNCTIONS(BookExport)

public:
    static QString problem(Darkroom::Problem problem, bool isCover)
    {
        switch (problem) {
        case Darkroom::Problem::Missing:
            return isCover ? tr("The cover photo couldn't be read (is its drive connected?).")
                           : tr("Page %1: %2 couldn't be read (is its drive connected?).");
        case Darkroom::Problem::Unreadable:
            return isCover ? tr("The cover photo is damaged or no photo. Its place prints blank.")
                           : tr("Page %1: %2 is damaged or no photo. Its place prints blank.");
        case Darkroom::Problem::Unedited:
            return isCover ? tr("The cover photo prints without its edits.")
                           : tr("Page %1: %2 prints without its edits.");
        case Darkroom::Problem::PartlyEdited:
            return isCover ? tr("The cover photo prints without some of its edits.")
                           : tr("Page %1: %2 prints without some of its edits.");
        case Darkroom::Problem::None:
            break;
        }
        return {};
    }
    static QString soft(int page, const QString &name, int dots)
    {
        return tr("Page %1: %2 prints at %3 dpi and may look soft.")
            .arg(QString::number(page), name, QString::number(dots));
    }
    static QString softCover(int dots) { return tr("The cover photo prints at %1 dpi and may look soft.").arg(dots); }
    static QString lost(int page)
    {
        return tr("Page %1: a photo is no longer in the album. Its place prints blank.").arg(page);
    }
    static QString lostCover() { return tr("The cover photo is no longer in the album. Its place prints blank."); }
    static QString noRoom() { return tr("The cover is narrower than its spine."); }
};
} // namespace

void PrintWarnings::add(int page, int photo, const Darkroom::Print &print)
{
    const bool isCover = m_pages[page].trim.isEmpty();
    const QString name = FileNames::nameOf(m_pages[page].photos[photo].photo.path);
    if (const QString text = Text::problem(print.problem, isCover); !text.isEmpty())
        m_lines[page].append(isCover ? text : text.arg(QString::number(page + 1), name));
    if (print.dots > 0 && print.dots < FewestDots)
        m_lines[page].append(isCover ? Text::softCover(int(print.dots)) : Text::soft(page + 1, name, int(print.dots)));
}

QStringList PrintWarnings::lines() const
{
    QStringList result;
    for (qsizetype page = 0; page < m_pages.size(); ++page) {
        result += m_lines[page];
        for (int i = 0; i < m_pages[page].lost; ++i)
            result.append(m_pages[page].trim.isEmpty() ? Text::lostCover() : Text::lost(int(page) + 1));
    }
    return result;
}

QString PrintWarnings::noRoomOnCover()
{
    return Text::noRoom();
}
