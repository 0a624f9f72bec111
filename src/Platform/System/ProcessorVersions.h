#pragma once

// Before a function: one version of it for processors with AVX-512, one for AVX2, one for all others; chosen when the
// program starts. The thread sanitizer isn't ready at that moment and would crash; the address sanitizer keeps
// variables where AVX-512 can't reach them when it looks for their use after return.
#if defined(__x86_64__) && defined(__GNUC__) && !defined(__clang__) && !defined(__SANITIZE_THREAD__) &&                \
    !defined(__SANITIZE_ADDRESS__)
#define FOR_EACH_PROCESSOR __attribute__((target_clones("arch=x86-64-v4", "arch=x86-64-v3", "default")))
#else
#define FOR_EACH_PROCESSOR
#endif
