/*
 * Holds the catalogue that ThemeManager builds against what the game needs from it: pictures that
 * exist, lookups that fall back to a known entry, blood colours by country, and the shapes it
 * draws. The first three cases build a manager of their own, the preview takes the shared
 * instance, and the star needs none. Two cases change shared state, the country and the keeping of
 * geometry, and set it again before they end. Pictures are found through the search paths that
 * exists() adds, so the theme case calls it before it loads a background.
 */
#include "desktop/PhoneHelpers.h"
#include "engine/Files.h"
#include "engine/HeadlessScreen.h"
#include "engine/Picture.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "tests/PaintedPicture.h"
#include "themes/CharacterTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "themes/ThemeView.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <set>
#include <span>

using namespace Utils;

namespace {

// Alpha is left out: {218, 28, 36} gives "da1c24".
std::string hex(ByteColor color) {
    return engine::format("%02x%02x%02x", color.r, color.g, color.b);
}

bool exists(const std::string& picture) {
    // The catalogue holds bare names such as black_suit_body.png, so the folders must be known
    // before the lookup. Naming them here keeps a case from depending on another that ran before
    // it.
    for (const char* folder : {"Characters", "Characters/Killer", "Backgrounds"}) Files::addSearchPath(folder);
    return Files::exists(picture);
}

}  // namespace

TEST_CASE("characters have their pictures and are found by type and place") {
    const ThemeManager manager;
    const int count = static_cast<int>(manager.characters.size());
    for (const int index : {0, 1, count - 1})
        CHECK(manager.characterForIndex(index) == manager.characters[index].get());
    // One below the first index and one past the last both fall back to the first character.
    for (const int index : {-1, count}) CHECK(manager.characterForIndex(index) == manager.characters[0].get());

    for (const auto& character : manager.characters) {
        CAPTURE(character->type);
        CHECK(exists(character->bodyImageName));
        CHECK(exists(character->headImageName));
        // Comparing the two flags checks both directions: a killer has no dead head, and anybody
        // else must name one.
        CHECK(character->isKiller == character->deadHeadImageName.empty());
        // A killer's empty name is not looked up, as the condition ends at isKiller.
        CHECK((character->isKiller || exists(character->deadHeadImageName)));
    }

    CHECK(manager.characterForType("gangster")->bodyImageName == "black_suit_body.png");  // the first of two
    // The capital letter matches no type, so this is the fallback to the first character and not
    // the gangster.
    CHECK(manager.characterForType("Gangster") == manager.characters[0].get());
    CHECK(manager.characters[0]->type == "killer_normal");
    CHECK(manager.currentCharacter == manager.characters[0].get());
    CHECK(manager.hostageCharacter->type == "hostage");
}

TEST_CASE("blood is green in one country, but not everybody's") {
    // A reference into the shared helper: assigning to it changes the country for whatever reads
    // it later, hence the reset at the end.
    std::string& country = PhoneHelpers::instance().country;
    const struct {
        const char *type, *blood, *greenCountry;
    } cases[] = {
        {"killer_normal", "da1c24", "32da1c"},  {"mummy", "6c292c", "32da1c"}, {"martian", "ad28b2", "32da1c"},
        {"killer_martian", "ad28b2", "ad28b2"}, {"clown", "da1c24", "da1c24"},
    };
    for (const char* place : {"US", "CN"}) {
        country = place;
        // Built after the country is set and anew for each place, as the colours are read from the
        // characters it makes.
        const ThemeManager manager;
        for (const auto& c : cases) {
            CAPTURE(place);
            CAPTURE(c.type);
            const CharacterTheme& character = *manager.characterForType(c.type);
            const char* blood = country == "CN" ? c.greenCountry : c.blood;
            CHECK(character.bloodColor == ColorManager::colorStructForHex(blood));
            // The base colour ignores the country: in CN the mummy's blood is 32da1c while its
            // base stays 6c292c.
            CHECK(character.baseBloodColor == ColorManager::colorStructForHex(c.blood));
        }
        CHECK(manager.characterForType("clown")->bloodGradient->colorStructForStep(6) ==
              ColorManager::colorStructForHex("f11b1b"));
    }
    country = "US";
}

