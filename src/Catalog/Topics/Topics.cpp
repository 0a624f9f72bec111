#include "Topics.h"

#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
#include "Catalog/CatalogSnapshot.h"

#include <QPointer>

namespace
{
TopicTagger::Parts partsOf(const Catalog &catalog, const Vision &vision, const BackgroundGate &gate)
{
    const auto pictures = catalog.pictures();
    return {
        catalog.directory(), &MountTable::now, {pictures, &pictures->thumbs()}, TopicTagger::lookingWith(vision), gate};
}
} // namespace

Topics::Topics(Catalog *catalog, const Vision &vision, const BackgroundGate &gate, QObject *parent)
    : QObject(parent), m_catalog(catalog),
      m_tagger(std::make_unique<TopicTagger>(
          partsOf(*catalog, vision, gate),
          TopicTagger::Reports{.progress =
                                   [self = QPointer(this)](int done, std::optional<int> total) {
                                       Threads::onMain([self, done, total] {
                                           if (!self)
                                               return;
                                           self->m_done = done;
                                           self->m_total = total.value_or(-1);
                                           Q_EMIT self->progressChanged();
                                       });
                                   },
                               .changed =
                                   [self = QPointer(this)] {
                                       Threads::onMain([self] {
                                           if (!self)
                                               return;
                                           self->reload();
                                           Q_EMIT self->m_catalog->partsChanged(CatalogNeighbour::Topics);
                                       });
                                   }}))
{
    connect(catalog, &Catalog::photosChanged, this, &Topics::run);
    connect(catalog, &Catalog::renewed, this, &Topics::reload);
}

Topics::~Topics() = default;

void Topics::setEnabled(bool enabled)
{
    if (std::exchange(m_isEnabled, enabled) == enabled)
        return;
    if (!enabled)
        return m_tagger->stop();
    run();
    reload();
}

void Topics::run()
{
    if (m_isEnabled)
        m_tagger->run();
}

// Photos on drives that are away don't count.
void Topics::reload()
{
    if (!m_isEnabled)
        return;
    constexpr int Least = 2;
    QList<qint64> volumes;
    for (const CatalogVolume &volume : m_catalog->state()->volumes) {
        if (!volume.mount.isEmpty())
            volumes << volume.id;
    }
    m_loading.async([this, self = QPointer(this), directory = m_catalog->directory(), volumes] {
        if (!m_db) {
            const auto opened = CatalogDatabase::open(directory);
            m_db = opened ? *opened : nullptr;
        }
        const auto list = m_db ? TopicDatabase::list(*m_db, directory, volumes, Least) : std::nullopt;
        Threads::onMain([self, list] {
            if (!self || !list || *list == self->m_list)
                return;
            self->m_list = *list;
            Q_EMIT self->changed();
        });
    });
}
