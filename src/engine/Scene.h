#pragma once

#include "engine/Node.h"

namespace engine {

class Scene : public Node {
public:
    static Scene* create() { return make<Scene>(); }
    bool init() override;

    // Call the base first.
    virtual void onEnter() {}
    virtual void onEnterTransitionFinished() {}
    virtual void onExitTransitionStarted() {}  // a slide takes it away
    virtual void onExit() {}

    bool isStanding() const;  // on stage, and neither slides nor is about to go
};

enum class Edge { Top, Bottom, Left, Right };

// Slides the incoming scene in from an edge while the running one leaves. Pushed like a
// scene; when it ends, the incoming scene takes its place on the stack. Then the transition's
// own onExit runs, which may pop.
class SlideTransition : public Scene {
public:
    static SlideTransition* create(float seconds, Scene* incoming, Edge from) {
        return make<SlideTransition>(seconds, incoming, from);
    }
    using Scene::init;
    virtual bool init(float seconds, Scene* incoming, Edge from);

    float seconds = 0;
    ForwardRefPtr<Scene> incoming;
    Edge from = Edge::Bottom;
};

// The stack changes at once; the scene on stage changes once a frame, before drawing. From
// the request of a change to its end no touch and no key reaches any scene.
namespace Scenes {

void run(Scene* first);
void push(Scene* scene);
void push(Scene* scene, float seconds, Edge from);  // with a slide
void pop();
void replace(Scene* scene);
Scene* running();       // on top of the stack
Scene* belowRunning();  // the second from the top, or null
const RefList<Scene>& stack();
void clear();  // ends everything, for tests and the end of the program

void change();    // by the frame loop: puts on stage what lies on top
bool changing();  // a change is asked for or a slide runs
void draw(Renderer& renderer);

}  // namespace Scenes
}  // namespace engine
