#include "Library/Decisions/TasteStatus.h"

#include "Engine/Analysis/EngineRunner.h"
#include "Files/FolderHistory.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Grouping.h"
#include "Photos/Setting.h"
#include "Platform/System/StepTimer.h"

#include <QPointer>
#include <algorithm>

TasteStatus::TasteStatus(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    readInfo();
}

void TasteStatus::readInfo()
{
    m_reading.start(
        Threads::pool(Urgency::User), [](std::stop_token) { return TasteInfo::read(TasteInfo::directory()); },
        [this](const std::optional<TasteInfo> &info) {
            m_info = info;
            Q_EMIT changed();
        });
}

// Learning from many takes minutes, and few more hardly change the outcome.
double TasteStatus::enoughDecisions() const
{
    constexpr double Least = 20, Share = 0.01;
    return std::max(Least, m_info ? Share * double(m_info->labels) : 0);
}

void TasteStatus::countForTaste(int decisions)
{
    const int count = int(m_parts.settings->get(Setting::tasteNewDecisions)) + decisions;
    m_parts.settings->set(Setting::tasteNewDecisions, count);
    if (count >= enoughDecisions())
        retrainTasteIfDue();
}

void TasteStatus::learnFromFiles(const QStringList &folders, int decisions)
{
    for (const QString &folder : folders) {
        if (m_parts.history)
            m_parts.history->remember(folder);
    }
    if (decisions <= 0)
        return;
    m_retrainRequested = true;
    countForTaste(decisions);
    retrainTasteIfDue();
}

void TasteStatus::retrainTasteIfDue()
{
    const EngineRunner *engine = m_parts.engine;
    const FolderHistory *history = m_parts.history;
    const double count = m_parts.settings->get(Setting::tasteNewDecisions);
    if (!engine || !history || engine->running() || engine->trainingTaste() || m_folders.isRunning() ||
        ((m_info || m_reading.isRunning()) && count < enoughDecisions() && !m_retrainRequested))
        return;
    // Some of the folders may lie on a sleeping drive. Those that are away tell the training that it can't know all.
    const auto find = [history, lending = m_parts.lending](std::stop_token) {
        QStringList folders;
        lending->use([&] { folders = history->knownAnywhere(); });
        return folders;
    };
    m_folders.start(Threads::pool(Urgency::Utility), find, [this](const QStringList &folders) { train(folders); });
}

void TasteStatus::train(const QStringList &folders)
{
    EngineRunner *engine = m_parts.engine;
    if (engine->running()) // its end asks again
        return;
    m_retrainRequested = false;
    const double count = m_parts.settings->get(Setting::tasteNewDecisions);
    engine->trainTaste(folders, m_parts.loading->folder(), m_parts.grouping->params(),
                       [self = QPointer<TasteStatus>(this), count] {
                           if (self)
                               self->finish(count);
                       });
}

void TasteStatus::finish(double covered)
{
    // Decisions made during the training count towards the next one.
    SettingsStore *settings = m_parts.settings;
    settings->set(Setting::tasteNewDecisions, std::max(0.0, settings->get(Setting::tasteNewDecisions) - covered));
    readInfo();
    StepTimer::done(QStringLiteral("taste model retrained"));
    Q_EMIT trained();
    if (m_retrainRequested)
        retrainTasteIfDue();
}
