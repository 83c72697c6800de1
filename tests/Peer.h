/*
 * Listens on a loopback port from its construction and serves on a thread of its own until
 * destroyed. serve() takes a connection, adds the request to asked and sends what the Answer
 * returns. The Answer runs on that thread, so a test should read asked, or what the Answer
 * changes, only when no request is under way.
 */
#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

/// A tiny web server: answers one connection after the other with ready texts and keeps what was asked.
class Peer {
public:
    /// The text that answers a request, head and all; "" closes the line.
    using Answer = std::function<std::string(const std::string& request)>;

    explicit Peer(Answer answer) : socket_(::socket(AF_INET, SOCK_STREAM, 0)), answer_(std::move(answer)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        if (::bind(socket_, reinterpret_cast<sockaddr*>(&address), size) || ::listen(socket_, 64))
            std::abort();
        ::getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
        // The port was left at 0 for the system to choose; getsockname() has put the real one into
        // address.
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        thread_ = std::thread([this] { serve(); });
    }
    ~Peer() {
        ::shutdown(socket_, SHUT_RDWR);
        // The shutdown makes the waiting accept() fail, which ends serve(); without it this would
        // wait for ever.
        thread_.join();
        ::close(socket_);
    }

    static std::string ok(std::string_view body) {
        return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" +
               std::string(body);
    }

    std::string url;
    std::vector<std::string> asked;

private:
    void serve() {
        // The loop head closes the line, so continue closes it too.
        for (int line = 0; (line = ::accept(socket_, nullptr, nullptr)) >= 0; ::close(line)) {
            char bytes[4096];
            const ssize_t got = ::recv(line, bytes, sizeof bytes, 0);
            if (got <= 0) continue;
            asked.emplace_back(bytes, size_t(got));
            const std::string answer = answer_(asked.back());
            ::send(line, answer.data(), answer.size(), MSG_NOSIGNAL);
        }
    }
    int socket_;
    Answer answer_;
    std::thread thread_;
};
