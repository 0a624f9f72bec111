#pragma once

#include "Albums/BookModel.h"

#include <QPointer>
#include <QSizeF>
#include <QtQml/qqmlregistration.h>

class BookPrinting;

// What the export sheet says about a book, and how it sends the book to be exported. Sizes are in points.
class PrintOrder : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BookModel *model READ model WRITE setModel NOTIFY changed)
    Q_PROPERTY(QString format READ format NOTIFY changed)
    Q_PROPERTY(QSizeF trim READ trim NOTIFY changed)
    Q_PROPERTY(QSizeF paper READ paper NOTIFY changed) // with the bleed
    Q_PROPERTY(double bleed READ bleed CONSTANT)
    // The service prints pages of just this size; for the others only a rounded one is known.
    Q_PROPERTY(bool sizeIsExact READ isSizeExact NOTIFY changed)
    Q_PROPERTY(bool pagesFit READ pagesFit NOTIFY changed) // the service takes so many
    Q_PROPERTY(int fewestPages READ fewestPages CONSTANT)
    Q_PROPERTY(int mostPages READ mostPages CONSTANT)
    Q_PROPERTY(int emptyPlaces READ emptyPlaces NOTIFY changed)
    Q_PROPERTY(int examplePage READ examplePage NOTIFY changed) // a right one, with a photo where there is one

public:
    using QObject::QObject;

    BookModel *model() const { return m_model; }
    void setModel(BookModel *model);
    QString format() const;
    QSizeF trim() const;
    QSizeF paper() const;
    static double bleed();
    bool isSizeExact() const { return m_model && m_model->format() == BookFormat::StandardLandscape; }
    bool pagesFit() const { return m_model && m_model->pageCount() >= fewestPages() && m_model->pageCount() % 2 == 0; }
    static int fewestPages() { return 20; }
    static int mostPages() { return AlbumBrief::mostPages; }
    int emptyPlaces() const;
    int examplePage() const;

    // Back, spine and front, before the service has calculated them.
    Q_INVOKABLE QSizeF usualCover(double spine) const;
    // Which photos won't print as wished.
    Q_INVOKABLE void check() const;
    Q_INVOKABLE void exportPages() const;
    Q_INVOKABLE void exportCover(double width, double height, double spine) const;

Q_SIGNALS:
    void changed();

private:
    BookPrinting *printing() const;

    QPointer<BookModel> m_model;
};
