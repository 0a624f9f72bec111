#pragma once

#include <fstream>
#include <string>

// Most memory held since the last call, in megabytes.
inline double peakMemory()
{
    std::ifstream status("/proc/self/status");
    double kilobytes = 0;
    for (std::string word; status >> word;) {
        if (word == "VmHWM:")
            status >> kilobytes;
    }
    std::ofstream("/proc/self/clear_refs") << "5";
    return kilobytes / 1024;
}
