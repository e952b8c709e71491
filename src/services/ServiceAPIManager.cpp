/*
 * Sends one HTTP request and passes status, headers and body to the callback, if there is one.
 * Both pointers lead into the response, so copy what must outlive the call.
 */
#include "services/ServiceAPIManager.h"

void ServiceAPIManager::loadService(const std::string& url, HttpRequest::Type type, const std::string& body,
                                    const std::vector<std::string>& headers, Callback callback) {
    HttpRequest* request = HttpRequest::create();
    request->url = url;
    request->type = type;
    request->body.assign(body.begin(), body.end());
    request->headers = headers;
    request->handler = [callback](const HttpRequest&, const HttpResponse& response) {
        if (callback) callback(response.status, &response.headers, &response.body);
    };
    request->send();
}
