#pragma once

#include <atomic>
#include <memory>

// Tells the background indexers to hold back while a folder is analysed. Copies look at the same gate, on any thread.
class BackgroundGate
{
public:
    bool analyzing() const { return *m_analyzing; }

private:
    friend class EngineRunner;
    std::shared_ptr<std::atomic_bool> m_analyzing = std::make_shared<std::atomic_bool>(false);
};
