#include "Engine/Taste/TasteInfo.h"

#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <cmath>

namespace
{
constexpr qint64 LargestReport = 1 << 20;

std::optional<qint64> integer(const QJsonValue &value)
{
    const double number = value.toDouble(NAN);
    if (!value.isDouble() || number != std::floor(number) || std::abs(number) > 9e15)
        return std::nullopt;
    return qint64(number);
}

std::optional<double> number(const QJsonValue &value)
{
    return value.isDouble() ? std::optional(value.toDouble()) : std::nullopt;
}

bool isNumberOrNothing(const QJsonValue &value)
{
    return value.isDouble() || value.isNull() || value.isUndefined();
}
} // namespace

QString TasteInfo::directory()
{
    if (qEnvironmentVariableIsSet("PICKFRAME_TASTE"))
        return FileNames::standardized(FileNames::fromBytes(qgetenv("PICKFRAME_TASTE")));
    return FileNames::join(Directories::data(), QStringLiteral("taste-native"));
}

std::optional<TasteInfo> TasteInfo::read(const QString &directory)
{
    const auto json = Files::read(FileNames::join(directory, QStringLiteral("model.json")), LargestReport);
    return json ? fromJson(*json) : std::nullopt;
}

std::optional<TasteInfo> TasteInfo::fromJson(const QByteArray &json)
{
    const QJsonObject report = QJsonDocument::fromJson(json).object();
    const QJsonValue status = report.value(QStringLiteral("status"));
    const QJsonValue accuracy = report.value(QStringLiteral("accuracy"));
    const QJsonValue groupAccuracy = report.value(QStringLiteral("group_accuracy"));
    const QJsonValue trainedAt = report.value(QStringLiteral("trained_at"));
    const auto labels = integer(report.value(QStringLiteral("labels")));
    const auto minLabels = integer(report.value(QStringLiteral("min_labels")));
    const auto weight = number(report.value(QStringLiteral("weight")));
    if (!status.isString() || !labels || !minLabels || !weight || !isNumberOrNothing(accuracy) ||
        !isNumberOrNothing(groupAccuracy) || !isNumberOrNothing(trainedAt))
        return std::nullopt;
    return TasteInfo{status.toString(),     *labels, *minLabels,       number(accuracy),
                     number(groupAccuracy), *weight, number(trainedAt)};
}
