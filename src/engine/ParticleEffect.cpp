/*
 * Simulates and draws a burst of particles with settings read from JSON. init() takes the settings
 * once and asks for updates; each update() then emits the particles that are due, moves them all
 * and drops the expired ones. draw() derives size and colour from a particle's age and life. The
 * effect takes itself out of the scene once everything is emitted and gone.
 */
#include "engine/ParticleEffect.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Renderer.h"

#include <rapidjson/document.h>
#include <cmath>
#include <numbers>
#include <random>

namespace engine {
namespace {

float number(const rapidjson::Value& json, const char* key, float fallback) {
    const auto found = json.FindMember(key);
    return found != json.MemberEnd() && found->value.IsNumber() ? found->value.GetFloat() : fallback;
}

Color colour(const rapidjson::Value& json, const char* key, Color fallback) {
    const auto found = json.FindMember(key);
    if (found == json.MemberEnd() || !found->value.IsArray() || found->value.Size() != 4) return fallback;
    float parts[4];
    // An entry that isn't a number counts as 0, and the other three still hold.
    for (rapidjson::SizeType i = 0; i < 4; ++i) parts[i] = found->value[i].IsNumber() ? found->value[i].GetFloat() : 0;
    return {parts[0], parts[1], parts[2], parts[3]};
}

// Its own numbers: the game's come in an order that games depend on.
float randomPart() {
    static std::minstd_rand source;
    return std::uniform_real_distribution<float>()(source);
}

}  // namespace

bool ParticleEffect::init(const std::string& file) {
    rapidjson::Document json;
    json.Parse(Files::read(file).c_str());
    if (!json.IsObject()) {
        log("No particles in %s", file.c_str());
        return false;
    }
    const auto named = json.FindMember("picture");
    picture = Texture::load(named != json.MemberEnd() && named->value.IsString() ? named->value.GetString() : "");
    count = static_cast<int>(number(json, "count", 0));
    duration = number(json, "duration", 0);
    // draw() divides by the life, so it must stay above 0.
    life = std::max(0.01f, number(json, "life", 1));
    speed = number(json, "speed", 0);
    angle = number(json, "angle", 90);
    spread = number(json, "spread", 180);
    startSize = number(json, "startSize", startSize);
    // Falls back to the start size just read, so this has to follow it: a file with only startSize
    // 20 keeps its particles at 20.
    endSize = number(json, "endSize", startSize);
    startColor = colour(json, "startColor", startColor);
    endColor = colour(json, "endColor", endColor);
    const auto pull = json.FindMember("gravity");
    if (pull != json.MemberEnd() && pull->value.IsArray() && pull->value.Size() == 2 && pull->value[0].IsNumber() &&
        pull->value[1].IsNumber()) {
        gravity = {pull->value[0].GetFloat(), pull->value[1].GetFloat()};
    }
    startUpdate();
    return Node::init();
}

void ParticleEffect::update(float seconds) {
    age += seconds;
    // With count 100 and duration 2, 25 are due at age 0.5. Without a duration all come in the
    // first update.
    const int due =
        duration > 0 ? std::min(count, static_cast<int>(static_cast<float>(count) * age / duration)) : count;
    for (; emitted < due; ++emitted) {
        // Evenly spread from angle - spread to angle + spread, in degrees: a spread of 180 covers
        // the full circle.
        const float radians = (angle + (randomPart() * 2 - 1) * spread) * std::numbers::pi_v<float> / 180;
        const float pace = speed * (0.5f + 0.5f * randomPart());
        particles.push_back(
            {{}, {pace * std::cos(radians), pace * std::sin(radians)}, 0, life * (0.7f + 0.3f * randomPart())});
    }
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity += gravity * seconds;
        particle.position += particle.velocity * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
    // Comes last, as the parent may hold the last reference to this effect. With a count of 0 the
    // first update gets here.
    if (emitted == count && particles.empty()) removeFromParent();
}

void ParticleEffect::draw(Renderer& renderer, const Transform& transform, std::uint32_t) {
    for (const Particle& particle : particles) {
        // Squaring makes the colour lag behind the size: at half its life a particle has gone a
        // quarter of the way to the end colour.
        const float part = particle.age / particle.life, faded = part * part;
        const float half = std::lerp(startSize, endSize, part) / 2;
        const float alpha = std::lerp(startColor.a, endColor.a, faded) * drawnOpacity();
        const ByteColor color = byteColor({std::lerp(startColor.r, endColor.r, faded) * alpha,
                                           std::lerp(startColor.g, endColor.g, faded) * alpha,
                                           std::lerp(startColor.b, endColor.b, faded) * alpha, alpha});
        Vertex corners[4];
        for (int i = 0; i < 4; ++i) {
            // Bit 0 chooses the right side and bit 1 the upper one, the order from which
            // drawQuad() builds its two triangles.
            const bool right = i & 1, up = i & 2;
            const Point place = transform * (particle.position + Point{right ? half : -half, up ? half : -half});
            corners[i] = {place.x, place.y, right ? 1.f : 0.f, up ? 0.f : 1.f, color};
        }
        renderer.drawQuad(corners, picture);
    }
}

}  // namespace engine
