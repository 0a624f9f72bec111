#include "DuplicatesModel.h"

#include "Catalog/Duplicates/DuplicateMerits.h"
#include "Platform/System/Unsaved.h"

#include <QPointer>

DuplicatesModel::DuplicatesModel(DuplicateFinder::Place place, DuplicateTrash trash, QObject *parent)
    : QObject(parent), m_place(std::move(place)), m_trash(std::move(trash))
{
}

void DuplicatesModel::run()
{
    if (m_isRunning)
        return;
    setStatus(true, tr("Looking for duplicates…"));
    const auto tell = [self = QPointer(this)](const QString &status) {
        Threads::onMain([self, status] {
            if (self && self->m_isRunning)
                self->setStatus(true, status);
        });
    };
    m_search.start(
        Threads::pool(Urgency::Utility),
        [place = m_place, tell](std::stop_token stop) { return DuplicateFinder::find(place, tell, stop); },
        [this](const DuplicateReport &report) {
            m_refresh.cancel();
            m_found = m_report = report;
            m_trashed.clear();
            m_hasSearched = true;
            update();
            setStatus(false, {});
        });
}

void DuplicatesModel::refresh()
{
    m_refresh.start(
        Threads::pool(Urgency::Utility),
        [place = m_place, report = m_found](const std::stop_token &) mutable {
            DuplicateMerits::read(place.directory, place.mounts(), {&report.duplicates, &report.edited});
            return report;
        },
        [this](const DuplicateReport &report) {
            m_report = report;
            update();
        });
}

void DuplicatesModel::setStatus(bool isRunning, const QString &status)
{
    m_isRunning = isRunning;
    m_status = status;
    Q_EMIT statusChanged();
}

void DuplicatesModel::update()
{
    const auto shown = [this](const QList<DuplicateGroup> &groups) {
        QList<DuplicateGroup> left;
        for (const DuplicateGroup &group : groups) {
            if (const auto rest = group.without(m_trashed))
                left << *rest;
        }
        return left;
    };
    m_copies = shown(m_report.duplicates);
    m_versions = shown(m_report.edited);
    Q_EMIT changed();
}

static std::pair<bool, qint64> keyOf(const DuplicateGroup &group)
{
    return {group.kind == DuplicateGroup::Kind::Edited, group.id};
}

bool DuplicatesModel::isChosen(const DuplicateGroup &group) const
{
    return group.file(m_keep.value(keyOf(group)));
}

qint64 DuplicatesModel::keepOf(const DuplicateGroup &group) const
{
    return isChosen(group) ? m_keep.value(keyOf(group)) : group.keep;
}

void DuplicatesModel::choose(const DuplicateGroup &group, qint64 file)
{
    m_keep[keyOf(group)] = file;
    Q_EMIT changed();
}

void DuplicatesModel::trash(const DuplicateGroup &group, const QSet<qint64> &files)
{
    move([trash = m_trash, group, files] { return trash.move(group, files); });
}

void DuplicatesModel::trashOthers(const DuplicateGroup &group, const QSet<qint64> &files)
{
    move([trash = m_trash, place = m_place, group, files, kept = keepOf(group)] {
        QList<DuplicateGroup> now{group};
        DuplicateMerits::read(place.directory, place.mounts(), {&now});
        const DuplicateGroup fresh = now.value(0);
        QSet<qint64> others;
        for (const DuplicateFile &file : fresh.others(kept))
            others << file.id;
        others.intersect(files);
        // Each of them has to be in the one that stays, not in any other copy.
        DuplicateGroup compared = fresh;
        compared.files.removeIf([&](const auto &file) { return file.id != kept && !others.contains(file.id); });
        DuplicateTrash::Outcome outcome = trash.move(compared, others);
        for (const qint64 file : files - others)
            ++(fresh.file(kept) && fresh.file(file) ? outcome.needed : outcome.withheld);
        return outcome;
    });
}

void DuplicatesModel::move(const std::function<DuplicateTrash::Outcome()> &order)
{
    m_moving.async([self = QPointer(this), order, unsaved = std::make_shared<const Unsaved>()] {
        const DuplicateTrash::Outcome outcome = order();
        Threads::onMain([self, outcome] {
            if (!self)
                return;
            self->m_trashed.unite(QSet<qint64>(outcome.moved.begin(), outcome.moved.end()));
            self->update();
            if (outcome.failed + outcome.withheld + outcome.needed > 0)
                Q_EMIT self->trashFailed(outcome.failed, outcome.withheld, outcome.needed);
            if (outcome.needed > 0)
                self->refresh();
        });
    });
}
