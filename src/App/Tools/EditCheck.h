#pragma once

#include <QStringList>

// Shows on one photo all that editing does: writes it with a fixed set of edits into a folder, says what is measured
// and how long it takes, and checks that an edit comes back from the photo's own file unchanged. Answers the program's
// exit status; needs an application.
//   --edit-check FOLDER PHOTO [x,y,w,h;…]     with the boxes of faces, as shares of the photo
int editCheck(const QStringList &arguments);
