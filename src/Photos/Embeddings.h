#pragma once

#include <QHash>
#include <QList>
#include <QString>

// The image embedding of each photo, by photo id. Shared until written: a copy for background work costs nothing.
using Embeddings = QHash<QString, QList<float>>;
