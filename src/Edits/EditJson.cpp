#include "EditJson.h"

#include "Edits/LocalAreas.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <cmath>

// Each value says its members once, in fields(); a Writer and a Reader go through them.
namespace
{
class Writer
{
public:
    template <typename Value>
    void operator()(const char *key, Value &value)
    {
        m_object.insert(QLatin1String(key), written(value));
    }
    template <typename Value>
    void operator()(const char *key, std::optional<Value> &value)
    {
        if (value)
            (*this)(key, *value);
    }
    void operator()(const char *key, QList<FaceAdjustment> &list)
    {
        if (!list.isEmpty())
            m_object.insert(QLatin1String(key), written(list));
    }

    QJsonArray written(QList<FaceAdjustment> &list)
    {
        QJsonArray array;
        for (FaceAdjustment &one : list)
            array.append(written(one));
        return array;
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
    QJsonValue written(QString &value) { return value; }
    QJsonValue written(FacePart part) { return FaceParts::nameOf(part); }
    QJsonValue written(MonochromeFilter filter) { return BlackWhite::nameOf(filter); }
    QJsonValue written(QRectF &rect)
    {
        return QJsonArray{QJsonArray{written(rect.x()), written(rect.y())},
                          QJsonArray{written(rect.width()), written(rect.height())}};
    }
    QJsonValue written(BlackWhite::Mix &mix)
    {
        QJsonArray array;
        for (const double value : mix)
            array.append(written(value));
        return array;
    }
    template <typename Value>
    QJsonValue written(Value &value)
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
        if (!m_object.value(QLatin1String(key)).isUndefined() && !m_object.value(QLatin1String(key)).isNull())
            (*this)(key, value.emplace());
    }
    void operator()(const char *key, QList<FaceAdjustment> &list)
    {
        const QJsonValue value = m_object.value(QLatin1String(key));
        m_isSound = m_isSound && (value.isUndefined() || value.isNull() || read(value, list));
    }

    static bool read(const QJsonValue &value, QList<FaceAdjustment> &list)
    {
        for (const QJsonValue &item : value.toArray()) {
            const QJsonValue part = item[QLatin1String("target")][QLatin1String("part")];
            if (part.isString() && !FaceParts::named(part.toString()))
                continue; // of a later version; the rest of the edit is still good
            if (!read(item, list.emplaceBack()))
                return false;
        }
        return value.isArray();
    }
    bool isSound() const { return m_isSound; }

private:
    static bool read(const QJsonValue &json, double &value)
    {
        value = json.toDouble();
        return json.isDouble();
    }
    static bool read(const QJsonValue &json, bool &value)
    {
        value = json.toBool();
        return json.isBool();
    }
    static bool read(const QJsonValue &json, QString &value)
    {
        value = json.toString();
        return json.isString();
    }
    static bool read(const QJsonValue &json, FacePart &value)
    {
        const auto part = FaceParts::named(json.toString());
        value = part.value_or(value);
        return part.has_value();
    }
    static bool read(const QJsonValue &json, MonochromeFilter &value)
    {
        const auto filter = BlackWhite::named(json.toString());
        value = filter.value_or(value);
        return filter.has_value();
    }
    template <std::size_t Count>
    static bool read(const QJsonValue &json, std::array<double, Count> &values)
    {
        const QJsonArray array = json.toArray();
        bool isSound = array.size() == qsizetype(Count);
        for (std::size_t at = 0; isSound && at < Count; ++at)
            isSound = read(array.at(qsizetype(at)), values[at]);
        return isSound;
    }
    static bool read(const QJsonValue &json, QRectF &rect)
    {
        std::array<double, 2> place{};
        std::array<double, 2> size{};
        const bool isSound = json.toArray().size() == 2 && read(json[0], place) && read(json[1], size);
        rect = QRectF(place[0], place[1], size[0], size[1]);
        return isSound;
    }
    template <typename Value>
    static bool read(const QJsonValue &json, Value &value)
    {
        Reader inner(json.toObject());
        fields(inner, value);
        return json.isObject() && inner.m_isSound;
    }

