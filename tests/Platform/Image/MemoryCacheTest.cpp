#include "Platform/Image/MemoryCache.h"

#include <gtest/gtest.h>

TEST(MemoryCache, WhatWasAskedForLongestAgoGoesFirst)
{
    MemoryCache<int> cache(10);
    cache.insert("a", 1, 4);
    cache.insert("b", 2, 4);
    EXPECT_EQ(cache.value("a"), 1);
    cache.insert("c", 3, 4);
    EXPECT_FALSE(cache.contains("b"));
    EXPECT_TRUE(cache.contains("a") && cache.contains("c"));
    cache.insert("a", 4, 1);
    EXPECT_EQ(cache.value("a"), 4);
    EXPECT_EQ(cache.cost(), 5);
    cache.insert("large", 5, 11);
    EXPECT_FALSE(cache.contains("large"));
    EXPECT_EQ(cache.cost(), 5) << "what can't be kept pushes nothing out";
    cache.clear();
    EXPECT_EQ(cache.cost(), 0);
}

TEST(MemoryCache, CountsItsEntries)
{
    MemoryCache<int> cache(1000, 2);
    for (const char *key : {"a", "b", "c"})
        cache.insert(key, 0, 1);
    EXPECT_FALSE(cache.contains("a"));
    EXPECT_TRUE(cache.contains("b") && cache.contains("c"));
}
