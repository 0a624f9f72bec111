#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// Tells while a letter is held down in its window, before any control sees the key. Nothing takes the key from a text
// that is being written, from a dialog or from a shortcut, and every way of losing the window lets go of it.
class HoldKey : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    // The letter, whatever key it is on.
    Q_PROPERTY(QString letter MEMBER m_letter NOTIFY letterChanged)
    Q_PROPERTY(bool active READ isActive WRITE setActive NOTIFY activeChanged)
    Q_PROPERTY(bool held READ isHeld NOTIFY heldChanged)
public:
    explicit HoldKey(QQuickItem *parent = nullptr);
    ~HoldKey() override;

    bool isActive() const { return m_active; }
    void setActive(bool active);
    bool isHeld() const { return m_key.has_value(); }

    bool eventFilter(QObject *window, QEvent *event) override;

Q_SIGNALS:
    void letterChanged();
    void activeChanged();
    void heldChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void follow(QQuickWindow *window);
    bool press(const QKeyEvent &event);
    bool release(const QKeyEvent &event);
    void letGo();

    QPointer<QQuickWindow> m_window;
    QString m_letter;
    bool m_active = false;
    std::optional<quint32> m_key; // the physical key that is held
};
