#pragma once

#include "engine/Object.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

struct HttpResponse {
    long status = 0;  // never 200 when anything failed
    std::vector<char> headers, body;
};

// Exactly one answer comes for each request, on the engine thread, never inside send().
class HttpRequest : public Object {
public:
    enum class Type { Get, Post };

    static HttpRequest* create() { return make<HttpRequest>(); }
    bool init() { return true; }
    void send();

    std::string url;
    Type type = Type::Get;
    std::vector<char> body;
    std::vector<std::string> headers;  // whole lines
    std::function<void(const HttpRequest&, const HttpResponse&)> handler;
};

class DownloadTask : public Object {
public:
    std::string url, path, identifier;
};

// Writes under a temporary name and renames on success: a file that exists is complete.
// The handlers may drop the downloader.
class Downloader : public Object {
public:
    static Downloader* create() { return make<Downloader>(); }
    bool init() { return true; }

    ForwardRefPtr<DownloadTask> start(const std::string& url, const std::string& path, const std::string& identifier);

    std::function<void(const DownloadTask&)> onSuccess;
    std::function<void(const DownloadTask&, const std::string& error)> onError;
};

namespace Network {

void poll();  // once a frame, by the frame loop

// The host and tests answer requests and downloads themselves, in the next frame. What such a
// client has no answer for is left to the real one, and so is everything when it is empty.
using Client = std::function<std::optional<HttpResponse>(const HttpRequest&)>;
void replaceClient(Client client);

}  // namespace Network
}  // namespace engine
