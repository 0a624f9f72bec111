#include "BookJson.h"

#include "Albums/PageTemplates.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMetaEnum>
#include <cmath>

// Each value says its members once, in fields(); a Writer and a Reader go through them. A member that is optional may
// be missing from the text, any other may not.
namespace
{
template <typename Enum>
concept Named = std::is_enum_v<Enum>;

template <Named Enum>
QString nameOf(Enum value)
{
    QString name = QString::fromLatin1(QMetaEnum::fromType<Enum>().valueToKey(int(value)));
    name[0] = name.at(0).toLower();
    return name;
}

template <Named Enum>
bool isNamed(const QString &name, Enum &value)
{
    const QMetaEnum names = QMetaEnum::fromType<Enum>();
    for (int i = 0; i < names.keyCount(); ++i) {
        value = Enum(names.value(i));
        if (name == nameOf(value))
            return true;
    }
    return false;
}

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
    const QJsonObject &object() const { return m_object; }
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
    template <Named Enum>
    QJsonValue written(const Enum &value)
    {
        return nameOf(value);
    }
    // An empty place on a page is written too, so that the others keep theirs.
    template <typename Value>
    QJsonValue written(const std::optional<Value> &value)
    {
        return value ? written(*value) : QJsonValue();
    }
    template <typename Value>
    QJsonValue written(const QList<Value> &list)
    {
        QJsonArray array;
        for (const Value &value : list)
            array.append(written(value));
        return array;
    }
    template <typename Value>
    QJsonValue written(const Value &value)
    {
        Writer inner;
        fields(inner, value);
        m_isSound = m_isSound && inner.m_isSound;
        return inner.m_object;
    }

    QJsonObject m_object;
    bool m_isSound = true;
};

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
    static bool read(const QJsonValue &json, Value &value)
    {
        Reader inner(json.toObject());
        fields(inner, value);
        return json.isObject() && inner.m_isSound;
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
    template <Named Enum>
    static bool read(const QJsonValue &json, Enum &value)
    {
        return isNamed(json.toString(), value);
    }
    template <typename Value>
    static bool read(const QJsonValue &json, std::optional<Value> &value)
    {
        value.reset();
        return json.isNull() || read(json, value.emplace());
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

    const QJsonObject m_object;
    bool m_isSound = true;
};

// The same members for reading and, where the value is const, for writing.
template <typename Type, typename Value>
concept Is = std::same_as<std::remove_const_t<Type>, Value>;

template <typename Form>
void fields(Form &form, Is<BookSlot> auto &slot)
{
    form("fileID", slot.fileID);
    form("zoom", slot.zoom);
    form("focusX", slot.focusX);
    form("focusY", slot.focusY);
}

template <typename Form>
void fields(Form &form, Is<BookPage> auto &page)
{
    form("id", page.id);
    form("template", page.layout);
    form("slots", page.slots);
    form("chapter", page.chapter);
}

template <typename Form>
void fields(Form &form, Is<BookChapter> auto &chapter)
{
    form("title", chapter.title);
    form("from", chapter.from);
    form("to", chapter.to);
}

template <typename Form>
void fields(Form &form, Is<Book> auto &book)
{
    form("format", book.format);
    form("title", book.title);
    form("pages", book.pages);
    form("cover", book.cover);
    form("chapters", book.chapters);
    form("chapterStyle", book.chapterStyle);
}

template <typename Form>
void fields(Form &form, Is<AlbumBrief> auto &brief)
{
    form("people", brief.people);
    form("requireAll", brief.requireAll);
    form("from", brief.from);
    form("to", brief.to);
    form("pages", brief.pages);
    form("format", brief.format);
    form("density", brief.density);
    form("newestFirst", brief.newestFirst);
    form("chapters", brief.chapters);
    form("chapterStyle", brief.chapterStyle);
}

template <typename Value>
std::optional<QString> written(const Value &value)
{
    Writer writer;
    fields(writer, value);
    if (!writer.isSound())
        return {};
    return QString::fromUtf8(QJsonDocument(writer.object()).toJson(QJsonDocument::Compact));
}

template <typename Value>
std::optional<Value> readText(const QString &text)
{
    Value value;
    const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
    if (!document.isObject() || !Reader::read(document.object(), value))
        return {};
    return value;
}

void bringIntoRange(std::optional<BookSlot> &slot)
{
    if (!slot)
        return;
    slot->zoom = std::clamp(slot->zoom, 1.0, BookSlot::mostZoom);
    for (std::optional<double> *focus : {&slot->focusX, &slot->focusY}) {
        if (*focus)
            *focus = std::clamp(**focus, 0.0, 1.0);
    }
}
} // namespace

std::optional<QString> BookJson::json(const AlbumBrief &brief)
{
    return written(brief);
}

std::optional<QString> BookJson::json(const Book &book)
{
    return written(book);
}

std::optional<AlbumBrief> BookJson::readBrief(const QString &text)
{
    std::optional<AlbumBrief> brief = readText<AlbumBrief>(text);
    if (brief)
        brief->pages = std::clamp(brief->pages, 1, AlbumBrief::mostPages);
    return brief;
}

std::optional<Book> BookJson::readBook(const QString &text)
{
    std::optional<Book> book = readText<Book>(text);
    if (!book)
        return {};
    bringIntoRange(book->cover);
    for (BookPage &page : book->pages) {
        page.slots.resize(PageTemplates::photoCount(page.layout));
        for (auto &slot : page.slots)
            bringIntoRange(slot);
    }
    if (book->chapters) {
        for (BookChapter &chapter : *book->chapters) {
            if (chapter.from && chapter.to && *chapter.from > *chapter.to)
                std::swap(chapter.from, chapter.to);
        }
    }
    return book;
}
