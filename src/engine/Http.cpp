#include "engine/Http.h"

#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Log.h"

#include <curl/curl.h>
#include <cstdio>
#include <memory>
#include <unordered_map>

namespace engine {
namespace {

constexpr long connectSeconds = 10, answerSeconds = 30, silentSeconds = 30;

// One transfer under way, a request or a download.
struct Transfer {
    ForwardRefPtr<HttpRequest> request;
    HttpResponse response;

    ForwardRefPtr<Downloader> downloader;
    ForwardRefPtr<DownloadTask> task;
    std::FILE* file = nullptr;

    curl_slist* headers = nullptr;
    ~Transfer() {
        curl_slist_free_all(headers);
        if (file) std::fclose(file);
    }
};

CURLM* multi() {
    static CURLM* const handle = [] {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return handle;
}

std::unordered_map<CURL*, std::unique_ptr<Transfer>> transfers;
std::function<HttpResponse(const HttpRequest&)> substitute;

std::size_t append(char* data, std::size_t size, std::size_t count, void* bytes) {
    auto& target = *static_cast<std::vector<char>*>(bytes);
    target.insert(target.end(), data, data + size * count);
    return size * count;
}

CURL* openTransfer(const std::string& url) {
    CURL* easy = curl_easy_init();
    curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, connectSeconds);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    return easy;
}

std::string unfinished(const DownloadTask& task) {
    return task.path + ".part";
}

void finishRequest(Transfer& transfer, CURLcode result, long status) {
    transfer.response.status = result == CURLE_OK ? status : 0;
    if (result != CURLE_OK) log("%s: %s", transfer.request->url.c_str(), curl_easy_strerror(result));
    const auto handler = transfer.request->handler;
    if (handler) handler(*transfer.request, transfer.response);
}

void finishDownload(Transfer& transfer, CURLcode result, long status) {
    std::string error;
    if (result != CURLE_OK)
        error = curl_easy_strerror(result);
    else if (status != 200)
        error = "status " + std::to_string(status);
    const bool written = transfer.file && std::fclose(std::exchange(transfer.file, nullptr)) == 0;
    const std::string part = unfinished(*transfer.task);
    if (error.empty() && (!written || std::rename(part.c_str(), transfer.task->path.c_str()) != 0)) {
        error = "the file can't be written";
    }
    if (!error.empty()) std::remove(part.c_str());

    const auto onSuccess = transfer.downloader->onSuccess;
    const auto onError = transfer.downloader->onError;
    if (error.empty() && onSuccess) onSuccess(*transfer.task);
    if (!error.empty() && onError) onError(*transfer.task, error);
}

}  // namespace

void HttpRequest::send() {
    const ForwardRefPtr<HttpRequest> kept = this;
    if (substitute) {
        Frame::post([kept] {
            const HttpResponse response = substitute ? substitute(*kept) : HttpResponse();
            const auto answered = kept->handler;
            if (answered) answered(*kept, response);
        });
        return;
    }
    auto transfer = std::make_unique<Transfer>();
    transfer->request = kept;
    CURL* easy = openTransfer(url);
    constexpr const char* methods[] = {"GET", "POST", "PUT", "DELETE"};
    curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, methods[static_cast<int>(type)]);
    if (type == Type::Post || !body.empty()) {
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE, static_cast<long>(body.size()));
        curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, body.empty() ? "" : body.data());
    }
    for (const std::string& line : headers) transfer->headers = curl_slist_append(transfer->headers, line.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, transfer->headers);
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, answerSeconds);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, append);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer->response.body);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, append);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, &transfer->response.headers);
    transfers[easy] = std::move(transfer);
    curl_multi_add_handle(multi(), easy);
}

Downloader::~Downloader() = default;

ForwardRefPtr<DownloadTask> Downloader::start(const std::string& url, const std::string& path,
                                              const std::string& identifier) {
    auto transfer = std::make_unique<Transfer>();
    transfer->downloader = this;
    transfer->task = AssignForwardRef(new DownloadTask);
    transfer->task->url = url;
    transfer->task->path = path;
    transfer->task->identifier = identifier;
    transfer->file = std::fopen(unfinished(*transfer->task).c_str(), "wb");
    const ForwardRefPtr<DownloadTask> task = transfer->task;
    if (!transfer->file) {
        const ForwardRefPtr<Downloader> kept = this;
        Frame::post([kept, task] {
            const auto failed = kept->onError;
            if (failed) failed(*task, "the file can't be written");
        });
        return task;
    }
    CURL* easy = openTransfer(url);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(easy, CURLOPT_LOW_SPEED_TIME, silentSeconds);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, transfer->file);
    transfers[easy] = std::move(transfer);
    curl_multi_add_handle(multi(), easy);
    return task;
}

void Network::poll() {
    if (transfers.empty()) return;
    int running = 0;
    curl_multi_perform(multi(), &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi(), &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        CURL* easy = message->easy_handle;
        const CURLcode result = message->data.result;
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        const std::unique_ptr<Transfer> transfer = std::move(transfers.at(easy));
        transfers.erase(easy);
        curl_multi_remove_handle(multi(), easy);
        curl_easy_cleanup(easy);
        if (transfer->request)
            finishRequest(*transfer, result, status);
        else
            finishDownload(*transfer, result, status);
    }
}

void Network::replaceClient(std::function<HttpResponse(const HttpRequest&)> answer) {
    substitute = std::move(answer);
}

}  // namespace engine
