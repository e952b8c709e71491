/*
 * Runs downloads and service calls against a client that the test supplies, so nothing depends on
 * a network. Answers don't arrive within the call but in Frame::step, so both tests check before
 * the step that nothing has come yet. At the end an empty client replaces the test's own.
 */
#include "engine/Files.h"
#include "engine/Frame.h"
#include "services/ApplicationUtils.h"
#include "services/RemoteResourcesManager.h"
#include "services/ServiceAPIManager.h"
#include "tests/TemporaryFolder.h"

#include <doctest/doctest.h>

TEST_CASE("a download ends as a whole file or as none, and says so once") {
    const TemporaryFolder folder;
    Files::setWritableFolder(folder.path);
    Network::replaceClient([](const HttpRequest& request) {
        return HttpResponse{request.url == "good" ? 200 : 404, {}, {'h', 'i'}};
    });
    RemoteResourcesManager resources;
    // The last three rows have a good url, so only the name makes them fail: it leads out of the
    // folder or names no file.
    const struct {
        const char* name;
        const char* url;
        bool success;
    } cases[] = {
        {"whole.png", "good", true}, {"missing.png", "bad", false}, {"../out.png", "good", false},
        {"..", "good", false},       {"", "good", false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        const ObjectPool pool;
        int answers = 0;
        const auto finish = [&](const std::string& name, bool success, const std::string& path,
                                const std::string& error) {
            ++answers;
            CHECK(name == c.name);
            CHECK(success == c.success);
            // An error text comes with each failure and with no success, and a failure gives no
            // path.
            CHECK(success == error.empty());
            CHECK(path == (success ? folder.path + "remote-resources/" + name : ""));
        };
        resources.downloadResource(c.name, c.url, finish);
        // Asking again for a name that is still loading must not bring a second answer.
        if (resources.isDownloadingResource(c.name)) resources.downloadResource(c.name, c.url, finish);
        // This holds for refused names too: their failure also waits for the step.
        CHECK(answers == 0);
        Frame::step();
        CHECK(answers == 1);
        CHECK_FALSE(resources.isDownloadingResource(c.name));
        // Has to be false for ".." as well, although that path leads to an existing folder.
        CHECK(resources.hasResource(c.name) == c.success);
    }
    CHECK(Files::read(resources.getResourcePath("whole.png")) == "hi");
    resources.deleteResource("whole.png");
    CHECK_FALSE(resources.hasResource("whole.png"));
    Network::replaceClient({});
}

TEST_CASE("a service gets the request as given and its answer comes back") {
    // Sends the request's body back, so what arrives shows both directions at once.
    Network::replaceClient([](const HttpRequest& request) {
        CHECK(request.headers == std::vector<std::string>{"x-api-key: k"});
        HttpResponse response{200};
        response.body = request.body;
        return response;
    });
    // The explicit length keeps the zero byte, at which a plain literal would end; the body has to
    // pass as bytes.
    std::string received;
    ServiceAPIManager::loadService("http://x/", HttpRequest::Type::Post, std::string("a\0b", 3), {"x-api-key: k"},
                                   [&](long status, const auto*, const auto* body) {
                                       CHECK(status == 200);
                                       received = ApplicationUtils::vectorToString(body);
                                   });
    CHECK(received.empty());
    Frame::step();
    CHECK(received == std::string("a\0b", 3));
    Network::replaceClient({});
}
