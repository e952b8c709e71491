/*
 * Fills a popup with one row per entry of a fixed table and opens the entry's link when its row is
 * tapped. init builds the rows through addItem and keeps them in items; setTheme, layoutContent
 * and buttonAction later walk that same array, so the rows must exist before these run.
 */
#include "ui/ConnectView.h"

#include "engine/Application.h"
#include "foundation/ColorManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "themes/Theme.h"
#include "ui/ConnectItem.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"

namespace {

constexpr struct {
    const char *title, *picture, *link;
} pages[] = {
    {"Twitter", "twitter.png", "https://vorlan.example/twitter"},
    {"Instagram", "instagram.png", "https://vorlan.example/instagram"},
    {"Facebook", "facebook.png", "https://vorlan.example/facebook"},
    {"Youtube", "youtube.png", "https://vorlan.example/youtube"},
    {"Vorlan Studios", "website.png", "https://vorlan.example"},
};

}  // namespace

bool ConnectView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    createTitle(capitals("settings.connect"));
    // The loop runs to items.size() and indexes pages unchecked, so the table and the array have
    // to grow or shrink together.
    for (std::size_t i = 0; i < items.size(); ++i) items[i] = addItem(pages[i].title, pages[i].picture, pages[i].link);
    createQuit();
    return true;
}

ConnectItem* ConnectView::addItem(const std::string& title, const std::string& picture, const std::string& link) {
    ConnectItem* item = ConnectItem::create();
    item->setTitle(ApplicationUtils::toUppercase(title));
    item->createIcon(picture);
    item->link = link;
    item->addTarget([this](Object* button) { buttonAction(button); });
    contentRoot->addChild(item);
    return item;
}

void ConnectView::setTheme(Theme* newTheme) {
    PopupView::setTheme(newTheme);
    for (ConnectItem* item : items) {
        item->setNormalColor(theme->foregroundColor, Utils::ColorManager::colorForColorStruct(theme->backgroundColor));
        item->setTitleColor(theme->menuTextColor);
    }
}

float ConnectView::layoutContent(float width) {
    float y = 0;
    // Rows are stacked upwards, so the last one goes first and items[0] ends up next to the title.
    for (auto item = items.rbegin(); item != items.rend(); ++item) stack(*item, width, y);
    return layoutTitle(width, y);
}

void ConnectView::buttonAction(Object* button) {
    for (const ConnectItem* item : items) {
        // The sender is the button inside a row, not the row, hence the comparison by address; a
        // sender that matches no row opens nothing.
        if (item->button == button) Application::instance()->openUrl(item->link);
    }
}
