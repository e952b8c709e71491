/*
 * Breaks a text into lines with SDL_ttf, measures it, and paints it into white pictures that are
 * tinted when drawn. A change of text, font or box lays the text out at once, so the size is known
 * without a picture, and marks the pictures stale. The next draw that finds the label in view
 * paints them, laying the text out again with the same faces and width. Measuring and painting
 * work in texels, while the node's sizes and positions are in points. Opened fonts are shared by
 * the labels through the caches in open().
 */
#include "engine/Label.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Renderer.h"

#include <SDL_ttf.h>
#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <unordered_map>

namespace engine {
namespace {

constexpr int texelsPerPoint = 2;  // texts stay sharp when they are scaled

constexpr struct {
    const char *name, *file;
} families[] = {
    {"sans-serif-light", "fonts/Roboto-Light.ttf"},
    {"sans-serif-medium", "fonts/Roboto-Medium.ttf"},
    {"sans-serif-black", "fonts/Roboto-Black.ttf"},
};

constexpr const char* defaultFont = "fonts/DejaVuSans-Bold.ttf";
constexpr const char* systemFont = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf";

// The system path is returned without a lookup, so a missing font shows only when open() fails.
std::string fileOf(const std::string& font) {
    if (const std::string file = Files::find(font); !file.empty()) return file;
    for (const auto& family : families)
        if (const std::string file = font == family.name ? Files::find(family.file) : ""; !file.empty()) return file;
    const std::string face = Files::find(defaultFont);
    return face.empty() ? systemFont : face;
}

// Fonts stay open to the end; each size and outline is one of its own.
TTF_Font* open(const std::string& file, float size, int outline) {
    // Allocated and never deleted, so no destructor at exit takes the fonts or their bytes away
    // from labels that outlive this function's statics.
    static auto& files = *new std::unordered_map<std::string, std::string>;
    static auto& fonts = *new std::map<std::tuple<std::string, int, int>, TTF_Font*>;
    // Size 12 opens at 24 pixels; size 0.2 would round to 0 and is raised to 1.
    const int pixels = std::max(1, static_cast<int>(std::lround(size * texelsPerPoint)));
    // A new entry starts as null and stays so when opening fails, so a bad font is logged once for
    // each size and outline and not tried again.
    const auto [entry, isNew] = fonts.try_emplace({file, pixels, outline});
    TTF_Font*& font = entry->second;
    if (!isNew) return font;

    if (!TTF_WasInit()) TTF_Init();
    // SDL reads from this memory without copying it, so the bytes must live as long as the font.
    // Map elements keep their address when the map grows, and the sizes of one file share them.
    std::string& bytes = files[file];
    if (bytes.empty()) bytes = Files::read(file);
    font = TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), true, pixels);
    if (!font) {
        log("No font %s: %s", file.c_str(), TTF_GetError());
        return nullptr;
    }
    TTF_SetFontHinting(font, TTF_HINTING_NONE);
    TTF_SetFontOutline(font, outline);
    return font;
}

// The characters of a text as numbers; a damaged one counts as a question mark.
struct Letter {
    std::uint32_t code;
    std::string bytes;
};

std::vector<Letter> letters(const std::string& text) {
    std::vector<Letter> result;
    for (std::size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i]);
        // The leading bits of the first byte give the length in UTF-8; 0 marks a byte that can't
        // start a character.
        const std::size_t length = first < 0x80       ? 1
                                   : first >> 5 == 6  ? 2
                                   : first >> 4 == 14 ? 3
                                   : first >> 3 == 30 ? 4
                                                      : 0;
        // Skips a single byte, so reading picks up again at the next intact character.
        if (length == 0 || i + length > text.size()) {
            result.push_back({'?', "?"});
            ++i;
            continue;
        }
        // Masks off the length bits, then each further byte adds six. For C3 A9 the first gives 3,
        // and 3 << 6 | 0x29 is 0xE9, an é.
        std::uint32_t code = length == 1 ? first : first & (0x7f >> length);
        for (std::size_t k = 1; k < length; ++k) code = code << 6 | (static_cast<unsigned char>(text[i + k]) & 0x3f);
        result.push_back({code, text.substr(i, length)});
        i += length;
    }
    return result;
}

