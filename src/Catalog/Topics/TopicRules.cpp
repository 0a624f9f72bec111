#include "TopicRules.h"

#include "Catalog/Topics/TopicTable.h"
#include "Platform/Image/Raster.h"

#include <algorithm>
#include <numeric>

namespace
{
// From these on nine in ten photos show what is said, looked at on a hundred photos of all kinds.
constexpr double LeastOfClasses = 0.4;
// Leaves and grass look a little like many animals, and like none in particular.
constexpr double LeastOfAnyAnimal = 0.68;
constexpr double LeastBuilding = 0.45, LeastPeople = 0.5, LeastWater = 0.6, LeastUnderwater = 0.6, LeastFlower = 0.65;
constexpr double LeastSky = 0.08, LeastVegetation = 0.25; // shares of the photo
constexpr double Evening = 0.6;                           // how sure a colour can be
// A starry sky isn't found as one. Landscapes are wide, and look a little like water to the network.
constexpr double DarkAsNight = 40, DimAsNight = 55, LeastWide = 0.4;

class Topics
{
public:
    void add(const QString &id, double confidence, double least)
    {
        if (confidence < least)
            return;
        const auto known =
            std::find_if(m_all.begin(), m_all.end(), [&](const FoundTopic &topic) { return topic.id == id; });
        if (known == m_all.end())
            m_all.append({id, std::min(1., confidence)});
        else
            known->confidence = std::max(known->confidence, confidence);
    }
    QList<FoundTopic> sorted()
    {
        std::stable_sort(m_all.begin(), m_all.end(),
                         [](const FoundTopic &a, const FoundTopic &b) { return a.confidence > b.confidence; });
        return m_all;
    }

private:
    QList<FoundTopic> m_all;
};

double share(const SoftMap &map)
{
    return map.isNull() ? 0 : std::accumulate(map.values.begin(), map.values.end(), 0.) / double(map.values.size());
}

void addThings(const SeenThings &things, Topics &topics)
{
    const QString any = QStringLiteral("animal");
    QList<int> animals;
    double anyAnimal = 0;
    bool isNamed = false;
    for (const TopicTable::Topic &topic : TopicTable::ofClasses()) {
        double sum = 0;
        for (const int number : topic.classes)
            sum += double(things.classes[number]);
        if (topic.id == any) {
            animals = topic.classes;
            anyAnimal = sum;
            continue;
        }
        topics.add(topic.id, sum, LeastOfClasses);
        isNamed = isNamed || (sum >= LeastOfClasses && std::ranges::includes(animals, topic.classes));
    }
    topics.add(any, anyAnimal, isNamed ? LeastOfClasses : LeastOfAnyAnimal);
}

// A warm sky stands for the sun near the horizon, a dark one for night.
void addTimeOfDay(const SoftMap &sky, const QImage &image, Topics &topics)
{
    const QImage small = Raster::scaled(Raster::inSrgb(image), {sky.width, sky.height});
    double red = 0, green = 0, blue = 0, count = 0;
    for (int y = 0; y < sky.height; ++y) {
        for (int x = 0; x < sky.width; ++x) {
            if (sky.values[size_t(y) * size_t(sky.width) + size_t(x)] <= 0.5f)
                continue;
            const QRgb pixel = small.pixel(x, y);
            red += qRed(pixel), green += qGreen(pixel), blue += qBlue(pixel), ++count;
        }
    }
    if (count == 0)
        return;
    constexpr double Dark = 50, Warm = 12;
    const double luma = (0.2126 * red + 0.7152 * green + 0.0722 * blue) / count;
    if ((red - blue) / count > Warm && luma > Dark)
        topics.add(QStringLiteral("sunset"), Evening, 0);
    else if (luma < Dark)
        topics.add(QStringLiteral("night"), Evening, 0);
}

// Of the whole picture or of its upper third, whichever is brighter.
double brightnessOf(const QImage &image)
{
    const QImage thirds = Raster::scaled(Raster::inSrgb(image), {1, 3});
    const auto luma = [&](int y) {
        const QRgb pixel = thirds.pixel(0, y);
        return 0.2126 * qRed(pixel) + 0.7152 * qGreen(pixel) + 0.0722 * qBlue(pixel);
    };
    return std::max(luma(0), (luma(0) + luma(1) + luma(2)) / 3);
}

// Landscapes are as dark as this at night alone, and at their top too.
bool isNight(const SeenThings &things, const QImage &image)
{
    if (things.isNull())
        return false;
    // Mountains, cliffs, geysers, lakes, valleys and volcanoes.
    constexpr int Landscapes[] = {970, 972, 974, 975, 979, 980};
    double landscape = 0;
    for (const int number : Landscapes)
        landscape += double(things.classes[number]);
    const double brightness = brightnessOf(image);
    return (brightness < DarkAsNight && double(things.water) >= LeastWide) ||
           (brightness < DimAsNight && landscape >= LeastWide);
}
} // namespace

bool TopicRules::mayBeNight(const QImage &image)
{
    return brightnessOf(image) < DimAsNight;
}

QList<FoundTopic> TopicRules::topics(const SeenThings &things, const Scenery &scenery, const QImage &image)
{
    Topics topics;
    if (!things.isNull())
        addThings(things, topics);
    topics.add(QStringLiteral("building"), double(things.building), LeastBuilding);
    topics.add(QStringLiteral("people"), double(things.people), LeastPeople);
    topics.add(QStringLiteral("water"), double(things.water), LeastWater);
    topics.add(QStringLiteral("flower"), double(things.flower), LeastFlower);
    const double sky = share(scenery.sky), vegetation = share(scenery.vegetation);
    if (sky < LeastSky && isNight(things, image))
        topics.add(QStringLiteral("night"), Evening, 0);
    else
        topics.add(QStringLiteral("underwater"), double(things.underwater), LeastUnderwater);
    // What lies around comes after what the photo is of.
    const auto surroundings = [](double share) { return 0.4 + 0.4 * share; };
    if (sky >= LeastSky) {
        topics.add(QStringLiteral("sky"), surroundings(sky), 0);
        addTimeOfDay(scenery.sky, image, topics);
    }
    if (vegetation >= LeastVegetation)
        topics.add(QStringLiteral("vegetation"), surroundings(vegetation), 0);
    return topics.sorted();
}
