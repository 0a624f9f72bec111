#pragma once

#include "Albums/PageSearch.h"
#include "Platform/System/Result.h"

#include <stop_token>

class AlbumStore;

// What editing a book asks of the rest of the program. Only the store is asked on the main thread.
struct BookServices {
    struct Edited {
        int applied = 0;
        int failed = 0;
    };
    using Progress = std::function<void(int done, int total)>; // from any thread

    AlbumStore *store = nullptr;
    PageSearch::Candidates candidates;
    PageSearch::Looks looks;
    // Edits photos as the program would, and takes that back; how many it did.
    std::function<Edited(const QList<AlbumPhoto> &, const Progress &, const std::stop_token &)> autoEdit;
    std::function<int(const QList<AlbumPhoto> &)> removeAutoEdits;
};