// A piece of a line in one face: glyphs that a font lacks come from the default face.
struct Run {
    std::string text;
    bool fallback;
};
using Line = std::vector<Run>;

struct Faces {
    TTF_Font *font, *fallback;

    // In texels. A face that didn't open counts as 0 wide.
    int width(const Run& run) const {
        int w = 0, h = 0;
        if (TTF_Font* face = run.fallback ? fallback : font) TTF_SizeUTF8(face, run.text.c_str(), &w, &h);
        return w;
    }
    int width(const Line& line) const {
        int sum = 0;
        for (const Run& run : line) sum += width(run);
        return sum;
    }
    int lineHeight() const { return font ? TTF_FontLineSkip(font) : 0; }
};

Faces faces(const std::string& font, float size, int outline = 0) {
    const std::string plain = Files::find(defaultFont);
    return {open(fileOf(font), size, outline), open(plain.empty() ? systemFont : plain, size, outline)};
}

void append(Line& line, const Letter& letter, const Faces& faces) {
    // Spaces and control characters stay in the main face even if it lacks them. Without a main
    // face nothing counts as missing, so the text has no width and paint() makes no pictures.
    const bool missing = faces.font && !TTF_GlyphIsProvided32(faces.font, letter.code) && letter.code > ' ';
    // A change of face starts a new run: "a", a missing glyph and "b" become three runs.
    if (line.empty() || line.back().fallback != missing) line.push_back({"", missing});
    line.back().text += letter.bytes;
}

void append(Line& line, const std::vector<Letter>& word, const Faces& faces) {
    for (const Letter& letter : word) append(line, letter, faces);
}

// Breaks at spaces and line ends, and within a word only when it is wider than the box.
std::vector<Line> lay(const std::string& text, const Faces& faces, int widest) {
    // Starts with one line, so an empty text still has a line and a height.
    std::vector<Line> lines(1);
    std::vector<Letter> word, gap;
    // Adds the waiting spaces and word to the last line if they fit. With letters and spaces 10
    // wide and a box of 50, "aa bb" just fits, and "cc" goes to the next line without its space.
    const auto endWord = [&] {
        Line longer = lines.back();
        append(longer, gap, faces);
        append(longer, word, faces);
        const bool fits = widest <= 0 || faces.width(longer) <= widest;
        if (fits) {
            lines.back() = std::move(longer);
        } else {
            // The gap is dropped here, so a wrapped line doesn't begin with the spaces before its
            // word. Spaces alone that don't fit vanish without a new line.
            if (!lines.back().empty() && !word.empty()) lines.emplace_back();
            for (const Letter& letter : word) {
                Line next = lines.back();
                append(next, letter, faces);
                // An empty line takes its first letter however wide it is; otherwise a narrow box
                // would yield empty lines.
                if (faces.width(next) > widest && !lines.back().empty()) {
                    next.clear();
                    append(next, letter, faces);
                    lines.emplace_back();
                }
                lines.back() = std::move(next);
            }
        }
        word.clear();
        gap.clear();
    };
    for (const Letter& letter : letters(text)) {
        if (letter.code == '\n') {
            endWord();
            lines.emplace_back();
        } else if (letter.code == ' ') {
            // Spaces gather in the gap until the next word ends, so several in a row are kept
            // within a line.
            if (!word.empty()) endWord();
            gap.push_back(letter);
        } else {
            word.push_back(letter);
            if (letter.code >= 0x2e80) endWord();  // ideographs need no spaces
        }
    }
    endWord();
    return lines;
}

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// White glyphs of a line, their coverage added to premultiplied pixels. The widths of the
// plain faces place them, also when they are outlined.
void paintLine(const Line& line, const Faces& faces, const Faces& plain, int x, int y, int width, int height,
               std::vector<ByteColor>& pixels) {
    for (const Run& run : line) {
        TTF_Font* face = run.fallback ? faces.fallback : faces.font;
        const Surface glyphs(
            face && !run.text.empty() ? TTF_RenderUTF8_Blended(face, run.text.c_str(), {255, 255, 255, 255}) : nullptr);
        if (glyphs) {
            // With ascents of 30 and 28 the fallback glyphs move down by 2, which puts both
            // baselines at row 30.
            const int lift = TTF_FontAscent(faces.font) - TTF_FontAscent(face);  // one baseline for both faces
            for (int row = 0; row < glyphs->h; ++row) {
                // Rows may be padded, so each is found through the pitch in bytes, not the width.
                const auto* from =
                    reinterpret_cast<const std::uint32_t*>(static_cast<const std::uint8_t*>(glyphs->pixels) +
                                                           static_cast<std::ptrdiff_t>(row) * glyphs->pitch);
                for (int column = 0; column < glyphs->w; ++column) {
                    const int px = x + column, py = y + lift + row;
                    if (px < 0 || py < 0 || px >= width || py >= height) continue;
                    const auto alpha = static_cast<std::uint8_t>(from[column] >> 24);
                    ByteColor& pixel = pixels[static_cast<std::size_t>(py) * width + px];
                    // Where glyphs overlap, the stronger coverage stays: 100 over 180 leaves 180.
                    // Equal channels are white premultiplied by its alpha.
                    if (alpha > pixel.a) pixel = {alpha, alpha, alpha, alpha};
                }
            }
        }
        x += plain.width(run);
    }
}

}  // namespace

