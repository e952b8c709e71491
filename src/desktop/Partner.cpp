/*
 * Answers the Java calls that the game makes to its advertising partner, and draws what the phone
 * would show. registerHandlers puts a handler behind each method, and the call is logged before
 * its handler runs. Ad panels and toasts become named nodes in one overlay. A video is just the
 * placement kept in `video`: openAd sets it, playVideo draws and counts its time while it isn't
 * empty, and endVideo clears it and tells the game's callback how it ended.
 */
#include "desktop/Partner.h"

#include "ads/GameJniCallback.h"
#include "desktop/CallLog.h"
#include "engine/Actions.h"
#include "engine/Clock.h"
#include "engine/ColorLayer.h"
#include "engine/DrawNode.h"
#include "engine/Frame.h"
#include "engine/Http.h"
#include "engine/Java.h"
#include "engine/Label.h"
#include "engine/Renderer.h"
#include "engine/Touch.h"

#include <algorithm>
#include <thread>

using namespace engine;

namespace {

constexpr const char* font = "sans-serif-medium";
constexpr float toastSeconds = 2, toastFade = 0.3f;
constexpr ByteColor panelColor{226, 230, 236}, inkColor{120, 128, 140}, videoColor{24, 28, 36}, barColor{255, 192, 0};
constexpr Color toastColor{0.1f, 0.1f, 0.1f, 0.9f};

// Empty means that no video plays, which is what playVideo tests.
std::string video;  // the placement that covers the game
// Seconds of that video shown so far.
float videoTime = 0;

// As much of Java as the game's callback asks for: reading one text.
struct JavaText : _jstring {
    // In C++ a jstring is a pointer to _jstring, so the address of a JavaText can be passed as one
    // and cast back below.
    std::string characters;
};

// Calls the native function as Java would, on a thread of its own. The join makes this wait for
// the callback to return, so the reference to the result stays valid and the calling thread
// doesn't run beside it.
void answer(const std::string& result) {
    // Entries that aren't set stay null, so a callback that uses more of JNI than these two
    // functions needs them added here.
    static const JNINativeInterface functions = [] {
        JNINativeInterface made{};
        made.GetStringUTFChars = [](JNIEnv*, jstring text, jboolean*) {
            return static_cast<JavaText*>(text)->characters.c_str();
        };
        // Nothing to free: the characters belong to the JavaText, which outlives the callback.
        made.ReleaseStringUTFChars = [](JNIEnv*, jstring, const char*) {};
        return made;
    }();
    std::thread([&result] {
        JNIEnv environment{&functions};
        JavaText text;
        text.characters = result;
        Java_com_tamblor_cpp_GameJniCallback_VideoCallBack(&environment, nullptr, &text);
    }).join();
}

void endVideo() {
    // Emptied before the answer goes out, so that a video which the callback opens at once isn't
    // wiped afterwards.
    const std::string placement = std::exchange(video, {});
    const Partner::VideoEnd end = Partner::settings().videoEnd;
    // The placement "a_zudo" is answered with "a_zudo#0" when unpaid and otherwise with
    // "a_zudo#1". Unanswered closes the video without a word to the game.
    if (end != Partner::VideoEnd::Unanswered) answer(placement + (end == Partner::VideoEnd::Unpaid ? "#0" : "#1"));
}

Label* caption(const std::string& text, float size, ByteColor color) {
    Label* label = Label::create(text, font, size);
    label->setTextColor(color);
    return label;
}

// What the phone lays over the game. It stays until the program ends.
Node& overlay() {
    static Node& node = *[] {
        Node* made = new Node;
        Frame::setOverlay(made);
        return made;
    }();
    return node;
}

// For calls whose signature begins with a String; the list must not be empty.
const std::string& text(const std::vector<Java::Argument>& arguments) {
    return std::get<std::string>(arguments[0]);
}

// A placement without this ending opens nothing and gets no answer through the callback.
Java::Result openAd(const std::vector<Java::Argument>& arguments) {
    if (!text(arguments).ends_with("_zudo")) return {};
    video = text(arguments);
    videoTime = 0;
    // With no length the callback is answered before openAd returns, and playVideo, which divides
    // by the length, finds no video.
    if (Partner::settings().videoSeconds == 0) endVideo();
    return {};
}

// After the name come width, height, left and top as whole numbers. The longer signature has a
// fifth number, which isn't used.
Java::Result openNativeAd(const std::vector<Java::Argument>& arguments) {
    const auto number = [&](int i) { return static_cast<float>(std::get<int>(arguments[i])); };
    const Size size{number(1), number(2)};
    // The name is the key: opening a placement again replaces its panel, and closeAd finds it by
    // the same name.
    overlay().removeChildNamed(text(arguments));
    ColorLayer* panel = ColorLayer::create(panelColor, size);
    // The call measures from the top, nodes from the bottom. On a screen 960 high, a panel 200
    // high at 100 from the top gets its lower edge at 660.
    panel->setPosition(number(3), Frame::screenSize().height - number(4) - size.height);
    // The smaller of the two limits keeps the words inside flat panels too: 300x50 gives min(30,
    // 25) = 25.
    Label* label = caption("Advertisement", std::min(size.width / 10, size.height / 2), inkColor);
    label->setPosition(size.width / 2, size.height / 2);
    panel->addChild(label);
    overlay().addChild(panel, 0, text(arguments));
    return {};
}

Java::Result closeAd(const std::vector<Java::Argument>& arguments) {
    overlay().removeChildNamed(text(arguments));
    return {};
}

Java::Result showToast(const std::vector<Java::Argument>& arguments) {
    const Size screen = Frame::screenSize();
    const float size = screen.width / 28;
    Label* label = caption(text(arguments), size, {255, 255, 255});
    // Room of one letter size on both sides and half of one above and below: a text of 200x24 at
    // size 20 gets a box of 240x44.
    const Size box{label->width() + 2 * size, label->height() + size};
    label->setPosition(box.width / 2, box.height / 2);

    DrawNode* toast = DrawNode::create();
    toast->setContentSize(box);
    // The ends are round, with half the height as radius, so the line starts and stops that far
    // inside the box: from 22 to 218 in a box of 240x44.
    toast->drawSegment({box.height / 2, box.height / 2}, {box.width - box.height / 2, box.height / 2}, box.height / 2,
                       toastColor);
    toast->addChild(label);
    toast->setAnchor(0.5f, 0.5f);
    toast->setPosition(screen.width / 2, screen.height * 0.12f);
    // The label is a child of the toast and has to fade with it.
    toast->setCascadeOpacity(true);
    // A new toast takes the place of one that still shows. It lies at level 1, above the ad panels
    // at 0.
    overlay().removeChildNamed("toast");
    overlay().addChild(toast, 1, "toast");
    toast->run(
        Actions::sequence({Actions::delay(toastSeconds), Actions::fadeOut(toastFade), Actions::removeFromParent()}));
    return {};
}

// Other requests get nothing from here. The clock counts seconds, so 1800000000 becomes the digits
// "1800000000000" as the body.
std::optional<HttpResponse> answerRequest(const HttpRequest& request) {
    if (!request.url.ends_with("/getTime")) return {};
    const std::string time = std::to_string(Clock::now() * 1000);
    return HttpResponse{200, {}, {time.begin(), time.end()}};
}

void drawVideo(float part) {
    const Size screen = Frame::screenSize();
    const ObjectPool pool;
    Node* picture = ColorLayer::create(videoColor);
    Label* label = caption("A video plays here", screen.width / 18, {255, 255, 255});
    label->setPosition(screen.width / 2, screen.height / 2);
    picture->addChild(label);
    // The bar grows from the left with the part played, and has at least a hundredth of the width
    // so that it shows from the start.
    picture->addChild(ColorLayer::create(barColor, {screen.width * std::max(part, 0.01f), screen.height / 100}));
    Renderer& renderer = Renderer::instance();
    // A whole frame of its own, in which the game's scene isn't visited.
    renderer.beginFrame(screen);
    picture->visit(renderer, {}, 1, Node::moved);
    renderer.endFrame();
}

}  // namespace

