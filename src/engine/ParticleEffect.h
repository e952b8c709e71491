#pragma once

#include "engine/Sprite.h"

#include <string>
#include <vector>

namespace engine {

// A burst described by a JSON file: picture, count, duration, life, speed, angle, spread,
// gravity, start and end size and colour. Starts at once and removes itself when finished.
class ParticleEffect : public Node {
public:
    static ParticleEffect* create(const std::string& file) { return make<ParticleEffect>(file); }
    using Node::init;
    virtual bool init(const std::string& file);
    void update(float seconds) override;
    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

private:
    struct Particle {
        Point position, velocity;
        float age = 0, life = 0;
    };
    ForwardRefPtr<Texture> picture;
    std::vector<Particle> particles;
    int count = 0, emitted = 0;
    float duration = 0, life = 1, speed = 0, angle = 0, spread = 0, startSize = 8, endSize = 0, age = 0;
    Point gravity;
    Color startColor{1, 1, 1, 1}, endColor{1, 1, 1, 0};
};

}  // namespace engine
