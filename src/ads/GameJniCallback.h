#pragma once

#include "ads/Jni.h"

// What the phone calls. It uses threads of its own.
extern "C" {

// A rewarded video has ended: "placement#code".
JNIEXPORT void JNICALL Java_com_tamblor_cpp_GameJniCallback_VideoCallBack(JNIEnv* environment, jclass caller,
                                                                          jstring result);
}
