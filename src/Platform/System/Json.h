#pragma once

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMetaEnum>
#include <QRectF>
#include <QUuid>
#include <algorithm>
#include <array>
#include <cmath>
#include <concepts>
#include <limits>
#include <optional>

// Values as JSON texts. `Fields` says the members of each once, in of(form, value), which calls form("name", member)
// for all: the same for reading and, where the value is const, for writing. A member that is optional may be missing
// from the text, or null; any other may not.
namespace Json
{
// For the parameters of of(): the value, const or not.
template <typename Type, typename Value>
concept Is = std::same_as<std::remove_const_t<Type>, Value>;

template <typename Enum>
concept Named = std::is_enum_v<Enum>;

// The value's name in the code, beginning with a small letter.
template <Named Enum>
QString nameOf(Enum value)
{
    QString name = QString::fromLatin1(QMetaEnum::fromType<Enum>().valueToKey(int(value)));
    name[0] = name.at(0).toLower();
    return name;
}

template <Named Enum>
std::optional<Enum> named(const QString &name)
{
    const QMetaEnum names = QMetaEnum::fromType<Enum>();
    for (int i = 0; i < names.keyCount(); ++i) {
        if (name == nameOf(Enum(names.value(i))))
            return Enum(names.value(i));
    }
    return {};
}

template <typename Fields>
class Writer
{
public:
    template <typename Value>
    void operator()(const char *key, const Value &value)
    {
        m_object.insert(QLatin1String(key), written(value));
    }
    template <typename Value>
    void operator()(const char *key, const std::optional<Value> &value)
    {
        if (value)
            (*this)(key, *value);
    }
    // One that is left out where it has the usual value.
    template <typename Value>
    void operator()(const char *key, const Value &value, const std::type_identity_t<Value> &usual)
    {
        if (!(value == usual))
            (*this)(key, value);
    }

    template <typename Value>
    QJsonValue written(const Value &value)
    {
        Writer inner;
        Fields::of(inner, value);
        m_isSound = m_isSound && inner.m_isSound;
        return inner.m_object;
    }
    template <typename Value>
    QJsonValue written(const QList<Value> &list)
    {
        return array(list);
    }
    // False when a number wasn't finite.
    bool isSound() const { return m_isSound; }

private:
    QJsonValue written(double value)
    {
        m_isSound = m_isSound && std::isfinite(value);
        return value;
    }
    QJsonValue written(bool value) { return value; }
    QJsonValue written(int value) { return value; }
    QJsonValue written(qint64 value) { return value; }
    QJsonValue written(const QString &value) { return value; }
    QJsonValue written(const QUuid &value) { return value.toString(QUuid::WithoutBraces).toUpper(); }
    QJsonValue written(const QRectF &value)
    {
        return written(std::array{std::array{value.x(), value.y()}, std::array{value.width(), value.height()}});
    }
    template <Named Enum>
    QJsonValue written(const Enum &value)
    {
        return nameOf(value);
    }
    // In a list, what is missing is written too, so that the others keep their places.
    template <typename Value>
    QJsonValue written(const std::optional<Value> &value)
    {
        return value ? written(*value) : QJsonValue();
    }
    template <typename Value, std::size_t Count>
    QJsonValue written(const std::array<Value, Count> &values)
    {
        return array(values);
    }
    template <typename List>
    QJsonArray array(const List &list)
    {
        QJsonArray array;
        for (const auto &value : list)
            array.append(written(value));
        return array;
    }

    QJsonObject m_object;
    bool m_isSound = true;
};

template <typename Fields>
class Reader
{
public:
    explicit Reader(const QJsonObject &object) : m_object(object) {}

    template <typename Value>
    void operator()(const char *key, Value &value)
    {
        m_isSound = m_isSound && read(m_object.value(QLatin1String(key)), value);
    }
    template <typename Value>
    void operator()(const char *key, std::optional<Value> &value)
    {
        if (m_object.contains(QLatin1String(key)))
            m_isSound = m_isSound && read(m_object.value(QLatin1String(key)), value);
    }
    template <typename Value>
    void operator()(const char *key, Value &value, const std::type_identity_t<Value> &usual)
    {
        std::optional<Value> found;
        (*this)(key, found);
        value = found.value_or(usual);
    }

    template <typename Value>
    static bool read(const QJsonValue &json, Value &value)
    {
        Reader inner(json.toObject());
        Fields::of(inner, value);
        return json.isObject() && inner.m_isSound;
    }
    template <typename Value>
    static bool read(const QJsonValue &json, QList<Value> &list)
    {
        list.clear();
        for (const QJsonValue &item : json.toArray()) {
            if (!read(item, list.emplaceBack()))
                return false;
        }
        return json.isArray();
    }

private:
    static bool read(const QJsonValue &json, double &value)
    {
        value = json.toDouble();
        return json.isDouble() && std::isfinite(value);
    }
    static bool read(const QJsonValue &json, bool &value)
    {
        value = json.toBool();
        return json.isBool();
    }
    static bool read(const QJsonValue &json, qint64 &value)
    {
        value = json.toInteger();
        return json.isDouble() && json.toInteger(1) == value; // or else it has a fraction
    }
    static bool read(const QJsonValue &json, int &value)
    {
        qint64 number = 0;
        const bool isNumber = read(json, number);
        value = int(std::clamp<qint64>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
        return isNumber;
    }
    static bool read(const QJsonValue &json, QString &value)
    {
        value = json.toString();
        return json.isString();
    }
    static bool read(const QJsonValue &json, QUuid &value)
    {
        value = QUuid(json.toString());
        return value.toString(QUuid::WithoutBraces).compare(json.toString(), Qt::CaseInsensitive) == 0;
    }
    static bool read(const QJsonValue &json, QRectF &value)
    {
        std::array<std::array<double, 2>, 2> numbers{};
        const bool isSound = read(json, numbers);
        value = {numbers[0][0], numbers[0][1], numbers[1][0], numbers[1][1]};
        return isSound;
    }
    template <Named Enum>
    static bool read(const QJsonValue &json, Enum &value)
    {
        const auto found = named<Enum>(json.toString());
        value = found.value_or(value);
        return found.has_value();
    }
    template <typename Value>
    static bool read(const QJsonValue &json, std::optional<Value> &value)
    {
        value.reset();
        return json.isNull() || read(json, value.emplace());
    }
    template <typename Value, std::size_t Count>
    static bool read(const QJsonValue &json, std::array<Value, Count> &values)
    {
        const QJsonArray array = json.toArray();
        bool isSound = array.size() == qsizetype(Count);
        for (std::size_t at = 0; isSound && at < Count; ++at)
            isSound = read(array.at(qsizetype(at)), values[at]);
        return isSound;
    }

    const QJsonObject m_object;
    bool m_isSound = true;
};

// The same value always gives the same text; nothing when a number isn't finite.
template <typename Fields, typename Value>
std::optional<QString> text(const Value &value)
{
    Writer<Fields> writer;
    const QJsonObject object = writer.written(value).toObject();
    if (!writer.isSound())
        return {};
    return QString::fromUtf8(QJsonDocument(object).toJson(QJsonDocument::Compact));
}

// Nothing for an object that isn't such a value.
template <typename Fields, typename Value>
std::optional<Value> read(const QJsonObject &object)
{
    Value value;
    return Reader<Fields>::read(object, value) ? std::optional(value) : std::nullopt;
}
} // namespace Json
