/*
 * Swaps the off picture for the on picture at the first flip; later flips do nothing.
 */
#include "play/Switch.h"

#include "foundation/OpenGLPolygonTexture.h"

Switch::Switch() = default;
Switch::~Switch() = default;

void Switch::flipSwitch() {
    if (isFlipped) return;
    isFlipped = true;
    offTexture->stopDrawing();
}

void Switch::draw() {
    (isFlipped ? onTexture : offTexture)->draw();
}
