#pragma once

#include <asio.hpp>

namespace practice {

using Tcp = asio::ip::tcp;

/// One connection; bytes come and go between other work.
class Line : public std::enable_shared_from_this<Line> {
public:
    /// Called whenever `input` has grown.
    using Heard = std::function<void(Line&)>;

    Line(Tcp::socket socket, Heard heard) : socket_(std::move(socket)), heard_(std::move(heard)) {}

    /// What has arrived and nobody has taken yet.
    std::string input;

    void listen();
    void send(std::string_view bytes);
    /// Sends no more than so many bytes at a time, one piece for each `sendPiece`; 0 sends freely.
    void cutInto(size_t piece);
    /// True when a piece was waiting.
    bool sendPiece();
    void close();
    void closeWhenSent();
    bool isOpen() const { return socket_.is_open(); }

private:
    void write();

    Tcp::socket socket_;
    Heard heard_;
    std::array<char, 16384> buffer_;
    std::string output_, sending_;
    size_t piece_ = 0;
    bool ending_ = false;
};

/// An address that takes connections.
class Port {
public:
    /// Makes the listener of a new connection.
    using Greet = std::function<Line::Heard()>;

    /// Number 0 takes a free port. Only this machine is served unless `everywhere`.
    Port(asio::io_context& io, unsigned short number, bool everywhere, Greet greet);

    unsigned short number() const { return where_.port(); }
    void open();
    /// Ends the connections as well.
    void close();
    /// The connections that are still open, the oldest first.
    std::vector<std::shared_ptr<Line>> lines();

private:
    void accept();

    Tcp::endpoint where_;
    Tcp::acceptor acceptor_;
    Greet greet_;
    std::vector<std::weak_ptr<Line>> lines_;
};

}  // namespace practice
