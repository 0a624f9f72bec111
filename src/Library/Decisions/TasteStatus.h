#pragma once

#include "Engine/Taste/TasteInfo.h"

#include "Platform/System/Threads.h"

#include <QObject>

class EngineRunner;
class FolderHistory;
class Grouping;
class Loading;
class SettingsStore;

// What the program has learned of the user's taste, and when it is time to learn again.
class TasteStatus : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Grouping *grouping;
        SettingsStore *settings;
        std::shared_ptr<Lending> lending;
        // Both may be null.
        EngineRunner *engine;
        FolderHistory *history;
    };
    explicit TasteStatus(const Parts &parts, QObject *parent = nullptr);

    const std::optional<TasteInfo> &info() const { return m_info; }
    // 0 without a model.
    double weight() const { return m_info ? m_info->weight : 0; }

    // So many decisions more that the taste hasn't learned from.
    void countForTaste(int decisions);
    // So many decisions came from photo files in these folders: learns from them however few there are.
    void learnFromFiles(const QStringList &folders, int decisions);
    // Starts a training when enough is new and neither an analysis nor a training runs. Call it when one ends.
    void retrainTasteIfDue();

Q_SIGNALS:
    void changed();
    // Photos may be scored otherwise now.
    void trained();

private:
    double enoughDecisions() const;
    void readInfo();
    void train(const QStringList &folders);
    void finish(double covered);

    const Parts m_parts;
    std::optional<TasteInfo> m_info;
    bool m_retrainRequested = false;
    Task m_reading;
    Task m_folders;
};
