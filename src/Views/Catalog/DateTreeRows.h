#pragma once

#include "Catalog/CatalogSnapshot.h"
#include "Views/Catalog/TreeRows.h"

// The catalog's years, months and days.
class DateTreeRows : public TreeRows
{
    Q_OBJECT
    QML_ELEMENT
public:
    using TreeRows::TreeRows;

    int count() const override { return int(m_rows.size()); }
    CatalogRow row(int index) const override;
    void open(int index) override;

private:
    struct Row {
        const CatalogDate *date; // in m_state
        int depth;
    };
    void update() override;
    void append(const QList<CatalogDate> &dates, int depth);

    std::shared_ptr<const CatalogSnapshot> m_state;
    QList<Row> m_rows;
};
