#pragma once

#include "Albums/BookServices.h"
#include "Albums/SlotRef.h"
#include "Platform/System/Threads.h"

#include <QHash>
#include <QObject>
#include <memory>

class BookModel;

// The books that were opened since the program started: one model for each album, whoever asks.
class BookModels : public QObject
{
    Q_OBJECT
public:
    explicit BookModels(const BookServices &services, QObject *parent = nullptr);
    // Waits for what workers still do with the services.
    ~BookModels() override;

    Q_INVOKABLE BookModel *of(qint64 albumID);
    // For QML, which can't make one itself.
    Q_INVOKABLE static SlotRef slot(int page, int slot) { return {page, slot}; }
    // Of all photos that the album has now, not when it was read last.
    Q_INVOKABLE void autoEditAll(qint64 albumID);
    // The album is gone.
    void forget(qint64 albumID);

Q_SIGNALS:
    // Auto Edit was applied to the album's photos, or taken off again.
    void editsChanged(qint64 albumID);

private:
    // The same services, of which nothing is used any more once this object is gone.
    BookServices lent(const BookServices &services) const;

    const std::shared_ptr<Lending> m_lending = std::make_shared<Lending>();
    const BookServices m_services;
    QHash<qint64, BookModel *> m_open;
};
