#pragma once

#include "engine/Application.h"
#include "engine/Geometry.h"
#include "foundation/Engine.h"

#include <map>
#include <memory>
#include <string>

// The one application object, destroyed when the process ends.
std::unique_ptr<Application>& applicationHolder();

constexpr const char* operationResultNames[] = {"pass", "fail", "expires"};  // by OperationResultType
extern const std::map<std::string, std::string> analyticsEventTokens;        // event name -> the account's token
constexpr Size designSize{500, 900};
