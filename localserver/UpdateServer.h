// The update service's side of HTTP: files by their path, whole or from a byte on, and a record of all requests.
#pragma once

#include "localserver/Listener.h"

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace localserver {

struct HttpRequest {
    std::string method;
    std::string path;                           // without the query
    std::map<std::string, std::string> fields;  // of the query and of a posted form
    std::map<std::string, std::string> headers; // their names in lower case
};

// What a path answers, and how badly.
struct Page {
    int status = 200;
    std::string body;
    std::optional<size_t> cutAt;              // the connection ends after so many bytes of the body
    size_t bytesEachPoll = std::string::npos; // a slow line
};

class UpdateServer {
  public:
    explicit UpdateServer(int port = 0); // 0: any free one

    int port() const { return listener_.port(); }
    std::string url(const std::string& path = "/") const;
    void poll(); // all that can be done now

    void serve(const std::string& path, Page page);
    void serve(const std::string& path, std::function<Page(const HttpRequest&)> page);
    void serveFolder(std::string folder) { folder_ = std::move(folder); } // for all other paths

    const std::vector<HttpRequest>& received() const { return received_; }
    std::vector<HttpRequest> received(const std::string& path) const;

  private:
    void serve(Connection& connection);
    Page pageFor(const HttpRequest& request) const;

    Listener listener_;
    std::map<std::string, std::function<Page(const HttpRequest&)>> pages_;
    std::string folder_;
    std::vector<HttpRequest> received_;
};

} // namespace localserver
