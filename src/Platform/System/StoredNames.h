#pragma once

#include <QString>

namespace StoredNames
{
// What was stored by a file's name, perhaps on another system, which writes the same name in another Unicode form.
template <typename Stored>
auto find(const Stored &byName, const QString &name)
{
    auto found = byName.constFind(name);
    for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D}) {
        if (found == byName.cend())
            found = byName.constFind(name.normalized(form));
    }
    return found;
}
} // namespace StoredNames
