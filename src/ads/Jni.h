#pragma once

// Debian keeps it in a folder of its own.
#if __has_include(<jni.h>)
#include <jni.h>
#else
#include <android/nativehelper/jni.h>
#endif
