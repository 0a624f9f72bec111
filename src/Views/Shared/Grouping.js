.pragma library

const usualSimilarity = 0.86
const usualGap = 20
const leastSimilarity = 0.70
const mostSimilarity = 0.99
const longestGap = 3600                              // seconds

function within(value, low, high) {
    return isFinite(value) ? Math.min(high, Math.max(low, value)) : low
}

// The stored settings can hold any number; a slider needs one between its ends.
function similarityPosition(similarity) {
    return within(similarity, leastSimilarity, mostSimilarity)
}

function gapPosition(seconds) {
    return Math.log10(within(seconds, 1, longestGap))
}

function gapAt(position) {
    return Math.round(Math.pow(10, position) * 10) / 10
}

function duration(seconds) {
    if (seconds < 10)
        return seconds.toFixed(1) + " s"
    if (seconds < 60)
        return Math.trunc(seconds) + " s"
    return seconds < longestGap ? (seconds / 60).toFixed(1) + " min" : "1 h"
}
