#include "engine/Frame.h"
#include "engine/Label.h"
#include "foundation/UCGContext.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"

using namespace Utils;

namespace {

constexpr int columns = 10;
constexpr float figureShare = 0.74f, captionShare = 0.085f;  // of a cell's height
constexpr const char *paper = "cfe3ee", *ink = "20283a";

void drawCharacter(Node* sheet, CharacterTheme* character, Rect cell, bool mirrored, bool portrait) {
    UCGContext* context = UCGContext::createWithParent(sheet);
    const float height = figureShare * cell.height * (portrait ? 1.4f : 1);
    character->updateSizes(height);
    character->loadSprites();
    const float top = sheet->height() - cell.maxY() + 0.08f * cell.height;
    const Point origin{cell.center().x - character->width / 2, top};
    if (portrait) {
        character->drawPortraitInContext(context, {origin, {character->width, character->width}}, mirrored);
    } else {
        character->drawStandingInContext(context, origin, mirrored);
    }

    Label* caption = Label::create(character->type, "sans-serif-medium", captionShare * cell.height);
    caption->setTextColor(byteColor(ColorManager::colorForHex(ink)));
    caption->setScale(std::min(1.f, 0.96f * cell.width / caption->width()));
    caption->setPosition(cell.center().x, cell.y + captionShare * cell.height / 2);
    sheet->addChild(caption);
}

}  // namespace

// Every character standing; each third one mirrored, each tenth as a portrait.
Node* charactersGallery() {
    const Size screen = Frame::screenSize();
    Node* sheet = Node::create();
    sheet->setContentSize(screen);
    UCGContext* background = UCGContext::createWithParent(sheet);
    UCGContextSetFillColorWithColor(background, ColorManager::colorForHex(paper));
    UCGContextFillRect(background, {{}, screen});

    const auto& characters = ThemeManager::sharedInstance().characters;
    const int rows = (static_cast<int>(characters.size()) + columns - 1) / columns;
    const Size cell{screen.width / columns, screen.height / rows};
    for (int i = 0; i < static_cast<int>(characters.size()); ++i) {
        const Point corner{i % columns * cell.width, screen.height - (i / columns + 1) * cell.height};
        drawCharacter(sheet, characters[i].get(), {corner, cell}, i % 3 == 2, i % 10 == 9);
    }
    return sheet;
}
