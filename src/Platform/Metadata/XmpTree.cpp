#include "XmpTree.h"

#include <QSet>
#include <cstring>
#include <libxml/parser.h>
#include <libxml/tree.h>

namespace
{
constexpr char rdfSpace[] = "http://www.w3.org/1999/02/22-rdf-syntax-ns#";
constexpr char xmlSpace[] = "http://www.w3.org/XML/1998/namespace";
constexpr char emptyPacket[] = "<x:xmpmeta xmlns:x='adobe:ns:meta/'><rdf:RDF "
                               "xmlns:rdf='http://www.w3.org/1999/02/22-rdf-syntax-ns#'><rdf:Description "
                               "rdf:about=''/></rdf:RDF></x:xmpmeta>";

const xmlChar *chars(const char *text)
{
    return reinterpret_cast<const xmlChar *>(text);
}

const char *chars(const xmlChar *text)
{
    return reinterpret_cast<const char *>(text);
}

bool isIn(const xmlNs *space, const char *uri)
{
    return space && space->href && std::strcmp(chars(space->href), uri) == 0;
}

bool isElement(const xmlNode *node, const char *uri, const char *name)
{
    return node->type == XML_ELEMENT_NODE && isIn(node->ns, uri) && std::strcmp(chars(node->name), name) == 0;
}

xmlNode *child(const xmlNode *parent, const char *uri, const char *name)
{
    for (xmlNode *node = parent->children; node; node = node->next) {
        if (isElement(node, uri, name))
            return node;
    }
    return nullptr;
}

QString contentOf(const void *node)
{
    xmlChar *text = xmlNodeGetContent(static_cast<const xmlNode *>(node));
    const QString content = QString::fromUtf8(chars(text));
    xmlFree(text);
    return content;
}

QString attribute(const xmlNode *node, const char *uri, const char *name)
{
    for (const xmlAttr *attribute = node->properties; attribute; attribute = attribute->next) {
        if (isIn(attribute->ns, uri) && std::strcmp(chars(attribute->name), name) == 0)
            return contentOf(attribute);
    }
    return {};
}

// The declaration of a namespace that holds at a place, made there when it is missing.
xmlNs *declared(xmlNode *at, const XmpSpace &space)
{
    xmlNs *known = xmlSearchNsByHref(at->doc, at, chars(space.uri));
    if (known && known->prefix)
        return known;
    QByteArray prefix(space.prefix);
    for (int number = 1; xmlSearchNs(at->doc, at, chars(prefix.constData())); ++number)
        prefix = space.prefix + QByteArray::number(number);
    return xmlNewNs(at, chars(space.uri), chars(prefix.constData()));
}

// What XML can't hold would make the whole packet unreadable.
QByteArray allowedText(const QString &text)
{
    QString allowed = text;
    allowed.removeIf([](QChar c) {
        return (c < u' ' && c != u'\t' && c != u'\n' && c != u'\r') || c.unicode() == 0xFFFE || c.unicode() == 0xFFFF;
    });
    return allowed.toUtf8();
}

XmpValue read(const xmlNode *node);

void readFields(XmpValue &value, const xmlNode *node)
{
    for (const xmlAttr *attribute = node->properties; attribute; attribute = attribute->next) {
        if (attribute->ns && !isIn(attribute->ns, rdfSpace) && !isIn(attribute->ns, xmlSpace))
            value.fields.append({QByteArray(chars(attribute->name)), contentOf(attribute)});
    }
    for (const xmlNode *field = node->children; field; field = field->next) {
        if (field->type == XML_ELEMENT_NODE && !isIn(field->ns, rdfSpace))
            value.fields.append({QByteArray(chars(field->name)), read(field)});
    }
}

XmpValue read(const xmlNode *node)
{
    using Kind = XmpValue::Kind;
    constexpr std::pair<const char *, Kind> lists[] = {
        {"Bag", Kind::Bag}, {"Seq", Kind::Sequence}, {"Alt", Kind::Alternatives}};
    for (const auto &[name, kind] : lists) {
        const xmlNode *list = child(node, rdfSpace, name);
        if (!list)
            continue;
        XmpValue value = XmpValue::list(kind, {});
        for (const xmlNode *item = list->children; item; item = item->next) {
            if (isElement(item, rdfSpace, "li"))
                value.items.append(read(item));
        }
        return value;
    }
    // A structure has its fields in itself or in a description of its own, as elements or as attributes.
    const xmlNode *inner = child(node, rdfSpace, "Description");
    const xmlNode *holder = inner ? inner : node;
    if (const xmlNode *qualified = child(holder, rdfSpace, "value"))
        return read(qualified);
    XmpValue value;
    readFields(value, node);
    if (inner)
        readFields(value, inner);
    if (!value.fields.isEmpty() || inner || attribute(node, rdfSpace, "parseType") == QStringLiteral("Resource")) {
        value.kind = Kind::Structure;
        return value;
    }
    const QString link = attribute(node, rdfSpace, "resource");
    return link.isEmpty() ? contentOf(node) : link;
}

void write(xmlNode *node, const XmpValue &value, const XmpSpace &space)
{
    constexpr XmpSpace rdf{rdfSpace, "rdf"};
    if (value.kind == XmpValue::Kind::Text) {
        const QByteArray text = allowedText(value.text);
        xmlNodeAddContentLen(node, chars(text.constData()), int(text.size()));
    } else if (value.kind == XmpValue::Kind::Structure) {
        xmlSetNsProp(node, declared(node, rdf), chars("parseType"), chars("Resource"));
        for (const auto &[name, field] : value.fields)
            write(xmlNewChild(node, declared(node, space), chars(name.constData()), nullptr), field, space);
    } else {
        const char *kind = value.kind == XmpValue::Kind::Bag        ? "Bag"
                           : value.kind == XmpValue::Kind::Sequence ? "Seq"
                                                                    : "Alt";
        xmlNode *list = xmlNewChild(node, declared(node, rdf), chars(kind), nullptr);
        for (const XmpValue &item : value.items)
            write(xmlNewChild(list, list->ns, chars("li"), nullptr), item, space);
    }
}

void drop(xmlNode *node)
{
    if (node->type == XML_ATTRIBUTE_NODE) {
        xmlRemoveProp(reinterpret_cast<xmlAttr *>(node));
        return;
    }
    if (xmlNode *blank = node->prev; blank && xmlIsBlankNode(blank)) {
        xmlUnlinkNode(blank);
        xmlFreeNode(blank);
    }
    xmlUnlinkNode(node);
    xmlFreeNode(node);
}

QByteArray written(xmlDoc *document, xmlNode *node)
{
    xmlBuffer *buffer = xmlBufferCreate();
    xmlNodeDump(buffer, document, node, 0, 0);
    const QByteArray bytes(chars(xmlBufferContent(buffer)), xmlBufferLength(buffer));
    xmlBufferFree(buffer);
    return bytes;
}
} // namespace

