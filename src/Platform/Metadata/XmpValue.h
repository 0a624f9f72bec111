#pragma once

#include <QByteArray>
#include <QList>
#include <QString>
#include <algorithm>
#include <utility>

// A family of XMP properties and the prefix it is usually written with.
struct XmpSpace {
    const char *uri;
    const char *prefix;
};

// One property of a photo's XMP.
struct XmpName {
    XmpSpace space;
    QByteArray name;
};

namespace Xmp
{
constexpr XmpSpace Basic{"http://ns.adobe.com/xap/1.0/", "xmp"};
constexpr XmpSpace DublinCore{"http://purl.org/dc/elements/1.1/", "dc"};
constexpr XmpSpace Tiff{"http://ns.adobe.com/tiff/1.0/", "tiff"};
constexpr XmpSpace Photoshop{"http://ns.adobe.com/photoshop/1.0/", "photoshop"};
constexpr XmpSpace CameraRaw{"http://ns.adobe.com/camera-raw-settings/1.0/", "crs"};
constexpr XmpSpace Note{"http://ns.adobe.com/xmp/note/", "xmpNote"};
constexpr XmpSpace Quirn{"urn:quirn:photo-edit:1.0", "quirn"};
} // namespace Xmp

// What a property holds: a text, a list that keeps its order, or a structure with named fields.
struct XmpValue {
    enum class Kind { Text, Bag, Sequence, Alternatives, Structure };

    Kind kind = Kind::Text;
    QString text;
    QList<XmpValue> items;
    QList<std::pair<QByteArray, XmpValue>> fields; // names without their prefix

    XmpValue() = default;
    XmpValue(const QString &value) : text(value) {}
    static XmpValue list(Kind kind, const QList<XmpValue> &items)
    {
        XmpValue value;
        value.kind = kind;
        value.items = items;
        return value;
    }
    static XmpValue structure(const QList<std::pair<QByteArray, XmpValue>> &fields)
    {
        XmpValue value;
        value.kind = Kind::Structure;
        value.fields = fields;
        return value;
    }

    bool isList() const { return kind != Kind::Text && kind != Kind::Structure; }
    const XmpValue *field(QByteArrayView name) const
    {
        const auto found = std::find_if(fields.begin(), fields.end(), [&](const auto &f) { return f.first == name; });
        return found == fields.end() ? nullptr : &found->second;
    }
    // The text of a field, empty when it has none.
    QString fieldText(QByteArrayView name) const
    {
        const XmpValue *value = field(name);
        return value && value->kind == Kind::Text ? value->text : QString();
    }
    bool operator==(const XmpValue &) const = default;
};
