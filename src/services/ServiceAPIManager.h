#pragma once

#include "engine/Http.h"
#include "foundation/Engine.h"

#include <functional>
#include <string>
#include <vector>

namespace ServiceAPIManager {

// Status, header bytes and body bytes, valid only during the call.
using Callback = std::function<void(long status, const std::vector<char>* headers, const std::vector<char>* body)>;

// Sends one request; the header lines are whole lines.
void loadService(const std::string& url, HttpRequest::Type type, const std::string& body,
                 const std::vector<std::string>& headers, Callback callback);

}  // namespace ServiceAPIManager
