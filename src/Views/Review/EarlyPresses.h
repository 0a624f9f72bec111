#pragma once

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>
#include <QVariant>

// Covers a place where one page gives way to another. A page that has just come takes no click yet: a quick second one
// was meant for what stood there before. Who brings keys to the page asks here, too.
class EarlyPresses : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    // What is on show; anything that changes with it.
    Q_PROPERTY(QVariant page READ page WRITE setPage NOTIFY pageChanged)
    // So long in milliseconds; 0 is the time of a double click.
    Q_PROPERTY(int pause MEMBER m_pause NOTIFY pauseChanged)
    // One press decides about much here: whoever goes on pressing as before must pause first.
    Q_PROPERTY(bool strict MEMBER m_isStrict NOTIFY pauseChanged)
public:
    static constexpr int Glance = 250; // milliseconds in which nobody has looked at anything

    using QQuickItem::QQuickItem;

    QVariant page() const { return m_page; }
    void setPage(const QVariant &page);
    // The page has only just come.
    bool isNew() const;
    // Even more so: nobody can have looked at it. Who answers with keys is quicker than a second click.
    bool isUnseen() const;
    // A press that comes now was meant for the page before.
    bool isTooSoon();

    bool eventFilter(QObject *window, QEvent *event) override;

Q_SIGNALS:
    void pageChanged();
    void pauseChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    bool isYoungerThan(int pause) const;
    void noteFrame();

    QVariant m_page;
    int m_pause = 0;
    bool m_isStrict = false;
    bool m_isSwallowing = false; // a click that came too soon, until its button is let go
    bool m_isDrawn = false;      // the page, once: nobody has seen it before
    QElapsedTimer m_since;
    QPointer<QQuickWindow> m_window;
};
