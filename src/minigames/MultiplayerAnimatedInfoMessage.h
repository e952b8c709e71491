#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

#include <string>

class BackgroundColorView;
class MultiplayerAnimatedInfoMessageDelegate;
class Theme;

// A band that opens across the middle of the running scene, shows a text for a second and closes.
class MultiplayerAnimatedInfoMessage : public Node {
public:
    static MultiplayerAnimatedInfoMessage* create() { return make<MultiplayerAnimatedInfoMessage>(); }
    void show(const std::string& text, Theme* theme);  // once
    void hide();                                       // comes by itself

    UnownedPtr<MultiplayerAnimatedInfoMessageDelegate> delegate = nullptr;

private:
    UnownedPtr<BackgroundColorView> banner = nullptr;
};
