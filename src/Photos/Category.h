#pragma once

#include <QString>
#include <optional>

// What the analysis suggests for a photo.
enum class Category { Best, Maybe, Worst };

// The form in which a category is stored; any other text is none.
inline QString textOf(Category category)
{
    switch (category) {
    case Category::Best:
        return QStringLiteral("best");
    case Category::Maybe:
        return QStringLiteral("maybe");
    case Category::Worst:
        break;
    }
    return QStringLiteral("worst");
}

inline std::optional<Category> categoryFrom(const QString &text)
{
    for (const auto category : {Category::Best, Category::Maybe, Category::Worst}) {
        if (text == textOf(category))
            return category;
    }
    return {};
}
