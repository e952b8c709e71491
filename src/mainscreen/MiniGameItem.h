#pragma once

#include "mainscreen/ModeView.h"

class BackgroundColorView;
class MiniGameDescriptor;

// The way into a mini game, with the player's record.
class MiniGameItem : public ModeView {
public:
    static MiniGameItem* create(MiniGameDescriptor* game) { return make<MiniGameItem>(game); }
    using ModeView::init;
    bool init(MiniGameDescriptor* newGame);
    void createElements() override;
    void updateScore();  // there is none before the first point

private:
    UnownedPtr<MiniGameDescriptor> game = nullptr;
    UnownedPtr<BackgroundColorView> scoreBackground = nullptr;
    UnownedPtr<Label> scoreLabel = nullptr;
};
