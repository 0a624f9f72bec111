#pragma once

#include <optional>

// What the analysis measured, from 0 to 100 each; absent until it did.
struct Scores {
    std::optional<double> sharpness;
    std::optional<double> eyes;
    std::optional<double> smile;
    std::optional<double> aesthetic;
    std::optional<double> exposure;
    std::optional<double> taste;
    std::optional<double> overall; // after the burst rules

    bool operator==(const Scores &) const = default;
};
