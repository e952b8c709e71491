/*
 * Runs requests and downloads side by side on one curl multi handle, without blocking. send() and
 * start() file a Transfer in a shared table under its curl handle; Network::poll() then moves the
 * bytes, passes what is done to finish(), and gives up what stands still or grows too long.
 * finish() takes the Transfer out of the table before a handler runs, so handlers may start new
 * transfers. A substitute client is asked first, and its answers go through Frame::post() instead
 * of curl. The table has no lock, so all this belongs on one thread.
 */
#include "engine/Http.h"

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Log.h"

#include <curl/curl.h>
#include <algorithm>
#include <cstdio>
#include <memory>
#include <string_view>
#include <unordered_map>

namespace engine {
namespace {

constexpr long mostRedirects = 10;

// How long a transfer may stand still, until it is connected and then. Only time with frames
// counts: while a video covers the game, nobody could take the answer.
constexpr double connectSeconds = 10, silentSeconds = 30, longestFrame = 0.5;
// Curl takes 0 as its own default limit, not as none, hence a large number. faultOf() does the
// real timing.
constexpr long never = 1'000'000;  // in seconds, for the library's own limit

// What is longer never ends.
constexpr curl_off_t longestAnswer = 1 << 20, longestDownload = 64 << 20;  // bytes

// One transfer under way, a request or a download.
struct Transfer {
    // Either this is set, or the downloader, task and file below are; finish() tells the two kinds
    // apart by it. The references keep the objects alive until the answer.
    ForwardRefPtr<HttpRequest> request;
    HttpResponse response;

    ForwardRefPtr<Downloader> downloader;
    ForwardRefPtr<DownloadTask> task;
    std::FILE* file = nullptr;

    curl_off_t moved = 0;  // bytes
    double silentFor = 0;  // seconds

