/*
 * Checks the emoji bar, the bubble that collects emojis and the announcement of a turn, as they
 * behave in a duel. The bar and the announcement report to a fixture that notes their calls in the
 * story, while the bubble is examined directly through its width, contents and place.
 */
#include "engine/Application.h"
#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "minigames/EmojiBar.h"
#include "minigames/EmojiBarDelegate.h"
#include "minigames/EmojiBubble.h"
#include "minigames/MultiplayerAnimatedInfoMessage.h"
#include "minigames/MultiplayerAnimatedInfoMessageDelegate.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "themes/ThemeManager.h"

#include <doctest/doctest.h>

namespace {

// What the button under the bar tells when a tap gets through to it.
constexpr const char* below = "below began, below ended, below clicked";

struct EmojiStage : PopupStage, EmojiBarDelegate {
    EmojiStage() {
        // Added before the bar and so lying under it, to catch what the bar lets through.
        stage.scene->addChild(button({0, 0, 720, 1280}, "below"));
        bar = EmojiBar::create();
        bar->delegate = this;
        for (int i = 0; i < emojiCount; ++i) bar->addEmoji(emojiPicture(i));
        stage.scene->addChild(bar);
        // Nine cells of 50: the emojis in cells 0 to 7 and the round button in cell 8, whose
        // middle is at 425.
        bar->setFrame({0, 50, 450, 50});
    }
    void emojiBarSendEmoji(EmojiBar*, int index) override { note(std::to_string(index)); }
    void tapCell(int cell) {
        const Point place{50 * cell + 25.f, 25};
        tap(stage, place, place);
    }

    EmojiBar* bar = nullptr;
};

struct Announcement : PopupStage, MultiplayerAnimatedInfoMessageDelegate {
    void multiplayerAnimatedInfoMessageDidHide(MultiplayerAnimatedInfoMessage*) override { note("hidden"); }
};

}  // namespace

TEST_CASE_FIXTURE(EmojiStage, "an open emoji bar tells what is tapped, a closed one lets touches through") {
    tapCell(0);
    CHECK(told() == below);
    tapCell(8);  // the round button
    for (const int cell : {0, 3, 7}) tapCell(cell);
    CHECK(told() == "0, 3, 7");
    // From cell 0 to cell 3: neither of them may count as tapped.
    tap(stage, {25, 25}, {175, 25});  // a swipe
    CHECK(told() == "");
    {
        // Holds until the end of this block. Meanwhile a tap reaches neither the emoji nor the
        // button below.
        const InteractionLock lock;
        tapCell(2);
        CHECK(told() == "");
    }
    tapCell(8);  // the cross
    tapCell(3);
    CHECK(told() == below);
}

TEST_CASE("a bubble keeps the last five emojis, and stays on the screen") {
    const ObjectPool pool;
    EmojiBubble* bubble = EmojiBubble::create();
    bubble->emojiSize = 20;
    bubble->emojiSpacing = 4;
    // 8 and -1 are no emojis and are left out, so five remain: 0, 1, 2, 3 and 4.
    for (const int index : {0, 1, 8, -1, 2, 3, 4}) bubble->addEmoji(index);
    const ForwardRefPtr<Sprite> second = bubble->emojis[1];
    // Five emojis of 20 and six spaces of 4. A single one further down takes 20 + 2 * 4 = 28.
    CHECK(bubble->width() == 124);
    bubble->addEmoji(5);
    // The sixth pushes out the oldest, so the former second is now the first.
    CHECK(bubble->emojis.front() == second);
    CHECK(bubble->width() == 124);
    bubble->clear();
    bubble->addEmoji(7);
    CHECK(bubble->width() == 28);

    Node* screen = Node::create();
    screen->setContentSize({200, 100});
    screen->addChild(bubble);
    // Centred, the bubble starts 62 left of its position, at 38 for 100. At 30 that would be -32,
    // so it is held 4 from the edge; at 170 it would end at 232, so it starts at 200 - 4 - 124 =
    // 72.
    for (const auto& [x, left] : {std::pair(30.f, 4.f), {100.f, 38.f}, {170.f, 72.f}}) {
        bubble->setPosition(x, 0);
        for (int i = 0; i < 5; ++i) bubble->addEmoji(i);
        CHECK(bubble->transform().tx == doctest::Approx(left));
    }
}

TEST_CASE_FIXTURE(Announcement, "an announcement shows its text in capitals, tells when it has closed and goes") {
    // Keeps the message alive after it has left the scene, so that its parent can still be asked
    // for.
    const ForwardRefPtr<MultiplayerAnimatedInfoMessage> message = MultiplayerAnimatedInfoMessage::create();
    message->delegate = this;
    message->show("Your turn", ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    CHECK(textsOf(message) == "YOUR TURN");
    stage.step(80);
    CHECK(told() == "");
    stage.step(10);
    CHECK(told() == "hidden");
    CHECK(!message->parent());
}
