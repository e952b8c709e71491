/*
 * Receives the picks from an emoji bar, which cannot delete it through this type.
 */
#pragma once

class EmojiBar;

class EmojiBarDelegate {
public:
    virtual void emojiBarSendEmoji(EmojiBar* bar, int index) = 0;

protected:
    ~EmojiBarDelegate() = default;
};
