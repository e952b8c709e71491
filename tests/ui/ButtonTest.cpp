/*
 * Drives buttons with simulated touches and checks what they show and when they count as clicked.
 * The fixture creates a button on a stage, counts its clicks, and lets a frame pass after each
 * touch so that the result can be read right away. The cases cover the finger's way, the global
 * lock on interactions, disabling, the title's colour and a button that is destroyed by its own
 * click.
 */
#include "engine/Touch.h"
#include "foundation/InteractionsManager.h"
#include "tests/ui/PopupStage.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"

#include <doctest/doctest.h>

namespace {

// The first is the centre of the buttons that add() makes, the second lies clear of them in both
// directions.
constexpr Point inside{50, 50}, outside{5, 5};

struct ButtonFixture {
    Stage stage;
    int clicks = 0;

    template <class Button>
    FramedButton* add() {
        Button* button = Button::create();
        button->clickCallback = [this](Object*) { ++clicks; };
        stage.scene->addChild(button);
        // The frame's y is its upper edge, and the height reaches down from there: 80 - 60 = 20.
        button->setFrame({20, 80, 60, 60});  // covers (20, 20) to (80, 80)
        return button;
    }
    void press(Point point) {
        Input::press(0, point);
        stage.step();
    }
    void move(Point point) {
        Input::move(0, point);
        stage.step();
    }
    void lift(Point point) {
        Input::lift(0, point);
        stage.step();
    }
};

}  // namespace

TEST_CASE_FIXTURE(ButtonFixture, "buttons follow the finger, the lock and their state") {
    const struct {
        FramedButton* button;
        // The first kind stays at its full 255 while pressed, the second fades to the same 76 for
        // both.
        int pressed, disabled;  // opacity
    } cases[] = {
        {add<IconSpriteMaskedButtonWithBackground>(), 255, 85},
        {add<IconSpriteButtonWithHighlightedAlpha>(), 76, 76},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        // Both buttons cover the same area, so the one under test has to be raised to get the
        // touches. It is lowered again at the end of the pass.
        c.button->setZ(1);  // the other one lies below
        clicks = 0;
        // Read from the last child, to see that the opacity reaches the content and not just the
        // button itself.
        const auto content = [&] { return c.button->children().back()->opacity(); };

        press(inside);
        CHECK(c.button->isHighlighted());
        CHECK(c.button->opacity() == c.pressed);
        CHECK(content() == c.pressed);
        // Leaving the button doesn't end the highlight, but a finger lifted outside makes no
        // click.
        move(outside);
        CHECK(c.button->isHighlighted());
        lift(outside);
        CHECK(!c.button->isHighlighted());
        CHECK(content() == 255);
        CHECK(clicks == 0);

        // The lock holds back the click, not the highlight.
        InteractionsManager::sharedInstance().beginIgnoringInteractionEvents();
        press(inside);
        CHECK(c.button->isHighlighted());
        lift(inside);
        CHECK(clicks == 0);
        InteractionsManager::sharedInstance().endIgnoringInteractionEvents();
        press(inside);
        lift(inside);
        CHECK(clicks == 1);

        press(inside);
        // Disabled in the middle of a press: neither this lift nor a whole new press may add to
        // the one click counted so far.
        c.button->setEnabled(false);
        lift(inside);
        press(inside);
        CHECK(content() == c.disabled);
        lift(inside);
        CHECK(clicks == 1);
        c.button->setEnabled(true);
        CHECK(content() == 255);  // not stuck in the press that was cut short
        c.button->setZ(0);
    }
}

TEST_CASE_TEMPLATE("a press recolours a button's title, until it ends", Button, TextMaskedButtonWithBackground,
                   TitleIconSpriteMaskedButtonWithBackground) {
    const Stage stage;
    Button* button = Button::create();
    button->setText("A", "sans-serif-medium", 20, 0);
    button->setColors({1, 0, 0, 1}, {0, 0, 1, 1});
    button->setFrame({0, 100, 100, 100});
    const Label* title = part<Label>(button);
    for (const bool isPressed : {false, true, false}) {
        // The highlight is set directly, so the colours are tested without any touch. The third
        // round checks that the first colour returns.
        button->setHighlighted(isPressed);
        CHECK(title->textColor() == (isPressed ? ByteColor{0, 0, 255} : ByteColor{255, 0, 0}));
    }
}

TEST_CASE("a disabled button is pale in all its parts, late ones too") {
    Stage stage;
    auto* button = CountMaskedButtonWithBackground::create();
    button->setPrice(ElementViewTypeCoins, 500, "sans-serif-medium", 20);
    button->setTitle("BUY", "sans-serif-medium", 20);
    button->prepareForWidth(0);
    button->setEnabled(false);
    button->setFrame({0, 100, 100, 100});
    // Added after the button was disabled, so the border must take on the paleness that is already
    // there.
    button->addBorder(2, {0, 0, 0, 1});
    // A std::function, because the check has to call itself for the children.
    const std::function<void(const Node*)> check = [&](const Node* node) {
        CHECK(node->opacity() == 85);
        for (const auto& child : node->children()) check(child);
    };
    check(button);
}

TEST_CASE_FIXTURE(ButtonFixture, "a click may destroy its button") {
    const int before = Object::liveCount<FramedButton>();
    std::string said;
    {
        // The pool ends before the press, so that afterwards the scene alone keeps the button and
        // removing it destroys it during its own click.
        const ObjectPool pool;
        FramedButton* button = add<MaskedButtonWithBackground>();
        // The text is too long to be stored inside the string object and is read after the button
        // is gone. The callback with its captures must therefore outlive the button that held it.
        button->clickCallback = [&said, text = std::string("longer than a short string")](Object* sender) {
            static_cast<Node*>(sender)->removeFromParent();
            said = text;
        };
    }
    press(inside);
    lift(inside);
    CHECK(said == "longer than a short string");
    CHECK(Object::liveCount<FramedButton>() == before);
}
