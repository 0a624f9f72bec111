#include "EditJson.h"

#include "Edits/LocalAreas.h"
#include "Platform/System/Json.h"

namespace
{
// The last slider that every stored edit has. Those that joined later are missing in older edits and where they change
// nothing: so an edit keeps its text, and with it the pictures that were made of it.
constexpr Adjustment LastOfTheFirst = Adjustment::Dehaze;

struct Fields {
    template <typename Form>
    static void of(Form &form, Json::Is<Tone> auto &tone)
    {
        for (const AdjustmentInfo &info : AdjustmentInfo::all()) {
            auto &value = tone.*info.value;
            info.adjustment <= LastOfTheFirst ? form(info.name, value) : form(info.name, value, 0);
        }
    }

    template <typename Form>
    static void of(Form &form, Json::Is<Crop> auto &crop)
    {
        form("angle", crop.angle);
        form("rect", crop.rect);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<Upright> auto &upright)
    {
        form("convergence", upright.convergence);
        form("tilt", upright.tilt);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<AreaIntent> auto &intent)
    {
        form("left", intent.left);
        form("pick", intent.pick);
        form("right", intent.right);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<LocalEdit> auto &edit)
    {
        form("auto", edit.automatic);
        form("intent", edit.intent);
        form("level", edit.level);
        form("manual", edit.manual);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<FaceTarget> auto &target)
    {
        form("part", target.part);
        form("rect", target.rect);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<FaceAdjustment> auto &adjustment)
    {
        form("target", adjustment.target);
        form("tone", adjustment.tone);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<BlackWhite> auto &look)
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
    static void of(Form &form, Json::Is<Tint> auto &tint)
    {
        form("hue", tint.hue);
        form("amount", tint.amount);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<ColorGrade> auto &grade)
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

    // An area without an entry has no member.
    template <typename Form, typename Value>
    static void of(Form &form, QMap<LocalArea, Value> &areas)
    {
        for (const LocalArea area : LocalAreas::all()) {
            std::optional<Value> value;
            form(LocalAreas::nameOf(area).toLatin1().constData(), value);
            if (value)
                areas.insert(area, *value);
        }
    }
    template <typename Form, typename Value>
    static void of(Form &form, const QMap<LocalArea, Value> &areas)
    {
        for (auto area = areas.cbegin(); area != areas.cend(); ++area)
            form(LocalAreas::nameOf(area.key()).toLatin1().constData(), *area);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<PromisedAuto> auto &promised)
    {
        form("global", promised.global);
        form("levels", promised.levels);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<PhotoEdit> auto &edit)
    {
        form("manual", edit.manual);
        form("auto", edit.automatic);
        form("autoAmount", edit.autoAmount);
        form("crop", edit.crop);
        form("autoCrop", edit.autoCrop);
        form("autoAngle", edit.autoAngle);
        form("upright", edit.upright);
        form("uprightOnceTurned", edit.uprightOnceTurned);
        form("blackWhite", edit.blackWhite);
        form("depth", edit.depth);
        form("grade", edit.grade);
        of(form, edit.areas);
        form("faceAdjustments", edit.faceAdjustments, {});
        form("promised", edit.promised);
    }
};

// Without face parts of a later version: the rest of the edit is still good.
QJsonArray understood(QJsonArray adjustments)
{
    for (qsizetype at = adjustments.size(); at-- > 0;) {
        const QJsonValue part = adjustments.at(at)[QLatin1String("target")][QLatin1String("part")];
        if (part.isString() && !Json::named<FacePart>(part.toString()))
            adjustments.removeAt(at);
    }
    return adjustments;
}
} // namespace

std::optional<QString> EditJson::json(const PhotoEdit &edit)
{
    return Json::text<Fields>(edit);
}

std::optional<PhotoEdit> EditJson::read(const QString &text)
{
    QJsonObject object = QJsonDocument::fromJson(text.toUtf8()).object();
    const QLatin1String faces("faceAdjustments");
    if (object.value(faces).isArray())
        object[faces] = understood(object.value(faces).toArray());
    std::optional<PhotoEdit> edit = Json::read<Fields, PhotoEdit>(object);
    if (edit && edit->crop)
        edit->crop = edit->crop->withinPhoto();
    return edit;
}

QString EditJson::json(const QList<FaceAdjustment> &adjustments)
{
    const QJsonArray array = Json::Writer<Fields>().written(adjustments).toArray();
    return QString::fromUtf8(QJsonDocument(array).toJson(QJsonDocument::Compact));
}

std::optional<QList<FaceAdjustment>> EditJson::readFaces(const QString &text)
{
    const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
    QList<FaceAdjustment> list;
    const bool isSound = document.isArray() && Json::Reader<Fields>::read(understood(document.array()), list);
    return isSound ? std::optional(list) : std::nullopt;
}