struct XmpTree::Nodes {
    std::unique_ptr<xmlDoc, decltype(&xmlFreeDoc)> document{nullptr, &xmlFreeDoc};
    xmlNode *rdf = nullptr;

    // Visits every property: elements and attributes of all descriptions. The visitor may drop the node it is given.
    template <typename Visit>
    void eachProperty(Visit visit) const
    {
        for (xmlNode *description = rdf->children; description; description = description->next) {
            if (!isElement(description, rdfSpace, "Description"))
                continue;
            for (xmlAttr *attribute = description->properties; attribute;) {
                xmlAttr *next = attribute->next;
                if (attribute->ns && !isIn(attribute->ns, rdfSpace) && !isIn(attribute->ns, xmlSpace))
                    visit(reinterpret_cast<xmlNode *>(attribute));
                attribute = next;
            }
            for (xmlNode *element = description->children; element;) {
                xmlNode *next = element->next;
                if (element->type == XML_ELEMENT_NODE)
                    visit(element);
                element = next;
            }
        }
    }
    template <typename Visit>
    void each(const XmpName &name, Visit visit) const
    {
        eachProperty([&](xmlNode *node) {
            if (isIn(node->ns, name.space.uri) && name.name == chars(node->name))
                visit(node);
        });
    }
    xmlNode *home() const
    {
        if (xmlNode *description = child(rdf, rdfSpace, "Description"))
            return description;
        xmlNode *description = xmlNewChild(rdf, rdf->ns, chars("Description"), nullptr);
        xmlSetNsProp(description, rdf->ns, chars("about"), chars(""));
        return description;
    }
    // Takes over a copy of another tree's property.
    void adopt(xmlNode *node) const
    {
        xmlNode *parent = home();
        if (node->type != XML_ATTRIBUTE_NODE) {
            xmlNode *copy = xmlDocCopyNode(node, document.get(), 1);
            xmlAddChild(parent, copy);
            xmlReconciliateNs(document.get(), copy);
            return;
        }
        const XmpSpace space{chars(node->ns->href), node->ns->prefix ? chars(node->ns->prefix) : "ns"};
        write(xmlNewChild(parent, declared(parent, space), node->name, nullptr), contentOf(node), space);
    }
};

