#pragma once

#include "engine/Color.h"
#include "engine/Label.h"
#include "foundation/Engine.h"
#include "foundation/IconSprite.h"

#include <functional>
#include <string>

class MaskedButtonWithBackground;

// A row of the settings: a text, and perhaps an icon, on a button as large as the row.
class SettingsItem : public Node {
public:
    static SettingsItem* create() { return make<SettingsItem>(); }
    bool init() override;
    float layoutWithWidth(float width);  // once; tells the height that the text needs

    void setTitle(const std::string& newTitle) { title = newTitle; }
    void setTitleColor(Color color);
    void setNormalColor(Color normal, Color pressed);  // of the button
    void addTarget(std::function<void(Object* button)> action);
    void createIcon(IconSprite::IconViewType type);

    HorizontalAlign alignment = HorizontalAlign::Left;
    UnownedPtr<MaskedButtonWithBackground> button = nullptr;

protected:
    UnownedPtr<Sprite> icon = nullptr;

private:
    std::string title, fontName;
    Color titleColor;
    float fontSize = 0, padding = 0, iconScale = 1;
};
