/*
 * Runs TCP clients on one shared asio context, which the clock polls once a frame, so network
 * handlers run only while it is polled. A socket is a thin handle on a line, and pending handlers
 * share ownership of that line. Its path is lookup, connecting, then a read that renews itself
 * beside a queue of writes. Closing clears a flag that the handlers check before they tell the
 * owner anything.
 */
#include "runtime/Socket.h"

#include <netinet/tcp.h>

#include <asio.hpp>

#include "runtime/Clock.h"
#include "runtime/SafetyNet.h"

namespace rt {
namespace {

using asio::ip::tcp;

/// For how many milliseconds what was sent may stay unconfirmed. A line that has died without a word fails
/// then; the system itself would wait a quarter of an hour.
constexpr int patience = 30'000;

/// Serves the sockets on every frame.
struct Frames : Owner {
    asio::io_context io;

    Frames() {
        Clock::gi().eachFrame(*this, [this](double) { poll(); });
    }

    bool poll() {
        // A context that has run out of work counts as stopped, and polling it would do nothing
        // until it is restarted.
        io.restart();
        return io.poll() > 0;
    }

    static Frames& gi() {
        // Never deleted, so that a socket destroyed at the program's end still finds its context.
        static auto& frames = *new Frames;
        return frames;
    }
};

}  // namespace

/// Outlives its socket while the system still holds buffers of it.
class Socket::Line : public Owner, public std::enable_shared_from_this<Line> {
public:
    explicit Line(Events events)
        : events_(std::move(events)), resolver_(Frames::gi().io), socket_(Frames::gi().io) {}

    void connect(const std::string& host, int port, double timeout) {
        // One limit for lookup and connecting together; `connected` ends it.
        after(*this, timeout, [this] { fail(); });
        asio::error_code notNumeric;
        const auto address = asio::ip::make_address(host, notNumeric);
        const auto number = static_cast<asio::ip::port_type>(port);
        // A numeric address needs no lookup and goes on as a list of one.
        if (!notNumeric) return connect(std::array{tcp::endpoint(address, number)});
        resolver_.async_resolve(host, std::to_string(number),
                                [self = shared_from_this()](asio::error_code error, const auto& found) {
                                    // The lookup may end after `close`, when nobody wants its
                                    // result.
                                    if (!self->open_) return;
                                    error ? self->fail() : self->connect(found);
                                });
    }

    void write(std::string_view bytes) {
        // Collects what is written before the connection stands; `connected` sends it.
        waiting_ += bytes;
        flush();
    }

    void close() {
        // Comes first, so that handlers that the steps below cancel find the line closed and stay
        // silent. Errors are ignored because the socket may not be connected or may be closed
        // already, as when the destructor follows an explicit `close`.
        open_ = false;
        endAll();
        resolver_.cancel();
        asio::error_code ignored;
        socket_.shutdown(tcp::socket::shutdown_both, ignored);
        socket_.close(ignored);
    }

private:
    template <class Endpoints>
    void connect(const Endpoints& endpoints) {
        asio::async_connect(socket_, endpoints,
                            [self = shared_from_this()](asio::error_code error, const auto&) {
                                if (self->open_) error ? self->fail() : self->connected();
                            });
    }

    void connected() {
        endAll();
        // Set before the event, so that a write from within it goes out at once. If the event
        // closes the line instead, `flush` and `listen` both return without doing anything.
        connected_ = true;
        asio::error_code ignored;
        // Small writes go out without waiting until earlier ones are confirmed.
        socket_.set_option(tcp::no_delay(true), ignored);
        ::setsockopt(socket_.native_handle(), IPPROTO_TCP, TCP_USER_TIMEOUT, &patience, sizeof patience);
        SafetyNet::run(events_.connected);
        flush();
        listen();
    }

    void listen() {
        if (!open_) return;
        socket_.async_read_some(
            asio::buffer(input_),
            [self = shared_from_this()](asio::error_code error, size_t size) { self->heard(error, size); });
    }

    void heard(asio::error_code error, size_t size) {
        if (!open_) return;
        // An orderly end by the other side is told as closed, every other error as failed.
        if (error == asio::error::eof) {
            close();
            SafetyNet::run(events_.closed);
            return;
        }
        if (error) return fail();
        // The view is good only during the call, as the next read overwrites the buffer.
        SafetyNet::run([&] { events_.data({input_.data(), size}); });
        listen();
    }

    void flush() {
        // Only one write runs at a time, because its buffer must stay untouched until it is done.
        // Of "a", "b" and "c" written in a row on a connected line, "a" goes alone and "bc"
        // follows together.
        if (!open_ || !connected_ || waiting_.empty() || !sending_.empty()) return;
        sending_.swap(waiting_);
        asio::async_write(socket_, asio::buffer(sending_),
                          [self = shared_from_this()](asio::error_code error, size_t) {
                              // Must come before `flush`, which takes a filled buffer for a write
                              // still under way.
                              self->sending_.clear();
                              if (self->open_) error ? self->fail() : self->flush();
                          });
    }

    void fail() {
        // The timer holds only a plain pointer, and the event may destroy the socket; this keeps
        // the line alive until the end of the call.
        const auto self = shared_from_this();
        close();
        SafetyNet::run(events_.failed);
    }

    Events events_;
    tcp::resolver resolver_;
    tcp::socket socket_;
    bool open_ = true, connected_ = false;
    std::array<char, 16384> input_;
    std::string waiting_, sending_;
};

Socket::Socket(Events events) : line_(std::make_shared<Line>(std::move(events))) {}

// Letting go of the line is not enough, since pending handlers still hold it.
Socket::~Socket() { close(); }

void Socket::connect(const std::string& host, int port, double timeout) {
    line_->connect(host, port, timeout);
}

void Socket::write(std::string_view bytes) { line_->write(bytes); }

void Socket::close() { line_->close(); }

bool Socket::poll() { return Frames::gi().poll(); }

}  // namespace rt
