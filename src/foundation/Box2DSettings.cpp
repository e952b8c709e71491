/*
 * Supplies the version, memory and logging functions that Box2D calls, using the C heap and
 * standard error.
 */
#include <Box2D/Common/b2Settings.h>

#include <cstdarg>
#include <cstdio>
#include <cstdlib>

b2Version b2_version = {2, 3, 2};

void* b2Alloc(int32 size) {
    return std::malloc(size);
}

void b2Free(void* memory) {
    std::free(memory);
}

void b2Log(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    std::vfprintf(stderr, format, arguments);
    va_end(arguments);
}
