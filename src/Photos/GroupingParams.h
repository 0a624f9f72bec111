#pragma once

// How alike and how close in time two neighbouring shots must be to belong to one group.
struct GroupingParams {
    double similarity = 0.86; // least dot product of two image embeddings
    double maxGap = 20;       // seconds

    bool operator==(const GroupingParams &) const = default;
};
