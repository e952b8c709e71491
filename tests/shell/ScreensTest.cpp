/*
 * Opens the game's screens, measures where their buttons and texts lie, and checks that they can
 * be reached and read. The first test compares places on phones of several shapes with the
 * screen's edges, the notch, the bottom padding and each other. The second paints each screen once
 * and compares the pixels under each text and button. Both gather their parts with collect(),
 * which leaves out scrolled lists; the second adds what is in sight of those through
 * collectListed(). Each screen starts on a fresh stage, while shared settings such as the consent
 * are set back at the end.
 */
#include "ads/GDPRManager.h"
#include "desktop/PhoneHelpers.h"
#include "desktop/Screens.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/TextUtils.h"
#include "mainscreen/ModeView.h"
#include "services/MainScreenLayout.h"
#include "services/SettingsManager.h"
#include "tests/shell/HubStage.h"
#include "ui/ButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/MaskedView.h"
#include "ui/ViewUtils.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <cctype>

namespace {

struct Shown {
    std::string name;
    Bounds place;
};

// Takes in all four corners, because on a turned or mirrored node the lowest point on the screen
// needn't come from the node's own origin.
Bounds placeOf(const Node* node) {
    Bounds place;
    for (const Point corner : Rect({}, node->contentSize()).corners()) place.include(node->toScreen(corner));
    return place;
}

// Allows for less than one unit on each side: with an outer edge at 0, an inner one at -0.5 still
// fits and one at -1 doesn't.
bool covers(const Bounds& outer, const Bounds& inner) {
    return inner.low.x > outer.low.x - 1 && inner.low.y > outer.low.y - 1 && inner.high.x < outer.high.x + 1 &&
           inner.high.y < outer.high.y + 1;
}

// What can't be scrolled
void collect(const Node* node, std::vector<Shown>& buttons, std::vector<Shown>& texts) {
    // Goes down depth first and only ever appends, so a caller can gather several nodes into the
    // same lists. A part that is skipped takes everything below it along.
    for (const auto& child : node->children()) {
        const Node* part = child;
        if (!part->isVisible() || dynamic_cast<const ScrollView*>(part)) continue;
        const auto* label = dynamic_cast<const Label*>(part);
        if (label && !label->text().empty()) {
            // The box is drawn in by a fifth of a line's height, or of the width if that is less.
            // A label 200 wide and 60 high with three lines has lines of 20, so it shrinks by 4.
            // Boxes that merely brush each other then don't count as overlapping.
            const float lineHeight = label->height() / static_cast<float>(label->lineCount());
            texts.push_back({label->text(), placeOf(label).grown(-0.2f * std::min(lineHeight, label->width()))});
        }
        if (dynamic_cast<const MaskedButtonWithBackground*>(part) ||
            dynamic_cast<const ButtonWithHighlightedAlpha*>(part) || dynamic_cast<const ModeView*>(part))
            buttons.push_back({textsOf(part), placeOf(part)});
        // Remembers where this part's own entries begin, as the lists may already hold those of
        // its siblings. These are indices, because iterators would become invalid when the vectors
        // grow.
        const std::size_t firstButton = buttons.size(), firstText = texts.size();
        collect(part, buttons, texts);
        if (!dynamic_cast<const MaskedView*>(part)) continue;  // which cuts off what stands out
        for (const auto& [shown, first] : {std::pair(&buttons, firstButton), {&texts, firstText}}) {
            for (std::size_t i = first; i < shown->size(); ++i) {
                CAPTURE((*shown)[i].name);
                CHECK(covers(placeOf(part), (*shown)[i].place));
            }
        }
    }
}

// What shows of the lists below a node
void collectListed(const Node* node, std::vector<Shown>& buttons, std::vector<Shown>& texts) {
    // Starts from what is inside each list, since collect() would pass over the list itself.
    for (const ScrollView* list : parts<ScrollView>(node)) {
        std::vector<Shown> listedButtons, listedTexts;
        collect(list->inner(), listedButtons, listedTexts);
        // Without any tolerance here: a part that is half scrolled out of its list is cut off, and
        // its pixels would tell nothing about how well it can be read.
        const auto isInSight = [place = placeOf(list)](const Shown& part) {
            return part.place.low.x > place.low.x && part.place.high.x < place.high.x &&
                   part.place.low.y > place.low.y && part.place.high.y < place.high.y;
        };
        std::ranges::copy_if(listedButtons, std::back_inserter(buttons), isInSight);
        std::ranges::copy_if(listedTexts, std::back_inserter(texts), isInSight);
    }
}

// The difference between the lightest and the darkest of its pixels, up to 765
int contrastOf(Bounds place, const std::vector<engine::ByteColor>& picture, int width, int height) {
    // These start the wrong way round, so a place that contains no pixel of the picture gives -765
    // and fails any positive limit. Only the sum of the channels counts: pure red beside pure
    // green gives 0, as both add up to 255.
    int darkest = 3 * 255, lightest = 0;
    const int left = std::max(static_cast<int>(place.low.x), 0), bottom = std::max(static_cast<int>(place.low.y), 0);
    for (int y = bottom; y <= place.high.y && y < height; ++y) {
        for (int x = left; x <= place.high.x && x < width; ++x) {
            // Places count y from the bottom and the picture stores its top row first. In a
            // picture 960 high, y = 0 is row 959.
            const engine::ByteColor color = picture[(height - 1 - y) * width + x];
            darkest = std::min(darkest, color.r + color.g + color.b);
            lightest = std::max(lightest, color.r + color.g + color.b);
        }
    }
    return lightest - darkest;
}

// Such as "mode.available", where a text is missing
bool isKey(const std::string& text) {
    // The parameter is an unsigned char because isalnum is undefined for negative values, which
    // the bytes of accented letters can have. A space within any word rules the text out, so
    // ordinary sentences aren't taken for keys.
    const auto isWord = [](const std::string& word) {
        return !word.empty() && std::ranges::all_of(word, [](unsigned char c) { return std::isalnum(c) || c == '_'; });
    };
    const auto words = Utils::splitString(text, ".");
    return words.size() > 1 && std::ranges::all_of(words, isWord);
}

const PopupView* highestPopup() {
    const PopupView* highest = nullptr;
    // Later children lie above earlier ones, so the last popup found is the highest. Without any
    // popup the result is null, and the caller looks at the whole scene.
    for (const auto& node : Scenes::running()->children())
        if (const auto* popup = dynamic_cast<const PopupView*>(node.get())) highest = popup;
    return highest;
}

}  // namespace

