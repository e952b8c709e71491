#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

#include <string>
#include <vector>

class BackgroundColorView;

constexpr int emojiCount = 8;
std::string emojiPicture(int index);

// The last emojis that a player sent, the newest at the right.
class EmojiBubble : public Node {
public:
    static EmojiBubble* create() { return make<EmojiBubble>(); }
    bool init() override;
    void addEmoji(int index);  // another number adds nothing
    void clear();

    float emojiSize = 0, emojiSpacing = 0;
    std::size_t maxEmojis = 5;
    std::vector<Sprite*> emojis;

private:
    void layout();
    void stayInside();

    UnownedPtr<BackgroundColorView> background = nullptr;
};
