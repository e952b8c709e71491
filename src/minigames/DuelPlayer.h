#pragma once

#include "minigames/DuelSteps.h"
#include "minigames/DuelTurnDescriptor.h"

class BackgroundColorView;
class EmojiBubble;
class Killer;
class OpenGLPolygonTexture;
class Victim;

// One of the two shooters of a duel.
struct DuelPlayer {
    DuelPlayer();
    ~DuelPlayer();
    bool isAlive() const;

    std::string name;
    DuelTurnDescriptor turn;
    std::unique_ptr<DuelSteps> steps;  // of the turn that is simulated or shown

    ForwardRefPtr<Killer> shooter;  // null where the level has none
    ForwardRefPtr<Victim> body;     // what the other one hits; seen once it is dead
    ForwardRefPtr<Sprite> trailPicture;

    // Above the head
    ForwardRefPtr<OpenGLPolygonTexture> indicator;
    BackgroundColorView* nameBubble = nullptr;
    EmojiBubble* emojiBubble = nullptr;
};
