#include "Engine/Taste/TasteModel.h"

#include "Engine/ExactNumber.h"
#include "Photos/DotProduct.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QJsonDocument>
#include <QRegularExpression>
#include <QtEndian>
#include <cmath>
#include <cstring>

namespace
{
constexpr qint64 LargestFile = 16 << 20;

const QString Coefficients = QStringLiteral("model.f32");
const QString OldCoefficients = QStringLiteral("model.npz");
const QString Report = QStringLiteral("model.json");

QList<float> floats(QByteArrayView bytes)
{
    QList<float> values(bytes.size() / qsizetype(sizeof(float)));
    if (!values.isEmpty())
        qFromLittleEndian<float>(bytes.data(), values.size(), values.data());
    return values;
}

// The one array of an uncompressed NumPy archive, found by its magic bytes.
std::optional<QList<float>> readArchive(QByteArrayView file)
{
    const qsizetype magic = QByteArray::fromRawData(file.data(), file.size()).indexOf("\x93NUMPY");
    if (magic < 0 || magic + 12 >= file.size())
        return std::nullopt;
    const bool isFirstVersion = file[magic + 6] == 1;
    const qsizetype start = magic + (isFirstVersion ? 10 : 12);
    const qsizetype length = isFirstVersion ? qFromLittleEndian<quint16>(file.data() + magic + 8)
                                            : qFromLittleEndian<quint32>(file.data() + magic + 8);
    if (length > file.size() - start)
        return std::nullopt;
    const QString header = QString::fromUtf8(file.sliced(start, length));
    static const QRegularExpression oneDimension(QStringLiteral("\\((\\d+),?\\)"));
    const auto shape = oneDimension.match(header);
    bool isNumber = false;
    const qint64 count = shape.captured(1).toLongLong(&isNumber);
    const QByteArrayView values = file.sliced(start + length);
    if (!header.contains(QStringLiteral("<f4")) || !isNumber || count > values.size() / qsizetype(sizeof(float)))
        return std::nullopt;
    return floats(values.first(count * qsizetype(sizeof(float))));
}

bool isFinite(const QList<float> &values)
{
    return std::all_of(values.cbegin(), values.cend(), [](float value) { return std::isfinite(value); });
}
} // namespace

double TasteModel::weightFor(std::optional<double> accuracy)
{
    return accuracy && *accuracy > 0.55 ? 0.3 * std::min(1.0, 4 * (*accuracy - 0.55)) : 0;
}

std::optional<double> TasteModel::rawValue(const QList<float> &embedding) const
{
    if (coef.isEmpty() || coef.size() != std::min(embedding.size(), embeddingLength))
        return std::nullopt;
    const double value = dotProduct(embedding, coef);
    return std::isfinite(value) ? std::optional(value) : std::nullopt;
}

std::optional<TasteModel> TasteModel::load(const QString &directory)
{
    const QJsonObject report = readReport(directory);
    const double labels = report.value(QStringLiteral("labels")).toDouble();
    if (report.value(QStringLiteral("status")) != QStringLiteral("ok") || labels != std::floor(labels) ||
        labels < leastLabels)
        return std::nullopt;
    const auto coefficients = readCoef(directory);
    if (!coefficients || coefficients->size() < 2 || !isFinite(*coefficients))
        return std::nullopt;
    TasteModel model;
    model.coef = coefficients->first(coefficients->size() - 1);
    const QJsonValue accuracy = report.value(QStringLiteral("accuracy"));
    if (accuracy.isDouble())
        model.accuracy = accuracy.toDouble();
    model.weight = weightFor(model.accuracy);
    model.rawMean = report.value(QStringLiteral("raw_mean")).toDouble(0);
    model.rawStd = report.value(QStringLiteral("raw_std")).toDouble(1);
    return model;
}

QJsonObject TasteModel::readReport(const QString &directory)
{
    const auto json = Files::read(FileNames::join(directory, Report), LargestFile);
    return json ? QJsonDocument::fromJson(*json).object() : QJsonObject();
}

std::optional<QList<float>> TasteModel::readCoef(const QString &directory)
{
    if (const auto file = Files::read(FileNames::join(directory, Coefficients), LargestFile))
        return floats(*file);
    const auto archive = Files::read(FileNames::join(directory, OldCoefficients), LargestFile);
    return archive ? readArchive(*archive) : std::nullopt;
}

Result<void> TasteModel::save(const QString &directory, const std::optional<QList<float>> &coefficients,
                              const QJsonObject &report)
{
    const Result<void> made = Files::makeFolder(directory);
    if (!made)
        return made;
    const QString file = FileNames::join(directory, Coefficients);
    if (coefficients) {
        QByteArray bytes(coefficients->size() * qsizetype(sizeof(float)), Qt::Uninitialized);
        qToLittleEndian<float>(coefficients->constData(), coefficients->size(), bytes.data());
        const Result<void> written = Files::writeAtomically(file, bytes);
        if (!written)
            return written;
    } else {
        for (const QString &old : {file, FileNames::join(directory, OldCoefficients)}) {
            if (Files::exists(old) && !Files::remove(old))
                return Failure{QStringLiteral("cannot remove ") + old};
        }
    }
    return Files::writeAtomically(FileNames::join(directory, Report), QJsonDocument(report).toJson());
}

QString TasteModel::stamp(const QString &directory)
{
    QStringList parts;
    for (const QString &name : {Coefficients, OldCoefficients, Report}) {
        const auto status = Files::status(FileNames::join(directory, name));
        parts << (status ? QString::number(status->size) + u':' + exactNumber(status->modified) : QStringLiteral("-"));
    }
    return parts.join(u',');
}