// The fields are set before change(), because the layout reads them.
bool Label::init(const std::string& text, const std::string& fontName, float size, Size dimensions, HorizontalAlign h,
                 VerticalAlign v) {
    setAnchor(0.5f, 0.5f);
    string = text;
    font = fontName;
    fontSize = size;
    box = dimensions;
    horizontal = h;
    vertical = v;
    change();
    return Node::init();
}

void Label::setText(const std::string& text) {
    if (text == string) return;
    string = text;
    change();
}

void Label::setFont(const std::string& name, float size) {
    font = name;
    fontSize = size;
    change();
}

void Label::setBox(Size dimensions) {
    box = dimensions;
    change();
}

// Needs no repaint: the ink is only a tint and an opacity that draw() sets each time.
void Label::setTextColor(ByteColor color) {
    ink = color;
}

// The offset is built into the shadow's position, and a clear colour makes no shadow sprite at
// all, so both need a new paint().
void Label::setShadow(ByteColor color, Point offset) {
    shadowColor = color;
    shadowOffset = offset;
    stale = true;
}

void Label::setOutline(ByteColor color, float width) {
    outlineColor = color;
    outlineWidth = width;
    stale = true;
}

// Must follow each change of text, font or box: it keeps the line count and content size in step
// with them. A box width of 0 reaches lay() as "don't wrap".
void Label::change() {
    stale = true;
    const Faces face = faces(font, fontSize);
    const std::vector<Line> text = lay(string, face, static_cast<int>(box.width * texelsPerPoint));
    lines = static_cast<int>(text.size());
    int widest = 0;
    for (const Line& line : text) widest = std::max(widest, face.width(line));
    // Texels back to points: a widest line of 101 gives 50.5.
    natural = Size{static_cast<float>(widest), static_cast<float>(lines * face.lineHeight())} / texelsPerPoint;
    setContentSize({box.width > 0 ? box.width : natural.width, box.height > 0 ? box.height : natural.height});
}

// A text that its box can't hold stands out on any side.
Bounds Label::inked() const {
    // A text 120 high in a box of 100 reaches 20 below it when aligned to the top, 20 above it at
    // the bottom and 10 each way when centred. Allowing 20 on both sides covers all three.
    const Size out{std::max(0.f, natural.width - width()), std::max(0.f, natural.height - height())};
    // The larger shadow offset counts on every side, whatever its sign: outline 1 and shadow (2,
    // -3) give 1 + 3 + 1 = 5.
    const float around = outlineWidth + std::max(std::abs(shadowOffset.x), std::abs(shadowOffset.y)) + 1;
    return Bounds({-out.width, -out.height}, {width() + out.width, height() + out.height}).grown(around);
}

