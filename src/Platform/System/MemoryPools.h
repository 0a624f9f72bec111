#pragma once

// What is freed stays in the pool that it came from, and each thread would get a pool of its own: an hour's work left
// gigabytes there. To be called before there are threads.
void limitMemoryPools();