TEST_CASE("rich players can read each popup and reach all buttons, whatever the phone lays over the screen") {
    const struct {
        Size screen;
        float notch;
        bool hasConsents;  // else a banner asks for them
    } phones[] = {{{540, 960}, 0, false},
                  {{768, 1024}, 0, true},
                  {{1080, 2340}, 100, true},
                  {{1200, 1920}, 0, false},
                  {{1134, 1220}, 60, false}};
    for (const auto& phone : phones) {
        for (const GameScreen& screen : gameScreens()) {
            const std::string name = screen.name;
            if (name == "mode-button") continue;  // a sheet
            CAPTURE(name);
            CAPTURE(phone.screen.width);
            HubStage stage;
            measureScreen(phone.screen);
            PhoneHelpers::instance().topPadding = phone.notch;
            GDPRManager::sharedInstance().advertisingEnabled = phone.hasConsents;
            // Large sums make long numbers, which take the most room in their labels.
            stage.player.world->user->addCoins(1000000);
            stage.player.world->user->addTickets(999);
            SettingsManager::sharedInstance().mainScreenLayout = MainScreenLayoutColumn;
            stage.open(MainScreenScene::createQuiet());
            screen.open();
            stage.stage.step(100);

            for (const std::string& text : Utils::splitString(textsOf(Scenes::running()), ", ")) {
                CAPTURE(text);
                CHECK_FALSE(isKey(text));
            }
            CHECK(std::ranges::none_of(parts<Sprite>(Scenes::running()), &Sprite::isPictureMissing));

            std::vector<Shown> buttons, texts;
            const PopupView* popup = highestPopup();
            // Under an open popup the rest of the scene needn't be within reach, so only the popup
            // is searched.
            collect(popup ? popup : static_cast<const Node*>(Scenes::running()), buttons, texts);
            const Node* cross = popup ? popup->closeButton : nullptr;  // which may come later
            // Added by hand, since collect() skips it as long as it is invisible.
            if (cross) buttons.push_back({"cross", placeOf(cross)});
            for (const Shown& button : buttons) {
                CAPTURE(button.name);
                // What lies at the bottom of the screen must be clear of the padding and what lies
                // at the top clear of the notch, with one unit to spare. On the phone of 2340 with
                // a notch of 100, a button has to end below 2241.
                CHECK(button.place.low.y > ViewUtils::completeBottomPadding() - 1);
                CHECK(button.place.high.y < phone.screen.height - phone.notch + 1);
            }
            for (const Shown& text : texts) {
                CAPTURE(text.name);
                CHECK(text.place.low.x > -1);
                CHECK(text.place.low.y > ViewUtils::completeBottomPadding() - 1);
                CHECK(text.place.high.x < phone.screen.width + 1);
                CHECK(text.place.high.y < phone.screen.height - phone.notch + 1);
            }
            for (const ScrollView* list : parts<ScrollView>(Scenes::running())) {
                const Bounds place = placeOf(list);
                // A list may reach under the bottom padding, but more than 40 of its height must
                // remain above it. From 0 to 300 with a padding of 100 leaves 200.
                CHECK(place.high.y - std::max(place.low.y, ViewUtils::completeBottomPadding()) > 40);
            }
            // Compares each pair once, and only within a popup. Without one the loop doesn't run
            // at all.
            for (std::size_t i = 0; popup && i < texts.size(); ++i) {
                for (std::size_t j = 0; j < i; ++j) {
                    CAPTURE(texts[i].name);
                    CAPTURE(texts[j].name);
                    CHECK_FALSE(texts[i].place.touches(texts[j].place));
                }
            }
        }
    }
    // These objects are shared and outlive the stage, so a notch or a refused consent would carry
    // over into later tests.
    PhoneHelpers::instance() = {};
    GDPRManager::sharedInstance().advertisingEnabled = true;
}

