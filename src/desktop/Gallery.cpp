#include "desktop/Gallery.h"

// Each stands in a file of its own in desktop/.
engine::Node* artGallery();
engine::Node* drawingGallery();

std::span<const Gallery> galleries() {
    static constexpr Gallery all[] = {
        {"art", artGallery},
        {"drawing", drawingGallery},
    };
    return all;
}
