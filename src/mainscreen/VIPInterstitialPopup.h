#pragma once

#include "ui/PopupView.h"
#include "world/Economy.h"

#include <functional>
#include <string>

class TitleIconSpriteMaskedButtonWithBackground;

// Gives a VIP week for some videos. When it comes by itself, it asks before it closes. Set the
// fields before it opens.
class VIPInterstitialPopup : public PopupView {
public:
    // VIPInterstitialPopup.cpp: from the first video to the week
    static VIPInterstitialPopup* create() { return make<VIPInterstitialPopup>(); }
    bool init() override;
    void openByItself(Scene* hub, Node* coveredNode);  // the hub may not run yet
    void willHide() override;
    void subscribeAction();  // plays a video
    void cancel();           // closes, or asks first
    void cancelConfirmAction();
    void confirmAction() { hide(); }
    static void TOSAction();
    static void privacyAction();

    bool openedAutomatically = false;
    int requiredVideos = Economy::vipVideos;
    std::string counterName = "vip_pay";  // of the videos watched, which are kept

private:
    std::string counterKey() const { return "video_" + counterName; }
    void didWatchVideo();
    void updatePrice();
    void showPage(const Node* page);

    UnownedPtr<Node> mainPage = nullptr, confirmPage = nullptr, successPage = nullptr;  // one of them shows
    UnownedPtr<TitleIconSpriteMaskedButtonWithBackground> videoButton = nullptr;

public:
    // VIPInterstitialPopup_layout.cpp: the pages
    void layoutFullScreen(Size screen) override;

private:
    void createMainPage();
    void createConfirmPage();
    void createSuccessPage();
    void addPowerUpPanel(Node* page, Rect panelFrame);
    void addDailyPanel(Node* page, Rect panelFrame);
    void layoutSubscribe(Node* page, Rect panelFrame);
    void addVideoButton(Node* panel, Size panelSize);

    Node* addPage(Size size);
    void addCross(Node* page, std::function<void()> action);
    void addChoice(Node* page, const char* key, float y, float height, Color color, std::function<void()> action);
    void addPicturePanel(Node* page, Sprite* picture, float y) const;
    Node* addRoundedCornerContainer(Node* page, Rect panelFrame) const;  // tells where its content goes
    Sprite* createPicture(const char* file) const;
    Label* createText(const char* key, float size, float maxWidth) const;

    Size screenSize;
    float panelMargin = 0;
};
