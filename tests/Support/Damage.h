#pragma once

#include <QByteArray>
#include <QList>
#include <functional>

class QRandomGenerator;

// For readers of foreign bytes: what damaged cards and hostile files hold.
namespace Damage
{
// Bytes changed, cut out, doubled or cut off, mostly in the header, which is short and decides most.
QByteArray damaged(QByteArray file, QRandomGenerator &random);

// Hands damaged forms of the files to `read` for some seconds and fails the test when one takes too long.
// FUZZ_SECONDS and FUZZ_SEED make it longer or repeat it.
void fuzz(const QList<QByteArray> &files, const std::function<void(const QByteArray &)> &read);
} // namespace Damage
