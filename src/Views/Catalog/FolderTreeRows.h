#pragma once

#include "Catalog/CatalogSnapshot.h"
#include "Views/Catalog/TreeRows.h"

class AnalysisQueue;

// The catalog's folders, and below them those that are being added.
class FolderTreeRows : public TreeRows
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Engine/Analysis/AnalysisQueue.h")
    Q_PROPERTY(AnalysisQueue *jobs READ jobs WRITE setJobs NOTIFY jobsChanged)
public:
    using TreeRows::TreeRows;

    AnalysisQueue *jobs() const { return m_jobs; }
    void setJobs(AnalysisQueue *jobs);
    int count() const override { return int(m_rows.size() + m_pending.size()); }
    CatalogRow row(int index) const override;
    // One that may not be read is asked for again.
    void open(int index) override;
    // By the folder's id: the rows may have changed since somebody looked.
    Q_INVOKABLE void remove(const QString &id);
    // Helps with a folder that may not be read: the first of them, or this one.
    Q_INVOKABLE void giveAccess(const QString &id = {});

Q_SIGNALS:
    void jobsChanged();

private:
    struct Row {
        qint64 folder;
        int depth;
    };
    void update() override;
    void connectTo(Catalog *catalog) override;
    void append(qint64 folder, int depth);
    void revealCurrent();
    CatalogRow pendingRow(const QString &path) const;
    void showPending(CatalogRow &row) const;
    QString tip(const CatalogFolder &folder, const CatalogRow &row) const;
    FolderState::Activity activity(const QString &path) const;

    AnalysisQueue *m_jobs = nullptr;
    std::shared_ptr<const CatalogSnapshot> m_state = std::make_shared<CatalogSnapshot>();
    QList<Row> m_rows;
    QStringList m_pending;
    std::optional<qint64> m_revealed;
};
