#include "localserver/UpdateServer.h"

#include "engine/files.h"
#include "engine/log.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>
#include <iterator>
#include <regex>

namespace localserver {

namespace {

constexpr std::string_view END_OF_LINE = "\r\n";
constexpr std::string_view END_OF_HEAD = "\r\n\r\n";

size_t numberIn(std::string_view text) {
    size_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

// The text up to a mark; both are taken away.
std::string_view takeUpTo(std::string_view& text, std::string_view mark) {
    size_t end = text.find(mark);
    std::string_view taken = text.substr(0, end);
    text.remove_prefix(end == std::string_view::npos ? text.size() : end + mark.size());
    return taken;
}

std::string decoded(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        int code = 0;
        if (text[i] == '%' && i + 2 < text.size() &&
            std::from_chars(&text[i + 1], &text[i + 1] + 2, code, 16).ec == std::errc()) {
            plain += static_cast<char>(code);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

void readFields(std::string_view text, std::map<std::string, std::string>& fields) {
    while (!text.empty()) {
        std::string_view value = takeUpTo(text, "&");
        std::string_view name = takeUpTo(value, "=");
        fields[decoded(name)] = decoded(value);
    }
}

HttpRequest requestOf(std::string_view head) {
    HttpRequest request;
    std::string_view line = takeUpTo(head, END_OF_LINE);
    request.method = takeUpTo(line, " ");
    std::string_view query = takeUpTo(line, " ");
    request.path = decoded(takeUpTo(query, "?"));
    readFields(query, request.fields);
    while (!head.empty()) {
        std::string_view value = takeUpTo(head, END_OF_LINE);
        std::string name(takeUpTo(value, ":"));
        std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
        value.remove_prefix(std::min(value.find_first_not_of(' '), value.size()));
        request.headers[name] = value;
    }
    return request;
}

void send(Connection& connection, const HttpRequest& request, Page page) {
    std::string range;
    size_t from = 0;
    if (auto wanted = request.headers.find("range"); wanted != request.headers.end() && page.status == 200) {
        from =
            numberIn(std::string_view(wanted->second).substr(std::min<size_t>(wanted->second.size(), 6))); // "bytes="
        size_t size = page.body.size();
        page.status = from < size ? 206 : 416;
        range = from < size ? fmt::format("Content-Range: bytes {}-{}/{}\r\n", from, size - 1, size)
                            : fmt::format("Content-Range: bytes */{}\r\n", size);
    }
    std::string_view body = std::string_view(page.body).substr(std::min(from, page.body.size()));
    connection.setPace(page.bytesEachPoll);
    connection.send(fmt::format("HTTP/1.1 {} {}\r\nContent-Length: {}\r\n{}Connection: close\r\n\r\n", page.status,
                                page.status < 400 ? "OK" : "Error", body.size(), range));
    if (request.method != "HEAD")
        connection.send(body.substr(0, page.cutAt.value_or(body.size())));
    connection.end();
}

} // namespace

UpdateServer::UpdateServer(int port)
    : listener_(port) {}

std::string UpdateServer::url(const std::string& path) const {
    return fmt::format("http://127.0.0.1:{}{}", port(), path);
}

void UpdateServer::poll() {
    listener_.poll([this](Connection& connection) {
        if (!engine::guarded("update server", [&] { serve(connection); }))
            connection.cut();
    });
}

void UpdateServer::serve(Connection& connection) {
    size_t headSize = connection.received.find(END_OF_HEAD);
    if (headSize == std::string::npos)
        return;
    HttpRequest request = requestOf(std::string_view(connection.received).substr(0, headSize));
    std::string_view body = std::string_view(connection.received).substr(headSize + END_OF_HEAD.size());
    if (body.size() < numberIn(request.headers["content-length"]))
        return;
    readFields(body, request.fields);
    connection.received.clear();
    received_.push_back(request);
    send(connection, request, pageFor(request));
}

Page UpdateServer::pageFor(const HttpRequest& request) const {
    if (auto page = pages_.find(request.path); page != pages_.end())
        return page->second(request);
    bool climbs = request.path.find("..") != std::string::npos;
    // One configuration serves all builds, each of which asks for "config_STORE_SYSTEM.xml".
    static const std::regex BUILD("/config_[^/]*");
    std::string file = folder_ + std::regex_replace(request.path, BUILD, "/config.xml");
    if (auto content = climbs || folder_.empty() ? std::nullopt : engine::files::read(file))
        return {.body = std::move(*content)};
    return {.status = 404, .body = "no such file"};
}

void UpdateServer::serve(const std::string& path, Page page) {
    pages_[path] = [page = std::move(page)](const HttpRequest&) { return page; };
}
void UpdateServer::serve(const std::string& path, std::function<Page(const HttpRequest&)> page) {
    pages_[path] = std::move(page);
}

std::vector<HttpRequest> UpdateServer::received(const std::string& path) const {
    std::vector<HttpRequest> found;
    std::copy_if(received_.begin(), received_.end(), std::back_inserter(found),
                 [&](const HttpRequest& request) { return request.path == path; });
    return found;
}

} // namespace localserver
