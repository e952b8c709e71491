#pragma once

#include <doctest/doctest.h>

// doctest would tell a failing row's name by its address.
template <>
struct doctest::StringMaker<const char*> {
    static String convert(const char* text) { return text ? text : "null"; }
};
