/*
 * Draws a rounded shape in a theme's background colour and lays the theme's picture over it,
 * partly transparent. The outline made in init serves both steps: as the polygon to fill and as
 * the corners of the picture's strips. A theme without a picture shows just the colour.
 */
#include "ui/VeiledPicture.h"

#include "engine/Renderer.h"
#include "foundation/ColorManager.h"
#include "themes/Theme.h"
#include "ui/MaskedView.h"

bool VeiledPicture::init(const Theme* theme, Size size, float cornerRadius, float veil) {
    if (!DrawNode::init()) return false;
    setContentSize(size);
    outline = MaskedView::roundedPath({{}, size}, cornerRadius, CornersAll);
    drawPolygon(outline, Utils::ColorManager::colorForColorStruct(theme->backgroundColor));
    if (!theme->backgroundImage.empty()) picture = Texture::load(theme->backgroundImage, size.width);
    // A veil of 0.25 leaves the picture an alpha of 0.75; a veil of 1 hides it.
    pictureAlpha = 1 - veil;
    return true;
}

// In strips from the upper edge down, each between two points on the left side and two on the right.
void VeiledPicture::draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) {
    DrawNode::draw(renderer, transform, flags);
    if (!picture) return;
    const float pictureHeight = width() * picture->size().height / picture->size().width;
    const std::uint8_t light = byteFromFloat(pictureAlpha * drawnOpacity());
    const auto corner = [&](std::size_t number) -> Vertex {
        const Point point = outline[number % outline.size()], place = transform * point;
        // The lower edge has the texture coordinate 1 and the height pictureHeight has 0; points
        // above that get negative ones. The alpha stands in the colour channels too, as
        // premultiplied colours need it.
        return {place.x, place.y, point.x / width(), 1 - point.y / pictureHeight, {light, light, light, light}};
    };
    // Left indices count up from topLeft and wrap around, right ones count down. An outline of 8
    // points gives the pairs 6-5, 7-4, 0-3 and 1-2, hence three strips.
    const std::size_t steps = outline.size() / 2, topLeft = outline.size() * 3 / 4;
    for (std::size_t i = 0; i + 1 < steps; ++i) {
        const std::size_t left = topLeft + i, right = topLeft - 1 - i;
        const Vertex strip[] = {corner(left + 1), corner(right - 1), corner(left), corner(right)};
        renderer.drawQuad(strip, picture);
    }
}
