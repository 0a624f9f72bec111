#pragma once

#include <QAbstractListModel>
#include <QDate>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

// A day that the user picks from a calendar: the days of the month on show, in whole weeks.
class DayChoice : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("BriefForm.first")
    Q_PROPERTY(QString text READ text NOTIFY dateChanged)
    Q_PROPERTY(QString month READ month NOTIFY monthChanged)
    Q_PROPERTY(QString year READ year NOTIFY monthChanged)
    Q_PROPERTY(QStringList weekdays READ weekdays CONSTANT)
public:
    using QAbstractListModel::QAbstractListModel;

    QDate date() const { return m_date; }
    void setDate(const QDate &date);
    // Earlier days can't be picked.
    void setEarliest(const QDate &date);

    QString text() const;
    QString month() const;
    QString year() const { return QString::number(m_month.year()); }
    static QStringList weekdays();

    // Looks at another month; the day stays.
    Q_INVOKABLE void turn(int months);
    // Back to the month of the day.
    Q_INVOKABLE void turnBack();
    Q_INVOKABLE void pick(int row);
    Q_INVOKABLE void move(int days, int months = 0);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : Weeks * 7; }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

Q_SIGNALS:
    void dateChanged();
    void monthChanged();

private:
    enum Role { NumberRole = Qt::UserRole, NameRole, ChosenRole, TodayRole, OutsideRole, OfferedRole };
    static constexpr int Weeks = 6;
    QDate dayAt(int row) const;
    void show(const QDate &month);

    QDate m_date = QDate::currentDate();
    QDate m_earliest{1800, 1, 1};
    QDate m_month = QDate(m_date.year(), m_date.month(), 1);
};
