#include "Library/Decisions/TasteStatus.h"

#include "Engine/EngineRunner.h"
#include "Files/FolderHistory.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Library.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Grouping.h"
#include "Photos/Setting.h"
#include "Platform/System/StepTimer.h"

#include <QPointer>
#include <algorithm>

namespace
{
constexpr double enoughDecisions = 20;
} // namespace

TasteStatus::TasteStatus(Library *library) : QObject(library), m_library(library)
{
    readInfo();
    connect(library->analysis(), &Analysis::finished, this, &TasteStatus::retrainTasteIfDue);
    connect(library->decisions(), &Decisions::decided, this, [this](int newDecisions) {
        if (newDecisions >= enoughDecisions)
            retrainTasteIfDue();
    });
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

void TasteStatus::learnFromFiles(int decisions)
{
    if (decisions <= 0)
        return;
    m_retrainRequested = true;
    m_library->decisions()->countForTaste(decisions);
    retrainTasteIfDue();
}

void TasteStatus::retrainTasteIfDue()
{
    const EngineRunner *engine = m_library->services().engine;
    const FolderHistory *history = m_library->services().history;
    const double count = m_library->services().settings->get(Setting::tasteNewDecisions);
    if (!engine || !history || engine->running() || engine->trainingTaste() || m_folders.isRunning() ||
        ((m_info || m_reading.isRunning()) && count < enoughDecisions && !m_retrainRequested))
        return;
    // Some of the folders may lie on a sleeping drive. Those that are away tell the training that it can't know all.
    const auto find = [history, lending = m_library->lending()](std::stop_token) {
        QStringList folders;
        lending->use([&] { folders = history->knownAnywhere(); });
        return folders;
    };
    m_folders.start(Threads::pool(Urgency::Utility), find, [this](const QStringList &folders) { train(folders); });
}

void TasteStatus::train(const QStringList &folders)
{
    EngineRunner *engine = m_library->services().engine;
    if (engine->running()) // its end asks again
        return;
    m_retrainRequested = false;
    const double count = m_library->services().settings->get(Setting::tasteNewDecisions);
    engine->trainTaste(folders, m_library->loading()->folder(), m_library->grouping()->params(),
                       [self = QPointer<TasteStatus>(this), count] {
                           if (self)
                               self->trained(count);
                       });
}

void TasteStatus::trained(double covered)
{
    // Decisions made during the training count towards the next one.
    SettingsStore *settings = m_library->services().settings;
    settings->set(Setting::tasteNewDecisions, std::max(0.0, settings->get(Setting::tasteNewDecisions) - covered));
    readInfo();
    StepTimer::done(QStringLiteral("taste model retrained"));
    m_library->reloading()->reload();
    if (m_retrainRequested)
        retrainTasteIfDue();
}
