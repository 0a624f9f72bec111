#pragma once

#include "Views/Review/ReviewQuestion.h"

#include <QAbstractListModel>
#include <QPointer>

class ImagePipeline;

// The pages of the guided review that exist now: the question that is asked, the one after it, which is made ready
// behind it so that its photos are sharp when it comes, and one that is just leaving.
class ReviewPages : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    Q_PROPERTY(ReviewQuestion *asked READ asked NOTIFY askedChanged)
public:
    enum Role { QuestionRole = Qt::UserRole };

    using QAbstractListModel::QAbstractListModel;
    ~ReviewPages() override;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    // Null once every question is behind.
    ReviewQuestion *asked() const { return m_asked; }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_pages.size()); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{QuestionRole, "question"}}; }

    // The page has left.
    Q_INVOKABLE void remove(ReviewQuestion *question);

Q_SIGNALS:
    void libraryChanged();
    void askedChanged();

private:
    void follow();
    void ask(ReviewQuestion *question);
    void leave(ReviewQuestion *question);
    ReviewQuestion *page(const ReviewStep *step);
    void updatePhotos();
    void prepareZoom() const;
    void showCrowd();

    Library *m_library = nullptr;
    QList<ReviewQuestion *> m_pages;
    QPointer<ReviewQuestion> m_asked;
    int m_index = 0; // of the question that is asked, in its review
    DelayedCall m_soon;
    bool m_openedFaces = false; // all faces side by side, for a crowded burst
};
