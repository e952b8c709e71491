#pragma once

#include "engine/Sprite.h"

#include <string>

namespace engine {

enum class HorizontalAlign { Left = 0, Center = 1, Right = 2 };
enum class VerticalAlign { Top = 0, Center = 1, Bottom = 2 };

// A text, anchored at its middle. Its content size is exact at once, without a GL context too.
class Label : public Node {
public:
    // The font is a file found through the search paths, else a family of the host, else the
    // default face. Box (0, 0): one line. (w, 0): wraps at w, the height follows.
    static Label* create(const std::string& text, const std::string& font, float size, Size box = {},
                         HorizontalAlign horizontal = HorizontalAlign::Left,
                         VerticalAlign vertical = VerticalAlign::Top) {
        return make<Label>(text, font, size, box, horizontal, vertical);
    }
    using Node::init;
    virtual bool init(const std::string& text, const std::string& font, float size, Size box,
                      HorizontalAlign horizontal, VerticalAlign vertical);

    void setText(const std::string& text);
    const std::string& text() const { return string; }
    void setFont(const std::string& font, float size);
    void setBox(Size box);
    void setTextColor(ByteColor color);
    ByteColor textColor() const { return ink; }
    void setShadow(ByteColor color, Point offset);
    void setOutline(ByteColor color, float width = 1);
    int lineCount() const { return lines; }

    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

private:
    void change();
    void paint();
    Bounds inked() const;

    std::string string, font;
    float fontSize = 0;
    Size box, natural;  // the text's own size
    HorizontalAlign horizontal = HorizontalAlign::Left;
    VerticalAlign vertical = VerticalAlign::Top;
    ByteColor ink{255, 255, 255, 255}, shadowColor{0, 0, 0, 0}, outlineColor{0, 0, 0, 0};
    Point shadowOffset;
    float outlineWidth = 0;
    int lines = 0;

    // Pictures of the text, made by the first draw after a change. White: their tints colour them.
    ForwardRefPtr<Sprite> glyphs, shadow, outline;
    bool stale = true, drawnBefore = false;
};

}  // namespace engine
