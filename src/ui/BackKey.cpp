/*
 * Finds what the back key should act on, trying in turn blocked interactions, an open review
 * question, a loading layer and then the scene's children from the front.
 */
#include "ui/BackKey.h"

#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "ui/FramedButton.h"
#include "ui/LoadingLayerView.h"
#include "ui/StoreReviewManager.h"

namespace {

// The front one.
FramedButton* closingButtonIn(Node& node) {
    // A hidden node rules out its whole subtree.
    if (!node.isVisible()) return nullptr;
    // Later children lie in front, so they are asked first, and before the node itself.
    for (auto child = node.children().rbegin(); child != node.children().rend(); ++child)
        if (FramedButton* button = closingButtonIn(**child)) return button;
    auto* button = dynamic_cast<FramedButton*>(&node);
    return button && button->closes ? button : nullptr;
}

bool coversScreen(const Node& node) {
    const auto* widget = dynamic_cast<const Widget*>(&node);
    return widget && widget->isVisible() && widget->isTouchEnabled() &&
           widget->height() >= DeviceInfo::getInstance().visibleSize.height;
}

}  // namespace

bool goBackIn(Scene& scene) {
    if (InteractionsManager::sharedInstance().isIgnoring() || StoreReviewManager::sharedInstance().closeQuestion())
        return true;
    if (Node* waiting = scene.childNamed(LoadingLayerView::nodeName)) {
        static_cast<LoadingLayerView*>(waiting)->goBack();
        return true;
    }
    for (auto child = scene.children().rbegin(); child != scene.children().rend(); ++child) {
        if (FramedButton* button = closingButtonIn(**child)) {
            button->OnButtonClicked(button);
            return true;
        }
        // Checked after the buttons, since a covering page may hold its own closing button.
        // Without one the key is used up here, so that nothing behind the page gets pressed.
        if (coversScreen(**child)) return true;
    }
    return false;
}
