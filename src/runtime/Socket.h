#pragma once

#include "runtime/Owner.h"

namespace rt {

/// A TCP client, served between frames.
///
/// Its events come on later frames, never inside a call. After `close`, or when the socket is gone, none
/// come.
class Socket {
public:
    struct Events {
        std::function<void()> connected;
        /// The other side has ended the connection.
        std::function<void()> closed;
        /// The connection could not be made or has broken.
        std::function<void()> failed;
        std::function<void(std::string_view bytes)> data;
    };

    explicit Socket(Events events);
    ~Socket();
    Socket(const Socket&) = delete;
    Socket& operator=(const Socket&) = delete;

    /// `timeout`: seconds until an unfinished attempt has failed.
    void connect(const std::string& host, int port, double timeout);
    void write(std::string_view bytes);
    void close();

    /// Serves all sockets; the clock does so once a frame. True when anything moved.
    static bool poll();

private:
    class Line;
    std::shared_ptr<Line> line_;
};

}  // namespace rt
