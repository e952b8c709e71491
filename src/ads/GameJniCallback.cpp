/*
 * Hands a video's result from Java to PexoraSdk by way of a posted frame task.
 */
#include "ads/GameJniCallback.h"

#include "ads/PexoraSdk.h"
#include "ads/SDKHelperAndroid.h"
#include "engine/Frame.h"

void Java_com_tamblor_cpp_GameJniCallback_VideoCallBack(JNIEnv* environment, jclass, jstring result) {
    // The text is copied before posting, since the environment and the reference are valid only
    // during this call, on its thread.
    Frame::post([text = SDKHelperAndroid::jstring2string(environment, result)] { PexoraSdk::Jni_AdVideoResult(text); });
}