Partner::Settings& Partner::settings() {
    static Settings settings;
    return settings;
}

bool Partner::setVideoEnd(const std::string& name) {
    const struct {
        const char* name;
        VideoEnd end;
        // Taken from fresh settings and not from those in use, so "paid" after "atonce" brings
        // back the usual length.
        float seconds = Settings().videoSeconds;
    } ends[] = {
        {"paid", VideoEnd::Paid},         {"atonce", VideoEnd::Paid, 0},
        {"unpaid", VideoEnd::Unpaid},     {"unanswered", VideoEnd::Unanswered},
        {"notready", VideoEnd::NotReady},
    };
    for (const auto& row : ends) {
        if (name != row.name) continue;
        settings().videoEnd = row.end;
        settings().videoSeconds = row.seconds;
        return true;
    }
    return false;
}

void Partner::registerHandlers() {
    const Java::Handler nothing = [](const auto&) { return Java::Result(); };
    const Java::Handler no = [](const auto&) { return false; };
    const Java::Handler noText = [](const auto&) { return std::string(); };
    // Overloads have a row each, because a handler is registered by name and signature together. A
    // call that needs no effect still needs its row to get into the log.
    const struct {
        const char *method, *signature;
        Java::Handler handler;
    } methods[] = {
        {"openAd", "(Ljava/lang/String;)V", openAd},
        {"isAdReady", "(Ljava/lang/String;)Z", [](const auto&) { return settings().videoEnd != VideoEnd::NotReady; }},
        {"closeAd", "(Ljava/lang/String;)V", closeAd},
        {"openYsAd", "(Ljava/lang/String;IIII)V", openNativeAd},
        {"openYsAd", "(Ljava/lang/String;IIIII)V", openNativeAd},
        {"isAdBeOpenInLevel", "(Ljava/lang/String;I)Z", [](const auto&) { return settings().adsInLevels; }},
        {"startLevel", "(Ljava/lang/String;)V", nothing},
        {"finishLevel", "(Ljava/lang/String;Ljava/lang/String;)V", nothing},
        {"failLevel", "(Ljava/lang/String;Ljava/lang/String;)V", nothing},
        {"TJCustomEvent", "(Ljava/lang/String;Ljava/lang/String;)V", nothing},
        {"TJCustomEvent", "(Ljava/lang/String;Ljava/util/HashMap;)V", nothing},
        {"TJCustomEvent", "(Ljava/lang/String;Ljava/util/HashMap;I)V", nothing},
        {"getChannel", "()Ljava/lang/String;", noText},
        {"getPrjid", "()Ljava/lang/String;", noText},
        {"isSupportExit", "()Z", no},
        {"openExitGame", "()V", nothing},
        {"isMoreGameBtn", "()Z", no},
        {"openMoreGame", "()V", nothing},
        {"openPrivacyPolicy", "()V", nothing},
        {"openUserAgreement", "()V", nothing},
        {"showToast", "(Ljava/lang/String;)V", showToast},
    };
    for (const auto& row : methods) {
        // The lambda copies the name's pointer and the handler, since the table is gone when this
        // function returns.
        Java::handle("com/dravik/game/AndroidBridge", row.method, row.signature,
                     [method = row.method, handler = row.handler](const std::vector<Java::Argument>& arguments) {
                         // Logged first, so that the call stands before anything its handler sets
                         // off, such as the answer to a video that ends at once.
                         CallLog::write(method, arguments);
                         return handler(arguments);
                     });
    }
    Network::replaceClient(answerRequest);
}

// The result tells the caller whether a video took this turn, and it is still true on the call
// that ends the video.
bool Partner::playVideo(float seconds) {
    if (video.empty()) return false;
    Input::cancelAll();  // touches go to the video
    videoTime += seconds;
    // The last step can go past the end, such as 3.1 of 3 seconds, and the bar must not leave the
    // screen.
    drawVideo(std::min(1.f, videoTime / settings().videoSeconds));
    if (videoTime >= settings().videoSeconds) endVideo();
    return true;
}
