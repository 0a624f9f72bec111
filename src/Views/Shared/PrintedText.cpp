/*
 * Paints a text measured in points, with the painter scaled to the screen: at 2 pixels per point,
 * an item 200 wide offers 100 points. Any property change repaints it.
 */
#include "PrintedText.h"

#include "Albums/Print/Typesetting.h"

#include <QPainter>

PrintedText::PrintedText(QQuickItem *parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &PrintedText::changed, this, [this] { update(); });
}

void PrintedText::paint(QPainter *painter)
{
    if (m_pixelsPerPoint <= 0)
        return;
    painter->setPen(m_color);
    painter->scale(m_pixelsPerPoint, m_pixelsPerPoint);
    Typesetting::paint(*painter,
                       {.text = m_text, .area = {{}, size() / m_pixelsPerPoint}, .size = m_points, .turn = m_turn});
}
