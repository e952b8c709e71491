/*
 * Passes drawing, visibility and stopping on to its polygon texture, which init creates and which
 * must exist before any of them.
 */
#include "play/Weapon.h"

#include "foundation/OpenGLPolygonTexture.h"

Weapon::Weapon() = default;
Weapon::~Weapon() = default;

bool Weapon::init() {
    texture = OpenGLPolygonTexture::create();
    return true;
}

void Weapon::draw() {
    texture->draw();
}

void Weapon::setVisible(bool visible) {
    texture->setVisible(visible);
}

void Weapon::stopDrawing() {
    texture->stopDrawing();
}
