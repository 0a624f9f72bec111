#pragma once

#include <QObject>

// One place for a photo in a book. Without an index below zero, it is none.
struct SlotRef {
    Q_GADGET
    Q_PROPERTY(int page MEMBER page)
    Q_PROPERTY(int slot MEMBER slot)
    Q_PROPERTY(bool valid READ isValid)
public:
    int page = -1;
    int slot = -1;

    bool isValid() const { return page >= 0 && slot >= 0; }
    bool operator==(const SlotRef &) const = default;
};
