#pragma once

#include "Engine/TasteInfo.h"

#include "Platform/System/Threads.h"

#include <QObject>

class Library;

// What the program has learned of the user's taste, and when it is time to learn again.
class TasteStatus : public QObject
{
    Q_OBJECT
public:
    explicit TasteStatus(Library *library);

    const std::optional<TasteInfo> &info() const { return m_info; }
    // 0 without a model.
    double weight() const { return m_info ? m_info->weight : 0; }

    // So many decisions came from photo files: learns from them however few there are.
    void learnFromFiles(int decisions);
    // Starts a training when enough is new and neither an analysis nor a training runs. Call it when one ends.
    void retrainTasteIfDue();

Q_SIGNALS:
    void changed();

private:
    void readInfo();
    void train(const QStringList &folders);
    void trained(double covered);

    Library *m_library;
    std::optional<TasteInfo> m_info;
    bool m_retrainRequested = false;
    Task m_reading;
    Task m_folders;
};
