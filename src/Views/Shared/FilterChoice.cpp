#include "Views/Shared/FilterChoice.h"

#include "Library/Library.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Views/Bridge/Bridge.h"

FilterChoice *FilterChoice::create(QQmlEngine *engine, QJSEngine *)
{
    return new FilterChoice(Bridge::find<Library>(engine));
}

QVariantMap FilterChoice::row(int kind) const
{
    const Filter filter = Filter::Kind(kind);
    const bool isStars = kind >= Filter::Stars5 && kind <= Filter::Stars1;
    return {{QStringLiteral("kind"), kind},
            {QStringLiteral("stars"), isStars ? 5 - (kind - Filter::Stars5) : 0},
            {QStringLiteral("title"), isStars ? QString() : filter.title()},
            {QStringLiteral("symbol"), isStars ? QString() : filter.symbol()}};
}

QVariantList FilterChoice::groups() const
{
    const auto group = [this](const QString &title, Filter::Kind first, Filter::Kind last) {
        QVariantList rows;
        for (int kind = first; kind <= last; ++kind)
            rows.append(row(kind));
        return QVariantMap{{QStringLiteral("title"), title}, {QStringLiteral("rows"), rows}};
    };
    return {group({}, Filter::All, Filter::All), group(tr("Suggested"), Filter::Best, Filter::Unconfirmed),
            group(tr("Your Decisions"), Filter::Picked, Filter::Unflagged),
            group(tr("Stars"), Filter::Stars5, Filter::Unrated)};
}

void FilterChoice::press(int key, const QString &text, bool isRepeat)
{
    ViewState *view = m_library->view();
    const auto step = [&](int by) {
        view->setFilterHighlight(Filter::Kind((view->filterHighlight() + by + Filter::Count) % Filter::Count));
    };
    if (key == Qt::Key_Up)
        step(-1);
    else if (key == Qt::Key_Down)
        step(1);
    else if (isRepeat)
        return;
    else if (key == Qt::Key_Return || key == Qt::Key_Enter)
        apply(view->filterHighlight());
    else if (key == Qt::Key_Escape || text.toLower() == QLatin1String("f"))
        view->setFilterPanelOpen(false);
}

void FilterChoice::apply(int kind)
{
    m_library->visible()->setFilter(Filter::Kind(kind));
    m_library->view()->setFilterPanelOpen(false);
}