XmpTree::XmpTree() : XmpTree(*parse(QByteArrayView(emptyPacket, sizeof emptyPacket - 1))) {}
XmpTree::XmpTree(std::unique_ptr<Nodes> nodes) : m_nodes(std::move(nodes)) {}
XmpTree::~XmpTree() = default;
XmpTree::XmpTree(XmpTree &&) noexcept = default;
XmpTree &XmpTree::operator=(XmpTree &&) noexcept = default;

std::optional<XmpTree> XmpTree::parse(QByteArrayView packet)
{
    constexpr qsizetype largest = 100 << 20;
    static const bool ready = (xmlInitParser(), true); // must have happened before threads parse
    const bool isWide = packet.startsWith("\xFF\xFE") || packet.startsWith("\xFE\xFF");
    while (!isWide && !packet.isEmpty() && std::strchr(" \n\r\t", packet.back())) // zero bytes as well
        packet.chop(1);
    // A document type could define entities that grow without end.
    if (!ready || packet.isEmpty() || packet.size() > largest || packet.indexOf("<!DOCTYPE") >= 0)
        return std::nullopt;
    auto nodes = std::make_unique<Nodes>();
    // Without XML_PARSE_HUGE the parser bounds depth and length by itself.
    nodes->document.reset(xmlReadMemory(packet.data(), int(packet.size()), nullptr, nullptr,
                                        XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING));
    xmlNode *root = nodes->document ? xmlDocGetRootElement(nodes->document.get()) : nullptr;
    if (!root || nodes->document->intSubset)
        return std::nullopt;
    nodes->rdf = isElement(root, rdfSpace, "RDF") ? root : child(root, rdfSpace, "RDF");
    if (!nodes->rdf)
        return std::nullopt;
    return XmpTree(std::move(nodes));
}

QByteArray XmpTree::body() const
{
    return written(m_nodes->document.get(), xmlDocGetRootElement(m_nodes->document.get()));
}

QByteArray XmpTree::packet(int padding) const
{
    QByteArray packet = "<?xpacket begin=\"\xEF\xBB\xBF\" id=\"W5M0MpCehiHzreSzNTczkc9d\"?>\n" + body() + '\n';
    for (int line = 0; line < padding / 100; ++line)
        packet += QByteArray(99, ' ') + '\n';
    return packet + "<?xpacket end=\"w\"?>";
}