TEST_CASE("every theme is there once, with its picture, its title and a victim") {
    const ThemeManager manager;
    std::set<int> types;
    for (const auto& theme : manager.themes) {
        CAPTURE(theme->name);
        types.insert(theme->type);
        CHECK(exists(theme->backgroundImage));
        CHECK_FALSE(theme->chapterName.empty());
        CHECK(theme->chapterName.find("chapter.") == std::string::npos);
        CHECK_FALSE(theme->victim->isKiller);

        // The sky goes on above the picture.
        const ByteColor sky = byteColor(ColorManager::colorForColorStruct(theme->backgroundColor));
        const Picture::Pixels picture = Picture::load(Files::find(theme->backgroundImage));
        // The span is one width long, so it covers just the top row, the one that touches the sky.
        for (const ByteColor pixel : std::span(picture.premultiplied.get(), picture.width)) {
            if (pixel == sky) continue;
            // The strings make a failure readable, and the break below limits it to one report for
            // a picture instead of one for each pixel.
            CHECK(hex(pixel) == hex(sky));
            break;
        }

        for (const auto* body : {theme->fixedBodyTheme.get(), theme->dynamicBodyTheme.get()}) {
            for (int i = 0; i < 3; ++i) CHECK(body->colors[i].alpha == 1);
        }
    }
    const int count = static_cast<int>(manager.themes.size());
    // Equal sizes mean that no type occurs twice. Together with a lowest type of 0 and a highest
    // of count - 1, that leaves no gap between them.
    CHECK(types.size() == manager.themes.size());
    CHECK(*types.begin() == 0);
    CHECK(*types.rbegin() == count - 1);
    CHECK(manager.themeForIndex(4)->type == ThemeTypeSea);  // an index isn't a type
    CHECK(manager.themeForType(ThemeTypeSea)->victim->type == "swimmer");
    // The value count is one above the highest type, so no theme has it and the first one is
    // returned.
    CHECK(manager.themeForType(static_cast<ThemeType>(count)) == manager.themes[0].get());

    const Theme& theme = *manager.themes[0];
    // Both 4 and -1 lead to entry 3 here, whereas characterForIndex falls back to entry 0.
    for (const int index : {3, 4, -1}) CHECK(theme.switchThemeForIndex(index) == theme.switchThemes[3].get());
    CHECK(theme.switchThemeForIndex(0) == theme.switchThemes[0].get());
}

TEST_CASE("a preview's ground snaps to its grid, and replaces the one before") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    Theme* theme = ThemeManager::sharedInstance().themeForType(ThemeTypeCity);
    ThemeView* view = ThemeView::create();
    view->setContentSize({440, 300});
    view->setAnchor(0, 0);
    view->bottomOffset = 105;
    // The second update must take away the ground of the first, or the view would have two
    // children.
    for (int i = 0; i < 2; ++i) view->updateForTheme(theme);
    REQUIRE(view->children().size() == 1);

    const PaintedPicture picture(440, 300, [&](UCGContext* context) { context->addChild(view); });
    const ByteColor innerLine = byteColor(ColorManager::colorForColorStruct(theme->fixedBodyTheme->colors[2]));
    // The picture's y counts upwards, so this point lies 193 below the view's top and 107 above
    // its bottom.
    CHECK(picture.at({220, 300 - 193}) == innerLine);  // the ground's upper edge
    CHECK(picture.at({220, 300 - 190}) != innerLine);
}

TEST_CASE("a star's first tip has the lowest y, and its stroke runs along its edge") {
    // Has to be on before the star is drawn, since the triangles are read back from the context
    // afterwards.
    DrawNode::keepGeometry(true);
    ObjectPool pool;
    Node* node = Node::create();
    UCGContext* context = UCGContext::createWithParent(node);
    ThemeManager::drawStarInContext(context, {50, 50}, 10, 5, false, false);
    const std::vector<Vertex>& corners = context->triangles();
    const auto lowest = std::ranges::min_element(corners, {}, &Vertex::y);
    CHECK(lowest->x == doctest::Approx(50));
    CHECK(lowest->y == doctest::Approx(40));
    // A corner of the fill is either the centre, a notch 5.2 away from it or a tip 10 away.
    for (const Vertex& corner : corners) {
        const float distance = Point{corner.x, corner.y}.distance({50, 50});
        CHECK((distance < 0.01f || std::abs(distance - 5.2f) < 0.01f || std::abs(distance - 10) < 0.01f));
    }

    ThemeManager::drawStarInContext(context, {50, 50}, 10, 5, true, true);
    CHECK(context->path.size() == 31);
    // The stroke's points stay nearer than 10, so none of them lies on a tip of the fill.
    for (const Point point : context->path) {
        CHECK(point.distance({50, 50}) > 5.1f);
        CHECK(point.distance({50, 50}) < 10);
    }
    DrawNode::keepGeometry(false);
}
