#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/AutoFill.h"
#include "BriefPeople.h"
#include "DayChoice.h"

#include <QPointer>
#include <QVariantList>

// What the user says about a photo book before it is planned. Nothing is stored until run().
class BriefForm : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(AutoFill *autoFill READ autoFill WRITE setAutoFill NOTIFY changed)
    Q_PROPERTY(QList<CatalogPerson> everyone READ everyone WRITE setEveryone NOTIFY changed)

    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(BriefPeople *people READ people CONSTANT)
    Q_PROPERTY(bool requireAll MEMBER m_requireAll NOTIFY changed)
    Q_PROPERTY(bool dated MEMBER m_isDated NOTIFY changed)
    Q_PROPERTY(DayChoice *first READ first CONSTANT)
    Q_PROPERTY(DayChoice *last READ last CONSTANT)
    Q_PROPERTY(bool newestFirst MEMBER m_newestFirst NOTIFY changed)
    // BookKind.Month or Event, or NoChapters.
    Q_PROPERTY(int chapters MEMBER m_chapters NOTIFY changed)
    Q_PROPERTY(int chapterStyle READ chapterStyle WRITE setChapterStyle NOTIFY changed)
    Q_PROPERTY(int format MEMBER m_format NOTIFY changed)
    Q_PROPERTY(int pages READ pages WRITE setPages NOTIFY changed)
    Q_PROPERTY(int leastPages READ leastPages CONSTANT)
    Q_PROPERTY(int mostPages READ mostPages CONSTANT)
    Q_PROPERTY(int density MEMBER m_density NOTIFY changed)

    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)
    // What the album's book was made of is read.
    Q_PROPERTY(bool known READ isKnown NOTIFY changed)
    Q_PROPERTY(int photos READ photos NOTIFY changed)
    Q_PROPERTY(bool canRun READ canRun NOTIFY changed)
    Q_PROPERTY(bool working READ isWorking NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed)

    Q_PROPERTY(QVariantList formats READ formats CONSTANT)
    Q_PROPERTY(QVariantList densities READ densities CONSTANT)
    Q_PROPERTY(QVariantList chapterModes READ chapterModes CONSTANT)
    Q_PROPERTY(QVariantList chapterStyles READ chapterStyles CONSTANT)
public:
    enum Without { NoChapters = -1 };
    Q_ENUM(Without)

    explicit BriefForm(QObject *parent = nullptr);

    AutoFill *autoFill() const { return m_autoFill; }
    void setAutoFill(AutoFill *autoFill);
    QList<CatalogPerson> everyone() const { return m_people.everyone(); }
    void setEveryone(const QList<CatalogPerson> &people) { m_people.setEveryone(people); }

    // What the album's book was made of; 0 for a new album.
    Q_INVOKABLE void open(double album);
    Q_INVOKABLE void run();
    Q_INVOKABLE void cancel();

    AlbumBrief brief() const;
    void setBrief(const AlbumBrief &brief);

    BriefPeople *people() { return &m_people; }
    DayChoice *first() { return &m_first; }
    DayChoice *last() { return &m_last; }
    int chapterStyle() const { return int(m_chapterStyle.value_or(ChapterStyle::TitlePage)); }
    void setChapterStyle(int style);
    int pages() const { return m_pages; }
    void setPages(int pages);
    static int leastPages() { return 20; }
    static int mostPages() { return AlbumBrief::mostPages; }

    bool isNew() const { return m_album == 0; }
    bool isKnown() const { return m_isKnown; }
    // About as many will be in the book.
    int photos() const;
    bool canRun() const;
    bool isWorking() const { return m_autoFill && m_autoFill->isWorking(); }
    QString problem() const { return m_problem; }

    static QVariantList formats();
    static QVariantList densities();
    static QVariantList chapterModes();
    static QVariantList chapterStyles();

Q_SIGNALS:
    void changed();
    // The album has its book.
    void finished(double album);

private:
    void setProblem(const QString &problem);

    QPointer<AutoFill> m_autoFill;
    qint64 m_album = 0;
    bool m_isKnown = true;
    int m_photosInAlbum = 0;

    QString m_name;
    BriefPeople m_people;
    bool m_requireAll = false;
    bool m_isDated = false;
    DayChoice m_first, m_last;
    bool m_newestFirst = false;
    int m_chapters = NoChapters;
    std::optional<ChapterStyle> m_chapterStyle;
    int m_format = int(BookFormat::StandardLandscape);
    int m_pages = 40;
    int m_density = int(Density::Balanced);
    QString m_problem;
};
