#define DOCTEST_CONFIG_IMPLEMENT
#include "engine/Object.h"

#include <doctest/doctest.h>

int main(int count, char** arguments) {
    engine::ObjectPool pool;
    doctest::Context context(count, arguments);
    return context.run();
}
