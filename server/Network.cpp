/*
 * Moves bytes over asio sockets without blocking: a Port accepts connections, and a Line reads and
 * writes one of them. Each pending read or write holds a shared pointer to its line and so keeps
 * it alive, while the port remembers it only weakly. Outgoing bytes pass from output_ to sending_
 * and then to the socket, one write at a time.
 */
#include "server/Network.h"

namespace practice {

void Line::listen() {
    socket_.async_read_some(asio::buffer(buffer_), [self = shared_from_this()](auto error, size_t size) {
        if (error) return self->close();
        self->input.append(self->buffer_.data(), size);
        self->heard_(*self);
        // The listener may have closed the line; otherwise the next read starts only now, so two
        // reads never share the buffer.
        if (self->isOpen()) self->listen();
    });
}

void Line::send(std::string_view bytes) {
    output_ += bytes;
    // With a piece size set, the bytes wait for sendPiece.
    if (!piece_) write();
}

void Line::cutInto(size_t piece) {
    piece_ = piece;
    if (!piece_) write();
}

bool Line::sendPiece() {
    if (!piece_ || output_.empty()) return false;
    write();
    return true;
}

void Line::write() {
    // A filled sending_ means that a write is under way. Its buffer must not change before the
    // handler runs, so new bytes stay in output_.
    if (!sending_.empty() || output_.empty() || !isOpen()) return;
    // With a piece of 5, 12 waiting bytes leave as 5, 5 and 2.
    sending_ = output_.substr(0, piece_ ? piece_ : output_.size());
    output_.erase(0, sending_.size());
    asio::async_write(socket_, asio::buffer(sending_), [self = shared_from_this()](auto error, size_t) {
        self->sending_.clear();
        // closeWhenSent leaves the closing to this handler when bytes were still on their way.
        if (error || (self->ending_ && self->output_.empty())) return self->close();
        if (!self->piece_) self->write();
    });
}

void Line::close() {
    asio::error_code ignored;
    socket_.shutdown(Tcp::socket::shutdown_both, ignored);
    socket_.close(ignored);
}

void Line::closeWhenSent() {
    ending_ = true;
    if (sending_.empty() && output_.empty()) close();
}

Port::Port(asio::io_context& io, unsigned short number, bool everywhere, Greet greet)
    : where_(everywhere ? asio::ip::address(asio::ip::address_v4::any()) : asio::ip::address_v4::loopback(),
             number),
      acceptor_(io),
      greet_(std::move(greet)) {
    open();
}

void Port::open() {
    if (acceptor_.is_open()) return;
    acceptor_.open(where_.protocol());
    // Shared with the port's own old connections, but a free port must not be given out twice.
    const Tcp::acceptor::reuse_address shared(true);
    if (where_.port()) acceptor_.set_option(shared);
    acceptor_.bind(where_);
    acceptor_.set_option(shared);
    acceptor_.listen();
    // Replaces a 0 by the number that was given out, so that open after close returns to the same
    // port.
    where_ = acceptor_.local_endpoint();
    accept();
}

void Port::close() {
    asio::error_code ignored;
    acceptor_.close(ignored);
    for (const auto& line : lines()) line->close();
}

std::vector<std::shared_ptr<Line>> Port::lines() {
    std::vector<std::shared_ptr<Line>> open;
    for (const auto& known : lines_)
        if (auto line = known.lock(); line && line->isOpen()) open.push_back(std::move(line));
    // Forgets closed lines. The caller's shared pointers keep the others alive while it walks
    // through them.
    lines_.assign(open.begin(), open.end());
    return open;
}

void Port::accept() {
    acceptor_.async_accept([this](auto error, Tcp::socket socket) {
        // Closing the acceptor ends the pending accept with this error. Stopping here leaves it to
        // open to start a new one.
        if (error == asio::error::operation_aborted) return;
        if (!error) {
            socket.set_option(Tcp::no_delay(true), error);
            // greet_ is called for each connection, so a listener can keep state of its own.
            const auto line = std::make_shared<Line>(std::move(socket), greet_());
            lines_.push_back(line);
            line->listen();
        }
        accept();
    });
}

}  // namespace practice
