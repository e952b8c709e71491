#pragma once

// How the hub looks: the values of SettingsManager::mainScreenLayout.
enum MainScreenLayout {
    MainScreenLayoutCarousel,
    MainScreenLayoutColumn,
    MainScreenLayoutSecretBase,
};