TEST_CASE_FIXTURE(PartnerFixture, "each text and button stands out from what it lies on") {
    constexpr Size size{540, 960};
    for (const GameScreen& screen : gameScreens()) {
        const std::string name = screen.name;
        if (name == "mode-button" || name == "consent-settings") continue;  // a sheet, and a page on others
        CAPTURE(name);
        const Stage stage(withPictures, size);
        measureScreen(size);
        const Progress player;
        GDPRManager::sharedInstance().advertisingEnabled = false;  // a banner asks for it
        SettingsManager::sharedInstance().mainScreenLayout = MainScreenLayoutColumn;
        Scenes::run(sceneBelowScreens());
        screen.open();
        for (int i = 0; i < 100; ++i) Frame::step(Frame::interval, false);
        Frame::draw();
        int width = 0, height = 0;
        const std::vector<engine::ByteColor> picture = engine::Renderer::instance().pixels(width, height);

        std::vector<Shown> buttons, texts;
        for (const auto& node : Scenes::running()->children()) {
            if (!node->isVisible()) continue;
            if (node->width() >= size.width && node->height() >= size.height) {  // it covers those before
                // The children come in drawing order. Cleared before this node's own parts are
                // collected, the lists end up with what lies in or above the last node that fills
                // the screen.
                buttons.clear();
                texts.clear();
            }
            collect(node, buttons, texts);
            collectListed(node, buttons, texts);
        }
        const bool isClosed = name.starts_with("levels-") || name.starts_with("lock-");
        // Out of a possible 765, as contrastOf() adds up three channels.
        const int least = isClosed ? 40 : 120;  // what is closed is pale
        for (const Shown& text : texts) {
            CAPTURE(text.name);
            CHECK(contrastOf(text.place, picture, width, height) > least);
        }
        for (const Shown& button : buttons) {
            CAPTURE(button.name);
            // Leaves the middle half of the height: a button 80 high loses 20 at each edge. The
            // contrast must then come from what is on the button, not from its outline against the
            // background.
            const float edge = 0.25f * (button.place.high.y - button.place.low.y);
            CHECK(contrastOf(button.place.grown(-edge), picture, width, height) > least);
        }
    }
    GDPRManager::sharedInstance().advertisingEnabled = true;
}
