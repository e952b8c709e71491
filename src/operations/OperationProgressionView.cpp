/*
 * Writes how far the player has come in an operation as a single line of icons and numbers. layout
 * chooses the items by best and by the operation's type and sets them side by side in a row. Only
 * then is the width known, so the view's size, the row's centring and the panel come last. Each
 * call adds new nodes and removes none, so a view is laid out once.
 */
#include "operations/OperationProgressionView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/IconSprite.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "world/OperationDescriptor.h"

namespace {

constexpr Color black{0, 0, 0, 1}, backgroundColor{1, 1, 1, 0.6f};

// Parts of the line's height, where it has a background
constexpr float textPart = 0.5f, insetPart = 0.2f, cornerPart = 0.2f;

constexpr float gapPart = 0.4f;  // of the text's size

Node* text(const std::string& text, const std::string& font, float size) {
    Label* label = ApplicationUtils::createLabel(text, font, size);
    label->setTextColor(byteColor(black));
    return label;
}

Node* counter(ElementViewType type, int count, float size) {
    ElementCountView* view = ElementCountView::create();
    view->setType(type);
    view->setCountSimple(count);
    view->setTextColor(black);
    view->setFont(ElementCountView::digitFont, size);
    view->update();
    view->setFrame();
    return view;
}

Node* crown(float size) {
    Sprite* sprite = IconSprite::iconWithType(IconSprite::IconViewTypeCrown);
    IconSprite::updateSpriteColor(black, sprite);
    sprite->setContentSize({size, size});
    return sprite;
}

}  // namespace

void OperationProgressionView::layout(OperationDescriptor* operation, float height, bool best, bool background,
                                      float width) {
    // A height of 40 with a background gives text of 20, an inset of 8 and gaps of 8. Without one
    // the text takes all 40 and the gaps are 16.
    const float size = background ? textPart * height : height, inset = background ? insetPart * height : 0;
    Node* row = Node::create();
    float x = inset;
    const auto add = [&](Node* item) {
        // x still equals inset at the first item, so a gap comes only between items.
        if (x > inset) x += gapPart * size;
        item->setAnchor(0, 0.5f);
        item->setPosition(x, height / 2);
        row->addChild(item);
        x += item->width();
    };
    const OperationType type = operation->type();
    const std::string& blackFont = SettingsManager::sharedInstance().blackFontName;
    // The crown marks the best result. For a type other than these two it stands alone.
    if (best) {
        add(crown(size));
        if (type == OperationTypeLevels) add(counter(ElementViewTypeGoldStar, operation->bestStars, size));
        if (type == OperationTypeMiniGame) add(text(std::to_string(operation->bestScore), blackFont, size));
    } else if (type == OperationTypeLevels) {
        // Restarts are counted only where they are limited. Otherwise the line begins with the
        // progress.
        if (operation->hasLimitedRestarts()) add(counter(ElementViewTypeRefresh, operation->restartsLeft(), size));
        add(text(format("%i/%i", operation->progression, operation->endCount()), ElementCountView::digitFont, size));
        add(counter(ElementViewTypeGoldStar, operation->stars, size));
    } else if (type == OperationTypeMiniGame) {
        add(text(format("%i/%i", operation->restarts, operation->restartLimitFail()), ElementCountView::digitFont,
                 size));
    }

    // The second inset balances the first: with a height of 40 and a background, items of 30 and
    // 20 make 8 + 30 + 8 + 20 + 8 = 74.
    row->setContentSize({x + inset, height});
    // A width of 0 or less means as wide as the row.
    setContentSize({width > 0 ? width : row->width(), height});
    row->setAnchor(0.5f, 0.5f);
    // The parameter hides the method of the same name, so this-> is needed to get the width just
    // set.
    row->setPosition(this->width() / 2, height / 2);
    if (background) {
        auto* panel = BackgroundColorView::create();
        panel->color = backgroundColor;
        panel->cornerRadius = cornerPart * height;
        panel->setFrame({0, height, this->width(), height});
        // Added before the row, to lie behind it.
        addChild(panel);
    }
    addChild(row);
}