std::optional<XmpValue> XmpTree::value(const XmpName &name) const
{
    std::optional<XmpValue> found;
    m_nodes->each(name, [&](xmlNode *node) {
        if (!found)
            found = node->type == XML_ATTRIBUTE_NODE ? XmpValue(contentOf(node)) : read(node);
    });
    return found;
}

std::optional<QString> XmpTree::text(const XmpName &name) const
{
    const auto found = value(name);
    return found && found->kind == XmpValue::Kind::Text ? std::optional(found->text) : std::nullopt;
}

void XmpTree::set(const XmpName &name, const XmpValue &value)
{
    remove(name);
    xmlNode *parent = m_nodes->home();
    write(xmlNewChild(parent, declared(parent, name.space), chars(name.name.constData()), nullptr), value, name.space);
}

void XmpTree::remove(const XmpName &name)
{
    m_nodes->each(name, drop);
}

void XmpTree::removeAll(const XmpSpace &space)
{
    m_nodes->eachProperty([&](xmlNode *node) {
        if (isIn(node->ns, space.uri))
            drop(node);
    });
}

void XmpTree::replaceItems(const XmpName &name, const std::function<bool(const XmpValue &)> &isOurs,
                           const QList<XmpValue> &items)
{
    xmlNode *sequence = nullptr;
    m_nodes->each(name, [&](xmlNode *node) {
        if (node->type == XML_ELEMENT_NODE && !sequence)
            sequence = child(node, rdfSpace, "Seq");
    });
    if (!sequence) {
        if (!items.isEmpty())
            set(name, XmpValue::list(XmpValue::Kind::Sequence, items));
        return;
    }
    for (xmlNode *item = sequence->children; item;) {
        xmlNode *next = item->next;
        if (isElement(item, rdfSpace, "li") && isOurs(read(item)))
            drop(item);
        item = next;
    }
    for (const XmpValue &item : items)
        write(xmlNewChild(sequence, sequence->ns, chars("li"), nullptr), item, name.space);
    if (!child(sequence, rdfSpace, "li"))
        remove(name);
}

XmpTree XmpTree::splitOff(qsizetype limit)
{
    constexpr qsizetype worthMoving = 100;
    XmpTree other;
    while (packet(0).size() > limit) {
        xmlNode *largest = nullptr;
        qsizetype most = 0;
        m_nodes->eachProperty([&](xmlNode *node) {
            const qsizetype size = written(m_nodes->document.get(), node).size();
            if (size > most) {
                most = size;
                largest = node;
            }
        });
        if (most < worthMoving)
            break;
        other.m_nodes->adopt(largest);
        drop(largest);
    }
    return other;
}

void XmpTree::merge(const XmpTree &other)
{
    QSet<QByteArray> own;
    const auto nameOf = [](const xmlNode *node) {
        return QByteArray(node->ns ? chars(node->ns->href) : "") + ' ' + chars(node->name);
    };
    m_nodes->eachProperty([&](const xmlNode *node) { own.insert(nameOf(node)); });
    other.m_nodes->eachProperty([&](xmlNode *node) {
        if (!own.contains(nameOf(node)))
            m_nodes->adopt(node);
        else if (node->ns)
            addItems({{chars(node->ns->href), node->ns->prefix ? chars(node->ns->prefix) : ""}, chars(node->name)},
                     other);
    });
}

void XmpTree::addItems(const XmpName &name, const XmpTree &other)
{
    const auto isPlainBag = [](const std::optional<XmpValue> &value) {
        return value && value->kind == XmpValue::Kind::Bag &&
               std::all_of(value->items.begin(), value->items.end(),
                           [](const XmpValue &item) { return item.kind == XmpValue::Kind::Text; });
    };
    auto all = value(name);
    const auto more = other.value(name);
    if (!isPlainBag(all) || !isPlainBag(more))
        return;
    const qsizetype before = all->items.size();
    for (const XmpValue &item : more->items) {
        if (!all->items.contains(item))
            all->items.append(item);
    }
    if (all->items.size() > before)
        set(name, *all);
}