    // Curl uses the list without copying it, so it must outlive the curl handle.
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
Network::Client substitute;

// Curl ends the transfer with an error when the returned count differs from what it handed over.
std::size_t append(char* data, std::size_t size, std::size_t count, void* bytes) {
    auto& target = *static_cast<std::vector<char>*>(bytes);
    target.insert(target.end(), data, data + size * count);
    return size * count;
}

// Each answer begins anew, so that the last one's headers are left after a redirect.
std::size_t appendHeader(char* data, std::size_t size, std::size_t count, void* bytes) {
    // Curl hands over one whole header line per call, and each answer opens with its status line.
    if (std::string_view(data, size * count).starts_with("HTTP/")) static_cast<std::vector<char>*>(bytes)->clear();
    return append(data, size, count, bytes);
}

// Scheme, name and port of an address.
std::string_view hostOf(std::string_view url) {
    constexpr std::size_t scheme = 8;  // "https://"
    return url.substr(0, url.find_first_of("/?#", scheme));
}

// Comes before each step of a redirected request: a key in its headers is for its own host alone.
int keepHeadersFromOtherHosts(void* easy, char*, char*, int, int) {
    const char* url = "";
    curl_easy_getinfo(easy, CURLINFO_EFFECTIVE_URL, &url);
    // Scheme and port are compared too, so a step from https to http also drops the headers. They
    // aren't set again for later steps.
    if (hostOf(url) != hostOf(transfers.at(easy)->request->url)) curl_easy_setopt(easy, CURLOPT_HTTPHEADER, nullptr);
    return CURL_PREREQFUNC_OK;
}

CURL* openTransfer(const std::string& url) {
    CURL* easy = curl_easy_init();
    curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, mostRedirects);
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, never);
    return easy;
}

std::string unfinished(const DownloadTask& task) {
    return task.path + ".part";
}

void finishRequest(Transfer& transfer, CURLcode result, long status) {
    // A connection that breaks after a status line of 200 has a result other than CURLE_OK, and so
    // reports 0.
    transfer.response.status = result == CURLE_OK ? status : 0;
    if (result != CURLE_OK) log("%s: %s", transfer.request->url.c_str(), curl_easy_strerror(result));
    // Called through a copy, since a handler may replace or clear the member it was called from.
    const auto handler = transfer.request->handler;
    if (handler) handler(*transfer.request, transfer.response);
}

// An empty error is success.
void tell(const Downloader& downloader, const DownloadTask& task, const std::string& error) {
    const auto onSuccess = downloader.onSuccess;
    const auto onError = downloader.onError;
    if (error.empty() && onSuccess) onSuccess(task);
    if (!error.empty() && onError) onError(task, error);
}

constexpr const char* notWritten = "the file can't be written";

std::string statusError(long status) {
    // Other codes in the 200s, such as 204, are errors here as well.
    return status == 200 ? "" : "status " + std::to_string(status);
}

void finishDownload(Transfer& transfer, CURLcode result, long status) {
    std::string error = result == CURLE_OK ? statusError(status) : curl_easy_strerror(result);
    // Closing writes out the last buffered bytes, so its result counts, and it must come before
    // the file is renamed.
    const bool written = transfer.file && std::fclose(std::exchange(transfer.file, nullptr)) == 0;
    const std::string part = unfinished(*transfer.task);
    if (error.empty() && (!written || std::rename(part.c_str(), transfer.task->path.c_str()) != 0)) {
        error = notWritten;
    }
    if (!error.empty()) std::remove(part.c_str());
    tell(*transfer.downloader, *transfer.task, error);
}

void finish(CURL* easy, CURLcode result) {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    // The status is read before the curl handle goes, and the Transfer is held to the end of this
    // function: its header list and buffers outlast the handle.
    const std::unique_ptr<Transfer> transfer = std::move(transfers.at(easy));
    transfers.erase(easy);
    curl_multi_remove_handle(multi(), easy);
    curl_easy_cleanup(easy);
    transfer->request ? finishRequest(*transfer, result, status) : finishDownload(*transfer, result, status);
}

// Why to give it up, if there is a reason. The request goes out once there is a connection, new or kept.
CURLcode faultOf(CURL* easy, Transfer& transfer, double passed) {
    curl_off_t sent = 0, received = 0;
    long request = 0, headers = 0;
    curl_easy_getinfo(easy, CURLINFO_SIZE_UPLOAD_T, &sent);
    curl_easy_getinfo(easy, CURLINFO_SIZE_DOWNLOAD_T, &received);
    curl_easy_getinfo(easy, CURLINFO_REQUEST_SIZE, &request);
    curl_easy_getinfo(easy, CURLINFO_HEADER_SIZE, &headers);
    received += headers;
    // Any change in the count of bytes, headers included, sets the silence back to 0.
    const bool moves = std::exchange(transfer.moved, sent + received) != sent + received;
    transfer.silentFor = moves ? 0 : transfer.silentFor + passed;
    if (received > (transfer.request ? longestAnswer : longestDownload)) return CURLE_FILESIZE_EXCEEDED;
    // The request size is 0 until something was sent. A transfer still connecting is given up
    // after 10 silent seconds, one that has sent its request after 30.
    return transfer.silentFor > (request ? silentSeconds : connectSeconds) ? CURLE_OPERATION_TIMEDOUT : CURLE_OK;
}

std::optional<HttpResponse> answerOfSubstitute(const HttpRequest& request) {
    return substitute ? substitute(request) : std::nullopt;
}

// The error text of a download that the substitute has answered.
std::string store(const HttpResponse& response, const DownloadTask& task) {
    const std::string error = statusError(response.status);
    if (!error.empty()) return error;
    return Files::write(task.path, {response.body.data(), response.body.size()}) ? "" : notWritten;
}

}  // namespace

