#pragma once

#include "Albums/BookModel.h"
#include "Views/Book/BookPhoto.h"

#include <QPointer>
#include <QVariant>
#include <QtQml/qqmlregistration.h>

// One page of a book as QML draws it. It says that it changed only when this page did.
class PageContent : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BookModel *model READ model WRITE setModel NOTIFY changed)
    Q_PROPERTY(int page READ page WRITE setPage NOTIFY changed)
    Q_PROPERTY(bool exists READ exists NOTIFY changed)
    Q_PROPERTY(bool onRight READ isOnRight NOTIFY changed)
    Q_PROPERTY(int layout READ layout NOTIFY changed) // BookKind.Single and so on
    // A rectangle for each place, in inches from the page's top left corner, and what lies there.
    Q_PROPERTY(QVariantList places READ places NOTIFY changed)
    Q_PROPERTY(QVariantList photos READ photos NOTIFY changed)
    // The same places with what is trimmed off around those that run to the edge: the photo fills all of it.
    Q_PROPERTY(QVariantList areas READ areas NOTIFY changed)
    // What a chapter's title page says, and the line at the foot of a page with its place.
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString caption READ caption NOTIFY changed)
    Q_PROPERTY(QRectF captionArea READ captionArea NOTIFY changed)
    // The number of its chapter, -1 for none.
    Q_PROPERTY(int chapter READ chapter NOTIFY changed)
    Q_PROPERTY(QString chapterTitle READ chapterTitle NOTIFY changed)

public:
    using QObject::QObject;

    BookModel *model() const { return m_model; }
    void setModel(BookModel *model);
    int page() const { return m_page; }
    void setPage(int page);

    bool exists() const { return m_shown.exists; }
    bool isOnRight() const { return Book::isRight(m_page); }
    int layout() const { return int(m_shown.layout); }
    QVariantList places() const;
    QVariantList areas() const;
    QVariantList photos() const;
    QString title() const { return m_shown.title; }
    QString caption() const { return m_shown.caption; }
    QRectF captionArea() const;
    int chapter() const { return m_shown.chapter; }
    QString chapterTitle() const { return m_shown.chapterTitle; }

    // The place under a point of the page, in inches, else -1.
    Q_INVOKABLE int placeAt(double x, double y) const;
    Q_INVOKABLE SlotRef slot(int place) const { return {m_page, place}; }

Q_SIGNALS:
    void changed();

private:
    struct Shown {
        bool exists = false;
        PageTemplate layout = PageTemplate::Single;
        QList<QRectF> places;
        QList<BookPhoto> photos;
        QString title;
        QString caption;
        int chapter = -1;
        QString chapterTitle;
        bool operator==(const Shown &) const = default;
    };
    Shown read() const;
    void follow();

    QPointer<BookModel> m_model;
    int m_page = -1;
    Shown m_shown;
};
