#pragma once

#include "Catalog/People/CatalogPerson.h"

#include <QAbstractListModel>
#include <QSet>
#include <QtQml/qqmlregistration.h>

// The people that a book can be about, and those that were chosen. What is typed narrows the list; chosen people stay
// in it.
class BriefPeople : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QString query READ query WRITE setQuery NOTIFY changed)
    Q_PROPERTY(int chosenCount READ chosenCount NOTIFY changed)
    Q_PROPERTY(bool any READ hasAny NOTIFY changed)
    Q_PROPERTY(bool searchable READ isSearchable NOTIFY changed)
public:
    using QAbstractListModel::QAbstractListModel;

    const QList<CatalogPerson> &everyone() const { return m_everyone; }
    void setEveryone(const QList<CatalogPerson> &people);
    // Only those who still exist, once that is known.
    QList<qint64> chosen() const;
    void setChosen(const QList<qint64> &people);
    Q_INVOKABLE void toggle(int row);

    QString query() const { return m_query; }
    void setQuery(const QString &query);
    int chosenCount() const { return int(chosen().size()); }
    bool hasAny() const { return !m_everyone.isEmpty(); }
    bool isSearchable() const { return m_everyone.size() >= 9; }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_listed.size()); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

Q_SIGNALS:
    void changed();

private:
    enum Role { TitleRole = Qt::UserRole, CountRole, FaceRole, ChosenRole };
    void list();
    // Who was merged into somebody else since the choice.
    void followMerges();

    QList<CatalogPerson> m_everyone;
    QList<CatalogPerson> m_listed;
    QList<qint64> m_chosen; // in the order of the choice
    QString m_query;
};
