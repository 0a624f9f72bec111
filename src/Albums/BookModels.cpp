#include "BookModels.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookModel.h"

BookModels::BookModels(const BookServices &services, QObject *parent) : QObject(parent), m_services(lent(services))
{
    connect(services.store, &AlbumStore::relinked, this, [this](qint64 albumID) {
        if (BookModel *model = m_open.value(albumID))
            model->load();
    });
}

BookModels::~BookModels()
{
    qDeleteAll(m_open); // tells their workers to stop
    m_lending->end();
}

BookServices BookModels::lent(const BookServices &services) const
{
    const auto lend = [lending = m_lending](auto service) {
        return [lending, service](const auto &...arguments) {
            decltype(service(arguments...)) result{};
            lending->use([&] {
                if (service)
                    result = service(arguments...);
            });
            return result;
        };
    };
    return {.store = services.store,
            .candidates = lend(services.candidates),
            .looks = lend(services.looks),
            .autoEdit = lend(services.autoEdit),
            .removeAutoEdits = lend(services.removeAutoEdits)};
}

BookModel *BookModels::of(qint64 albumID)
{
    BookModel *&model = m_open[albumID];
    if (!model) {
        model = new BookModel(albumID, m_services, this);
        connect(model, &BookModel::editsChanged, this, [this, albumID] { Q_EMIT editsChanged(albumID); });
    }
    return model;
}

void BookModels::autoEditAll(qint64 albumID)
{
    BookModel *book = of(albumID);
    book->load([book] { book->autoEditAll(); });
}

void BookModels::forget(qint64 albumID)
{
    if (BookModel *model = m_open.take(albumID))
        model->deleteLater();
}
