/*
 * Shows a command's keys as text and drops runs while disabled.
 */
#include "Views/Keys/KeyCommand.h"

#include "Views/Keys/KeyNames.h"

QString KeyCommand::keyText() const
{
    return KeyNames::shown(m_keys);
}

void KeyCommand::run(const QString &key)
{
    if (m_enabled)
        Q_EMIT triggered(key);
}
