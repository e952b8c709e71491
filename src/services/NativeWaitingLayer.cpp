/*
 * Forwards show and hide, each with its text, to one Java helper class and keeps no state here.
 */
#include "services/NativeWaitingLayer.h"

#include "engine/Java.h"

namespace {

constexpr const char* helper = "com.tamblor.cpp.NativeWaitingLayer";

}  // namespace

void NativeWaitingLayer::show(const std::string& text) {
    engine::Java::get<void>(helper, "cpp_show", text);
}

void NativeWaitingLayer::hide(const std::string& text) {
    engine::Java::get<void>(helper, "cpp_hide", text);
}
