#pragma once

#include "foundation/InteractionsManager.h"
#include "overlays/SuccessAlertView.h"
#include "play/GameView.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"

#include <algorithm>

// A new player in a scene with levels, which lies over another one.
template <class LevelScene>
struct GameStage : PopupStage {
    // All villains die by a number of shots.
    void win(int shots) {
        scene->gameView->shotsUsed = shots;
        scene->gameView->allVictimsKilled = true;
        scene->gameView->checkIfLevelIsComplete();
        stage.step(120);
    }

    std::string panel() const { return scene->successAlertView->isVisible() ? textsOf(scene->successAlertView) : ""; }

    // The panel's buttons that the player sees, from the left; video offers don't count.
    std::vector<Widget*> buttons() const {
        std::vector<Widget*> found;
        collect(scene->successAlertView, found);
        std::ranges::sort(found, {}, [](const Widget* button) { return button->position().x; });
        return found;
    }

    void tap(const Node* node) { ::tap(stage, node); }

    bool isLocked() const { return InteractionsManager::sharedInstance().isIgnoring(); }

    Progress progress;
    LevelScene* scene = nullptr;

private:
    static void collect(const Node* node, std::vector<Widget*>& found) {
        for (const auto& child : node->children()) {
            if (!child->isVisible()) continue;
            if (auto* button = dynamic_cast<IconSpriteMaskedButtonWithBackground*>(child.get()))
                found.push_back(button);
            collect(child, found);
        }
    }
};
