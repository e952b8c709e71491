/*
 * Runs the HTTP client against small servers on this machine, each answering from a fixed list on
 * its own thread. Requests and downloads make progress only while the test calls Network::poll()
 * or steps a frame, and their handlers then note what came back. The number and order of a
 * server's answers must match the connections and redirects of the test, because its thread ends
 * after the last answer.
 */
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Http.h"
#include "tests/TemporaryFolder.h"

#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <sys/socket.h>
#include <unistd.h>
#include <chrono>
#include <functional>
#include <thread>

using namespace engine;

namespace {

// Has no Content-Length, so only the end of the connection could complete it. The server also
// knows it by its text and repeats it.
const std::string endless = "HTTP/1.1 200 OK\r\n\r\n" + std::string(1 << 16, 'x');

// Answers one request after the other with the texts given, and may promise more than it sends. It
// closes the connection after an answer that says so, and falls silent after the last one.
class Server {
public:
    explicit Server(std::vector<std::string> texts) : answers(std::move(texts)) {
        socket = ::socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        bind(socket, reinterpret_cast<sockaddr*>(&address), length);
        // Listening starts before the thread does, so a client can connect as soon as the
        // constructor returns. The port was left at 0 for the system to choose, and is read back
        // below.
        listen(socket, 8);
        getsockname(socket, reinterpret_cast<sockaddr*>(&address), &length);
        port = ntohs(address.sin_port);
        thread = std::thread([this] {
            for (const std::string& answer : answers) {
                // A connection that was not closed serves the next answer too.
                if (client < 0) client = accept(socket, nullptr, nullptr);
                char request[4096];
                const ssize_t length = read(client, request, sizeof request);
                if (length > 0) {
                    heard.append(request, length);
                    // An ordinary answer is sent once, the endless one until the client hangs up.
                    // MSG_NOSIGNAL turns writing to a closed connection into an error, where a
                    // signal would end the process.
                    while (send(client, answer.data(), answer.size(), MSG_NOSIGNAL) > 0 && answer == endless) {
                    }
                }
                if (answer.find("Connection: close") != answer.npos || answer == endless)
                    close(std::exchange(client, -1));
            }
        });
    }
    ~Server() {
        // The thread uses both sockets, so it must have ended before they are closed.
        requests();
        close(client);
        close(socket);
    }
    const std::string& requests() {  // once all are answered
        if (thread.joinable()) thread.join();
        return heard;
    }
    std::string url() const { return "http://127.0.0.1:" + std::to_string(port) + "/x"; }

private:
    std::vector<std::string> answers;
    std::string heard;
    int socket = -1, client = -1, port = 0;
    std::thread thread;
};

// A promise larger than the body makes an answer that is cut off, as the connection closes too
// early.
std::string answer(const std::string& status, const std::string& body, std::size_t promised) {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(promised) + "\r\nConnection: close\r\n\r\n" +
           body;
}

// Gives up after 500 rounds of 5 ms, about 2.5 s, and leaves it to the caller to check whether it
// was done.
void pollUntil(const std::function<bool()>& done) {
    for (int i = 0; i < 500 && !done(); ++i) {
        Network::poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
}

}  // namespace

TEST_CASE("every transfer ends once, and only a complete download leaves a file") {
    const TemporaryFolder folder;
    const std::string ok = answer("200 OK", "hello", 5), missing = answer("404 Not Found", "no", 2),
                      cut = answer("200 OK", "hel", 5), moved = answer("302 Found\r\nLocation: /y", "", 0),
                      away = answer("302 Found\r\nLocation: file:///etc/hostname", "", 0);
    // Each case uses its answers twice, for the request and then for the download. A redirect
    // within the server takes two answers each time, and the last three cases don't reach it at
    // all.
    const Server server({ok, ok, missing, missing, cut, cut, endless, endless, moved, ok, moved, ok, away, away});
    const struct {
        const char* name;
        std::string url;
        // 0 stands for a transfer that failed without a complete answer.
        long status;
        bool file;
    } cases[] = {
        {"complete", server.url(), 200, true},
        {"missing", server.url(), 404, false},
        {"cut half-way", server.url(), 0, false},
        {"endless", server.url(), 0, false},
        {"moved", server.url(), 200, true},
        {"moved to a local file", server.url(), 0, false},
        {"refused", "http://127.0.0.1:1/", 0, false},
        {"no address", "not an address", 0, false},
        {"local file", "file:///etc/hostname", 0, false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        const ObjectPool pool;
        int answers = 0;
        bool done = false;
        HttpRequest* request = HttpRequest::create();
        request->url = c.url;
        request->handler = [&](const HttpRequest&, const HttpResponse& response) {
            ++answers;
            done = true;
            CHECK(response.status == c.status);
            // An endless body has to be broken off before it fills the memory.
            CHECK(response.body.size() < 10'000'000);
            if (c.status != 200) return;
            CHECK(std::string(response.body.begin(), response.body.end()) == "hello");
            // Just the headers of the last answer, without those of a redirect; the 5 characters
            // cut off are "hello".
            CHECK(std::string(response.headers.begin(), response.headers.end()) == ok.substr(0, ok.size() - 5));
        };
        request->send();
        // The handler must not run inside send(), even for an address that fails at once.
        CHECK(answers == 0);
        pollUntil([&] { return done; });

        done = false;
        const std::string path = folder.path + "file";
        Files::remove(path);
        // Held by a pointer of its own, as the handlers below let go of the downloader while it is
        // calling them.
        ForwardRefPtr<Downloader> downloader = Downloader::create();
        downloader->onSuccess = [&](const DownloadTask&) {
            done = c.file;
            downloader.reset();
        };
        downloader->onError = [&](const DownloadTask&, const std::string& error) {
            // Only the expected outcome sets done, so a wrong one shows up as a failed check
            // further down.
            done = !c.file && !error.empty();
            downloader.reset();
        };
        downloader->start(c.url, path, "");
        pollUntil([&] { return done; });
        CHECK(done);
        CHECK(Files::read(path) == (c.file ? "hello" : ""));
        CHECK_FALSE(std::filesystem::exists(path + ".part"));
        // Looked at after the download as well, so that a late second call would be counted.
        CHECK(answers == 1);
    }
}

TEST_CASE("a key in the headers follows a redirect on its own host alone") {
    const std::string ok = answer("200 OK", "", 0);
    Server other({ok});
    // The first redirect stays on this server, the second leads to the other one, which counts as
    // another host by its port.
    Server own({answer("302 Found\r\nLocation: /y", "", 0), answer("302 Found\r\nLocation: " + other.url(), "", 0)});
    const ObjectPool pool;
    bool done = false;
    HttpRequest* request = HttpRequest::create();
    request->url = own.url();
    request->headers = {"x-api-key: secret"};
    request->handler = [&](const HttpRequest&, const HttpResponse& response) { done = response.status == 200; };
    request->send();
    pollUntil([&] { return done; });
    CHECK(done);
    const std::string& first = own.requests();
    // The first and last find differ, so the key came at least twice, with the first request and
    // after the redirect.
    CHECK(first.find("secret") != first.rfind("secret"));
    CHECK(other.requests().find("secret") == std::string::npos);
}

TEST_CASE("a silent server is given up after half a minute, not counting a time without frames") {
    const ObjectPool pool;
    std::string answers;
    const auto ask = [&](const Server& server) {
        HttpRequest* request = HttpRequest::create();
        request->url = server.url();
        request->handler = [&](const HttpRequest&, const HttpResponse& response) {
            answers += std::to_string(response.status) + " ";
        };
        request->send();
    };
    // The first accepts no one, though the system still completes the connection. The second
    // answers once, keeps the connection open and then says nothing more.
    const Server silent({}), silentLater({"HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"});
    ask(silentLater);
    pollUntil([&] { return answers == "200 "; });
    ask(silentLater);  // on the connection that it keeps
    ask(silent);
    // From here time moves only by advance(), so half a minute passes at once.
    Clock::setManual(0);
    const auto play = [](int seconds) {
        for (int i = 0; i < 10 * seconds; ++i) {
            Clock::advance(0.1);
            Network::poll();
        }
    };
    play(28);
    // One jump of 100 s between two polls must not count in full: after 28 s of play both still
    // wait, and 4 more end them with status 0.
    Clock::advance(100);  // a video covers the game
    Network::poll();
    CHECK(answers == "200 ");
    play(4);
    CHECK(answers == "200 0 0 ");
    // The clock is shared, so later tests need it running again.
    Clock::setAutomatic();
}

TEST_CASE("a test's own client answers requests and downloads in the next frame") {
    const TemporaryFolder folder;
    const ObjectPool pool;
    // Answers without any connection, through the same handlers as real transfers.
    Network::replaceClient([](const HttpRequest& request) {
        return HttpResponse{request.url == "good" ? 200 : 404, {}, {'o', 'k'}};
    });
    std::string told;
    for (const char* url : {"good", "bad"}) {
        HttpRequest* request = HttpRequest::create();
        request->url = url;
        request->handler = [&](const HttpRequest&, const HttpResponse& response) {
            told += std::to_string(response.status) + " ";
        };
        request->send();
        Downloader* downloader = Downloader::create();
        downloader->onSuccess = [&](const DownloadTask& task) { told += Files::read(task.path) + " "; };
        downloader->onError = [&](const DownloadTask&, const std::string& error) { told += error + " "; };
        downloader->start(url, folder.path + url, "");
    }
    CHECK(told == "");
    Frame::step();
    // Each request comes before the download started after it, and the 404 reaches the downloader
    // as an error without leaving a file.
    CHECK(told == "200 ok 404 status 404 ");
    CHECK_FALSE(Files::exists(folder.path + "bad"));
    // Takes the test's client away again, as it would answer for later tests too.
    Network::replaceClient({});
}
