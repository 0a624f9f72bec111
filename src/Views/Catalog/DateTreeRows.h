#pragma once

#include "Catalog/CatalogSnapshot.h"
#include "Views/Catalog/TreeRows.h"

// The catalog's years, months and days.
class DateTreeRows : public TreeRows
{
    Q_OBJECT
    QML_ELEMENT
    // What to say when there is no date.
    Q_PROPERTY(QString emptyText READ emptyText NOTIFY emptyTextChanged)
public:
    using TreeRows::TreeRows;

    int count() const override { return int(m_rows.size()); }
    CatalogRow row(int index) const override;
    void open(int index) override;
    QString emptyText() const;

Q_SIGNALS:
    void emptyTextChanged();

private:
    struct Row {
        const CatalogDate *date; // in m_state
        int depth;
    };
    void update() override;
    void connectTo(Catalog *catalog) override;
    void append(const QList<CatalogDate> &dates, int depth);

    std::shared_ptr<const CatalogSnapshot> m_state;
    QList<Row> m_rows;
};
