#pragma once

#include "Platform/Metadata/XmpValue.h"

#include <functional>
#include <memory>
#include <optional>

// An XMP packet that is edited in place: only the properties that are set or removed change, everything that other
// programs wrote stays as they wrote it. One thread at a time for one tree.
class XmpTree
{
public:
    XmpTree();
    ~XmpTree();
    XmpTree(XmpTree &&) noexcept;
    XmpTree &operator=(XmpTree &&) noexcept;

    // Nothing for what isn't sound XML, has a document type, or is nested too deeply.
    static std::optional<XmpTree> parse(QByteArrayView packet);
    // With white space at the end, in which programs that edit in place can grow the packet.
    QByteArray packet(int padding = 2048) const;
    // The same without the packet's own frame.
    QByteArray body() const;

    std::optional<XmpValue> value(const XmpName &name) const;
    // Nothing also when the property isn't a plain text.
    std::optional<QString> text(const XmpName &name) const;
    void set(const XmpName &name, const XmpValue &value);
    void remove(const XmpName &name);
    void removeAll(const XmpSpace &space);
    // In an ordered list: drops the items for which isOurs holds and appends the new ones. The others aren't rewritten.
    void replaceItems(const XmpName &name, const std::function<bool(const XmpValue &)> &isOurs,
                      const QList<XmpValue> &items);

    // Moves the largest properties to a tree of their own until the packet has at most `limit` bytes.
    XmpTree splitOff(qsizetype limit);
    // Takes over the properties that this one lacks, and what its lists without an order lack, such as keywords.
    void merge(const XmpTree &other);

private:
    struct Nodes;
    explicit XmpTree(std::unique_ptr<Nodes> nodes);
    void addItems(const XmpName &name, const XmpTree &other);

    std::unique_ptr<Nodes> m_nodes;
};