void Label::paint() {
    stale = false;
    // Clears the old pictures first, so a shadow or outline that was turned off doesn't linger.
    glyphs = shadow = outline = nullptr;
    const Faces plain = faces(font, fontSize);
    const std::vector<Line> text = lay(string, plain, static_cast<int>(box.width * texelsPerPoint));
    const int width = static_cast<int>(std::ceil(this->width() * texelsPerPoint));
    const int height = lines * plain.lineHeight();
    // An empty text without a box ends here; draw() skips pictures that are null.
    if (width < 1 || height < 1) return;

    // Negative when the text is taller than its box: with -20, centred text starts 10 texels above
    // the box and bottom-aligned text 20.
    const int room = static_cast<int>(std::ceil(this->height() * texelsPerPoint)) - height;
    const int above = vertical == VerticalAlign::Top ? 0 : vertical == VerticalAlign::Center ? room / 2 : room;
    const auto picture = [&](const Faces& faces, int margin) {
        // An outlined glyph is larger by the outline on each side, so its picture gets that margin
        // all round.
        const int w = width + 2 * margin, h = height + 2 * margin;
        std::vector<ByteColor> pixels(static_cast<std::size_t>(w) * h, ByteColor{0, 0, 0, 0});
        int y = 0;
        for (const Line& line : text) {
            const int gap = width - plain.width(line);
            const int x = horizontal == HorizontalAlign::Left     ? 0
                          : horizontal == HorizontalAlign::Center ? gap / 2
                                                                  : gap;
            paintLine(line, faces, plain, x, y, w, h, pixels);
            y += plain.lineHeight();
        }
        const auto points = [](int texels) { return static_cast<float>(texels) / texelsPerPoint; };
        const auto texture = AssignForwardRef(Texture::make(w, h, pixels.data(), {points(w), points(h)}));
        Sprite* sprite = Sprite::create(texture);
        sprite->setAnchor(0, 1);
        // Moves the picture left and up by its margin, so outlined letters lie around the plain
        // ones. With 10 texels above and a margin of 4, it sits at x -2 and 3 points below the
        // top.
        sprite->setPosition(-points(margin), this->height() - points(above - margin));
        return sprite;
    };
    glyphs = picture(plain, 0);
    // The shadow reuses the glyphs' texture, so it costs a sprite but no second painting.
    if (shadowColor.a > 0) {
        shadow = Sprite::create(glyphs->texture());
        shadow->setAnchor(0, 1);
        shadow->setPosition(glyphs->position() + shadowOffset);
    }
    // In texels, so a width of 1 is an edge of 2, and a width below 0.25 rounds to no outline.
    const int edge = static_cast<int>(std::lround(outlineWidth * texelsPerPoint));
    if (edge > 0) outline = picture(faces(font, fontSize, edge), edge);
}

void Label::draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) {
    // Texts are sharpest where texels meet pixels, but one that glides must not jump from pixel to pixel.
    const bool glides = std::exchange(drawnBefore, true) && flags & moved;
    // Comes before paint(), so a text out of view costs no painting until it shows.
    if (!renderer.shows(transform * inked())) return;
    if (stale) paint();
    Transform placed = transform;
    // Rounds the top-left corner to whole screen units: (10.3, 20.6) moves by -0.3 and 0.4. A
    // scaled or turned text is left alone, as its texels don't match the pixels anyway.
    if (!glides && std::abs(placed.a) == 1 && std::abs(placed.d) == 1) {
        const Point corner = transform * Point{0, height()};
        placed.tx += std::round(corner.x) - corner.x;
        placed.ty += std::round(corner.y) - corner.y;
    }
    // The pictures aren't children of the label, so it hands them its transform and opacity
    // itself, whether or not it cascades. A channel of 200 under a tint of 128 becomes 100.
    const auto show = [&](Sprite* sprite, ByteColor color) {
        if (!sprite) return;
        const auto tinted = [](int a, int b) { return static_cast<std::uint8_t>(a * b / 255); };
        sprite->setTint({tinted(color.r, tint().r), tinted(color.g, tint().g), tinted(color.b, tint().b)});
        sprite->setOpacity(color.a);
        sprite->visit(renderer, placed, drawnOpacity(), flags);
    };
    // Back to front: the outline covers the shadow, and the glyphs cover both.
    show(shadow, shadowColor);
    show(outline, outlineColor);
    show(glyphs, ink);
}

}  // namespace engine
