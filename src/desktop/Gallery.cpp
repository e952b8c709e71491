/*
 * Lists the galleries by name with the function that builds each sheet, so that a caller can pick
 * one and make its node.
 */
#include "desktop/Gallery.h"

// Each stands in a file of its own in galleries/.
engine::Node* artGallery();
engine::Node* barsGallery();
engine::Node* buttonGallery();
engine::Node* charactersGallery();
engine::Node* drawingGallery();
engine::Node* overlaysGallery();
engine::Node* physicsGallery();
engine::Node* themesGallery();

std::span<const Gallery> galleries() {
    // Static, because the returned span only points at the array.
    static constexpr Gallery all[] = {
        {"art", artGallery},         {"bars", barsGallery},
        {"buttons", buttonGallery},  {"characters", charactersGallery},
        {"drawing", drawingGallery}, {"overlays", overlaysGallery},
        {"physics", physicsGallery}, {"themes", themesGallery},
    };
    return all;
}
