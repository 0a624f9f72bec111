#pragma once

// Tells the catalog which folders were analysed since it last looked: a command has no crawler that would have seen it.
// Does nothing where there is no catalog.
void countAnalyzed();
