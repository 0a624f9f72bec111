#pragma once

#include "Rendering/Masks/MaskRaster.h"

#include <array>
#include <cstdint>

// A network marks an area in blocks of ten pixels and shuns hair, twigs and cables. Here its word spreads over
// everything nearby that has the same colours: gaps behind thin things fill, and the edge lies where the photo has one.
class AreaSpread
{
public:
    explicit AreaSpread(const MaskRaster &photo);

    // The whole area that the network marks in part.
    MaskMap spread(const MaskMap &rough) const;
    // How much of an area is neither in nor out where the photo has no edge: there it would end in plain view.
    double unclear(const MaskMap &area) const;

private:
    using Values = std::vector<float>; // one for each cell
    // What each cell should have, times how much that counts.
    struct Wish {
        Values weights, values;
    };

    void findCells();
    void findColours();
    Values sums(const MaskMap &map) const;
    Values around(const Values &values) const;
    Values pulled(const Values &weights, const Values &values) const;
    void settle(const Wish &wish, Values &values) const;
    MaskMap followed(const MaskMap &map) const;

    const MaskRaster &m_photo;
    const MaskRaster m_small;
    // Around each pixel: the mean colour, and the inverse of how red, green and blue vary together.
    std::array<MaskMap, 3> m_means;
    std::array<MaskMap, 6> m_spreads;
    // Pixels that lie close together and look alike form a cell. Its neighbours differ by one step in place, brightness
    // or colour: so the sky on both sides of a twig hangs together, and the twig doesn't belong to it.
    std::vector<uint32_t> m_cellOf; // for each pixel
    std::vector<std::array<uint32_t, 2>> m_neighbours;
    Values m_sizes, m_scales, m_ties;
};
