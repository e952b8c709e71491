/*
 * Switches collisions between groups, writing both halves so that the order of two groups never
 * matters.
 */
#include "foundation/Box2DCollisionMatrix.h"

void Box2DCollisionMatrix::setShouldCollide(bool value, short a, short b) {
    rows[a][b] = rows[b][a] = value;
}

void Box2DCollisionMatrix::setShouldCollide(bool value, short group) {
    for (short other = 0; other < size; ++other) setShouldCollide(value, group, other);
}
