/*
 * Counts the popups over the hub, closing its ad as one appears and showing it again after the
 * last.
 */
#include "mainscreen/MainScreenViewBase.h"
#include "shell/MainScreenScene.h"

#include <algorithm>

void MainScreenScene::popupViewWillShow(PopupView*) {
    ++openPopups;
    view->closeAdPush();
}

void MainScreenScene::popupViewWillHide(PopupView* popup) {
    if (popup == dailyRewardPopup) dailyRewardPopup = nullptr;
}

void MainScreenScene::popupViewDidHide(PopupView*) {
    // Stays at 0 if a hide comes unmatched.
    openPopups = std::max(openPopups - 1, 0);
    if (openPopups == 0 && isStanding()) view->showAdPush();  // the calendar may have come over a level
}
