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
    virtual float layoutWithWidth(float width);  // once; tells the height that the text needs

    void setTitle(const std::string& newTitle) { title = newTitle; }
    void setTitleColor(Color color);
    void setNormalColor(Color normal, Color pressed);  // of the button
    void addTarget(std::function<void(Object* button)> action);
    void createIcon(IconSprite::IconViewType type);

    HorizontalAlign alignment = HorizontalAlign::Left;
    UnownedPtr<MaskedButtonWithBackground> button = nullptr;

protected:
    float iconSide() const;
    Label* addLabel(float width);
    float wrap(const Label* label, float width);  // makes row and button as high as the text needs

    UnownedPtr<Sprite> icon = nullptr;
    float fontSize = 0, padding = 0;

private:
    std::string title, fontName;
    Color titleColor;
};