    const QJsonObject m_object;
    bool m_isSound = true;
};

// The last slider that every stored edit has. Those that joined later are missing in older edits and where they change
// nothing: so an edit keeps its text, and with it the pictures that were made of it.
constexpr Adjustment LastOfTheFirst = Adjustment::Dehaze;

template <typename Form>
void fields(Form &form, Tone &tone)
{
    for (const AdjustmentInfo &info : AdjustmentInfo::all()) {
        double &value = tone.*info.value;
        if (info.adjustment <= LastOfTheFirst) {
            form(info.name, value);
            continue;
        }
        auto later = value == 0 ? std::nullopt : std::optional(value);
        form(info.name, later);
        value = later.value_or(0);
    }
}

template <typename Form>
void fields(Form &form, Crop &crop)
{
    form("angle", crop.angle);
    form("rect", crop.rect);
}

template <typename Form>
void fields(Form &form, Upright &upright)
{
    form("convergence", upright.convergence);
    form("tilt", upright.tilt);
}

template <typename Form>
void fields(Form &form, AreaIntent &intent)
{
    form("left", intent.left);
    form("pick", intent.pick);
    form("right", intent.right);
}

template <typename Form>
void fields(Form &form, LocalEdit &edit)
{
    form("auto", edit.automatic);
    form("intent", edit.intent);
    form("level", edit.level);
    form("manual", edit.manual);
}

template <typename Form>
void fields(Form &form, FaceTarget &target)
{
    form("part", target.part);
    form("rect", target.rect);
}

template <typename Form>
void fields(Form &form, FaceAdjustment &adjustment)
{
    form("target", adjustment.target);
    form("tone", adjustment.tone);
}

template <typename Form>
void fields(Form &form, BlackWhite &look)
{
    form("filter", look.filter);
    form("amount", look.amount);
    form("autoMix", look.autoMix);
    form("sky", look.sky);
    form("skin", look.skin);
    form("black", look.black);
    form("white", look.white);
    form("manual", look.manual);
}

template <typename Form>
void fields(Form &form, Tint &tint)
{
    form("hue", tint.hue);
    form("amount", tint.amount);
}

template <typename Form>
void fields(Form &form, ColorGrade &grade)
{
    form("shadows", grade.shadows);
    form("midtones", grade.midtones);
    form("highlights", grade.highlights);
    form("balance", grade.balance);
    form("intensity", grade.intensity);
    form("fade", grade.fade);
    form("skinSafe", grade.skinSafe);
    form("preset", grade.preset);
}

template <typename Form>
void fields(Form &form, QMap<LocalArea, double> &levels)
{
    for (const LocalArea area : LocalAreas::all()) {
        auto level = levels.contains(area) ? std::optional(levels.value(area)) : std::nullopt;
        form(LocalAreas::nameOf(area).toLatin1().constData(), level);
        if (level)
            levels.insert(area, *level);
    }
}

template <typename Form>
void fields(Form &form, PromisedAuto &promised)
{
    form("global", promised.global);
    form("levels", promised.levels);
}

template <typename Form>
void fields(Form &form, PhotoEdit &edit)
{
    form("manual", edit.manual);
    form("auto", edit.automatic);
    form("autoAmount", edit.autoAmount);
    form("crop", edit.crop);
    form("autoCrop", edit.autoCrop);
    form("autoAngle", edit.autoAngle);
    form("upright", edit.upright);
    form("blackWhite", edit.blackWhite);
    form("depth", edit.depth);
    form("grade", edit.grade);
    for (const LocalArea area : LocalAreas::all()) {
        const auto known = edit.areas.constFind(area);
        auto local = known == edit.areas.cend() ? std::optional<LocalEdit>() : *known;
        form(LocalAreas::nameOf(area).toLatin1().constData(), local);
        if (local)
            edit.areas.insert(area, *local);
    }
    form("faceAdjustments", edit.faceAdjustments);
    form("promised", edit.promised);
}

QString textOf(const QJsonDocument &document)
{
    return QString::fromUtf8(document.toJson(QJsonDocument::Compact));
}
} // namespace

std::optional<QString> EditJson::json(const PhotoEdit &edit)
{
    PhotoEdit copy = edit;
    Writer writer;
    fields(writer, copy);
    return writer.isSound() ? std::optional(textOf(QJsonDocument(writer.object()))) : std::nullopt;
}

std::optional<PhotoEdit> EditJson::read(const QString &text)
{
    const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
    PhotoEdit edit;
    Reader reader(document.object());
    fields(reader, edit);
    if (!document.isObject() || !reader.isSound())
        return {};
    if (edit.crop)
        edit.crop = edit.crop->withinPhoto();
    return edit;
}

QString EditJson::json(const QList<FaceAdjustment> &adjustments)
{
    QList<FaceAdjustment> copy = adjustments;
    return textOf(QJsonDocument(Writer().written(copy)));
}

std::optional<QList<FaceAdjustment>> EditJson::readFaces(const QString &text)
{
    const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
    QList<FaceAdjustment> list;
    return document.isArray() && Reader::read(document.array(), list) ? std::optional(list) : std::nullopt;
}