void HttpRequest::send() {
    const ForwardRefPtr<HttpRequest> kept = this;
    if (const auto response = answerOfSubstitute(*this)) {
        Frame::post([kept, response] {
            // Read at delivery, so a handler set between send() and the next frame still gets the
            // answer.
            const auto answered = kept->handler;
            if (answered) answered(*kept, *response);
        });
        return;
    }
    auto transfer = std::make_unique<Transfer>();
    transfer->request = kept;
    CURL* easy = openTransfer(url);
    if (type == Type::Post || !body.empty()) {
        // Setting a body turns the curl request into a POST; this puts the word GET back.
        if (type == Type::Get) curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, "GET");
        // The size must be set before the copy is made, or curl would measure the body as text and
        // stop at a zero byte. An empty vector may give a null pointer, which is no body to copy,
        // hence the "".
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE, static_cast<long>(body.size()));
        curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, body.empty() ? "" : body.data());
    }
    for (const std::string& line : headers) transfer->headers = curl_slist_append(transfer->headers, line.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, transfer->headers);
    curl_easy_setopt(easy, CURLOPT_PREREQFUNCTION, keepHeadersFromOtherHosts);
    curl_easy_setopt(easy, CURLOPT_PREREQDATA, easy);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, append);
    // These addresses stay good when the pointer moves into the table, as the Transfer itself
    // stays where it is.
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &transfer->response.body);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, appendHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, &transfer->response.headers);
    // Filed before curl gets the handle, because keepHeadersFromOtherHosts() and finish() look it
    // up there.
    transfers[easy] = std::move(transfer);
    curl_multi_add_handle(multi(), easy);
}

ForwardRefPtr<DownloadTask> Downloader::start(const std::string& url, const std::string& path,
                                              const std::string& identifier) {
    const ForwardRefPtr<Downloader> kept = this;
    const ForwardRefPtr<DownloadTask> task = AssignForwardRef(new DownloadTask);
    task->url = url;
    task->path = path;
    task->identifier = identifier;
    // Never sent; it only shows the substitute the address, as a Get without headers.
    HttpRequest request;
    request.url = url;
    if (const auto response = answerOfSubstitute(request)) {
        // The file is written in the next frame too, just before the handlers hear of it.
        Frame::post([kept, task, response] { tell(*kept, *task, store(*response, *task)); });
        return task;
    }
    // Opened before the transfer starts, so a path that can't be written is reported without using
    // the network.
    std::FILE* file = std::fopen(unfinished(*task).c_str(), "wb");
    if (!file) {
        Frame::post([kept, task] { tell(*kept, *task, notWritten); });
        return task;
    }
    auto transfer = std::make_unique<Transfer>();
    transfer->downloader = kept;
    transfer->task = task;
    transfer->file = file;
    CURL* easy = openTransfer(url);
    // With no write function set, curl writes to this file by itself.
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, file);
    transfers[easy] = std::move(transfer);
    curl_multi_add_handle(multi(), easy);
    return task;
}

void Network::poll() {
    static double last = 0;
    // The time is taken even when nothing is under way, so a new transfer isn't charged for the
    // idle time before it. After a pause of 40 seconds only 0.5 count, and a waiting transfer goes
    // on.
    const double now = Clock::monotonic(), passed = std::clamp(now - std::exchange(last, now), 0., longestFrame);
    if (transfers.empty()) return;
    int running = 0;
    curl_multi_perform(multi(), &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi(), &left)) {
        // The message is gone once finish() removes its handle, so both values are passed as
        // copies.
        if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
    }
    // Collected first, because finish() erases from the table and its handlers may add to it,
    // which would upset the loop over it.
    std::vector<std::pair<CURL*, CURLcode>> givenUp;
    for (const auto& [easy, transfer] : transfers) {
        const CURLcode fault = faultOf(easy, *transfer, passed);
        if (fault != CURLE_OK) givenUp.emplace_back(easy, fault);
    }
    for (const auto& [easy, fault] : givenUp) finish(easy, fault);
}

void Network::replaceClient(Client client) {
    substitute = std::move(client);
}

}  // namespace engine
