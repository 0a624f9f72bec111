#pragma once

// From now on the program ends within seconds. A drive that doesn't answer would hold up its threads, and with them the
// end, for as long as it likes: what they read for then no longer matters. What the user decided still reaches the disk
// first, unless it is meant for such a drive.
void endInTime(int status);
