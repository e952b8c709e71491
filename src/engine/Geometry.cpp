/*
 * Inverts by the determinant: coefficients swapped and divided, the shift taken back through them.
 */
#include "engine/Geometry.h"

namespace engine {

Transform Transform::inverse() const {
    if (determinant() == 0) return {};
    const float f = 1 / determinant();
    return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
}

}  // namespace engine
