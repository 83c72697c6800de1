#pragma once

#include <asio.hpp>
#include <thread>

#include "net/codec/Codec.h"
#include "runtime/Socket.h"
#include "transport/PkgHead.h"

inline std::string packet(protocol::ConstView message) {
    const std::string body = protocol::encode(message);
    std::string out;
    PkgHead::of(message.info->packetType, body.size()).Write(out);
    return out + body;
}

/// The other side of the line, on a free port.
class GameLine {
public:
    GameLine() : acceptor_(io_, asio::ip::tcp::endpoint(asio::ip::address_v4::loopback(), 0)) {
        acceptor_.non_blocking(true);
    }

    int port() const { return acceptor_.local_endpoint().port(); }
    void hangUp() { line_.reset(); }
    void reset() {
        line_->set_option(asio::socket_base::linger(true, 0));
        line_->close();
        hangUp();
    }
    void goAway() { acceptor_.close(); }
    void send(std::string_view bytes) { asio::write(*line_, asio::buffer(bytes)); }

    /// Takes what has come; a new connection replaces the last one.
    void poll() {
        asio::error_code error;
        asio::ip::tcp::socket line(io_);
        if (acceptor_.is_open() && !acceptor_.accept(line, error)) {
            accepted++;
            heard.clear();
            line_.emplace(std::move(line));
            line_->non_blocking(true);
        }
        std::array<char, 4096> bytes;
        if (!line_) return;
        const std::size_t size = line_->read_some(asio::buffer(bytes), error);
        heard.append(bytes.data(), size);
    }

    int accepted = 0;
    std::string heard;

private:
    asio::io_context io_;
    asio::ip::tcp::acceptor acceptor_;
    std::optional<asio::ip::tcp::socket> line_;
};

/// Lets both sides of the line handle their bytes until this is so; false when it never is.
template <class Done>
bool settle(GameLine& line, Done done) {
    for (int patience = 5000; !done() && patience > 0; patience--) {
        if (!rt::Socket::poll()) std::this_thread::sleep_for(std::chrono::microseconds(200));
        line.poll();
    }
    return done();
}
