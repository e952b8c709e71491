/*
 * Opens a level as a running GameScene and keeps it for the inherited helpers, which need open to
 * come first.
 */
#pragma once

#include "scenes/GameScene.h"
#include "services/SettingsManager.h"
#include "tests/scenes/GameStage.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"

struct LevelStage : GameStage<GameScene> {
    LevelDescriptor* level(int world, int position) const {
        return progress.world->worldAtIndex(world)->levels[position];
    }

    void open(LevelDescriptor* level) {
        // Back to zero at each opening, so that wins in several levels don't add up to an offer
        // over the panel.
        if (!hasOffers) SettingsManager::sharedInstance().offerConditionCounter = 0;
        const engine::ObjectPool pool;
        GameScene::open(level);
        scene = dynamic_cast<GameScene*>(engine::Scenes::running());
        stage.step(20);
    }

    bool hasOffers = false;  // after some wins, over the panel
};
