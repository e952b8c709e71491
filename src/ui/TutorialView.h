#pragma once

#include "ui/PopupView.h"

#include <cstdint>
#include <string>

// Levels name their tutorial by its number.
enum TutorialType : std::int32_t {
    TutorialTypeNone,
    TutorialTypeShoot,
    TutorialTypeGrenade,
    TutorialTypeHostage,
    TutorialTypeMission,
    TutorialTypeBackfire,
    TutorialTypeOperation,
};

// Explains a mode with a picture and a text.
class TutorialView : public PopupView {
public:
    static TutorialView* create() { return make<TutorialView>(); }
    static void teach(TutorialType type, Theme* theme, Scene* scene = nullptr);  // over the running one
    bool init() override;
    void setType(TutorialType type);
    float layoutContent(float width) override;  // in the colours of the theme

private:
    Node* createButton(float width, float height);

    TutorialType type = TutorialTypeNone;
    std::string picture, text;
};
