/*
 * Runs a web server and a game server in one event loop, which moves only while the owner calls
 * poll or wait. Bytes from a game client pass through greet once and then through takePackets to
 * take, which runs a waiting script or else asks the game. Messages of the game go out through
 * send, to the line that was accepted last. Scripts and remembered requests are both kept in
 * queues by packet type, and the authentication line uses the script queue of loginType.
 */
#include "server/PracticeServer.h"

#include <deque>
#include <iostream>

#include "net/codec/Codec.h"
#include "net/codec/Text.h"
#include "runtime/Report.h"
#include "server/Network.h"
#include "server/Web.h"
#include "server/features/Features.h"
#include "transport/PkgHead.h"

namespace practice {
namespace {

constexpr size_t longestGreeting = 1024, mostRemembered = 500;
constexpr int loginType = 0;  // the authentication line has no packet type

std::string packet(ConstView message) {
    const std::string body = encode(message);
    std::string bytes;
    PkgHead::of(message.info->packetType, body.size()).Write(bytes);
    return bytes + body;
}

}  // namespace

struct PracticeServer::State {
    using Script = std::function<void()>;
    enum class Phase { Greeting, Playing };

    explicit State(const Options& options)
        : game(tables, [this](ConstView message) { send(message); }),
          web(game),
          webPort(io, options.webPort, options.everywhere, [this] { return webListener(); }),
          gamePort(io, options.gamePort, options.everywhere, [this] { return gameListener(); }) {
        log = options.log;
        // Port 0 has become a real number by now, since the port was bound in its constructor. Web
        // names this number to clients when they enter.
        web.gamePort = gamePort.number();
        answerEverything(game);
        newPlayer(game);
        web.onPayment = [this](int ingots) { recharge(game, ingots); };
    }

    Line::Heard webListener() {
        return [this](Line& line) {
            bool broken = false;
            // One read can bring several requests, so they are taken until the rest is incomplete
            // or broken.
            while (const auto request = takeRequest(line.input, broken)) {
                const auto reply = web.answer(*request);
                // No reply means that silence was scripted. The head below promises one byte of
                // body that never follows.
                if (!reply) {
                    // A client asks again when an old line closes without a word, but not when one breaks
                    // off.
                    line.send("HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\n");
                    return line.closeWhenSent();
                }
                line.send(httpBytes(*reply));
            }
            if (broken) line.close();
        };
    }

    Line::Heard gameListener() {
        // The phase lives in the closure. gameListener runs once for each connection, so each line
        // starts with its own greeting.
        return [this, phase = Phase::Greeting](Line& line) mutable {
            // Not an either-or: the bytes behind the greeting may already hold packets, and they
            // must not wait for the next read.
            if (phase == Phase::Greeting && greet(line)) phase = Phase::Playing;
            if (phase == Phase::Playing) takePackets(line);
        };
    }

    /// Takes the authentication line; true when it was accepted.
    bool greet(Line& line) {
        constexpr std::string_view gateway = "tgw_l7_forward\r\n", gatewayEnd = "\r\n\r\n";
        // A forwarding head may stand before the greeting and is dropped. Until its end arrives
        // the line waits, but with no more than 1024 bytes gathered.
        if (line.input.starts_with(gateway)) {
            const size_t end = line.input.find(gatewayEnd);
            if (end == line.input.npos && line.input.size() > longestGreeting) line.close();
            if (end == line.input.npos) return false;
            line.input.erase(0, end + gatewayEnd.size());
        }
        if (line.input.size() < 2) return false;
        // Two bytes of length, the high one first: 1 and 44 give 256 + 44 = 300. Without the casts
        // a byte above 127 could turn negative.
        const size_t size = size_t(uint8_t(line.input[0])) << 8 | uint8_t(line.input[1]);
        if (line.input.size() < size + 2) return false;
        const std::string text = line.input.substr(2, size);
        line.input.erase(0, size + 2);

        // Set before anything is sent, so that the answer to the greeting comes in pieces too.
        line.cutInto(piece);
        // A script replaces the check of the text. The player is set first because the script
        // answers through send, which needs him.
        if (auto& waiting = scripts[loginType]; !waiting.empty()) {
            player = line.weak_from_this();
            const Script script = std::move(waiting.front());
            waiting.pop_front();
            script();
            return true;
        }

        // The id is the second field and the secret is all that follows the second comma: in
        // "a,7,b" the commas are at 1 and 3, so the id is "7" and the secret "b". With fewer than
        // two commas the check fails before the text is cut.
        const size_t first = text.find(','), second = text.find(',', first + 1);
        SseAuthState state;
        state.pass = first != text.npos && second != text.npos &&
                     web.knows(text.substr(first + 1, second - first - 1), text.substr(second + 1));
        if (state.pass) {
            player = line.weak_from_this();
            game.uid = text.substr(first + 1, second - first - 1);
        }
        // Goes straight to this line, because a refused one never became the player's. It stays in
        // the greeting phase and may try again.
        line.send(packet(state));
        return state.pass;
    }

    void takePackets(Line& line) {
        while (line.isOpen() && line.input.size() >= PkgHead::size) {
            const PkgHead head = PkgHead::Read(line.input);
            if (!head.valid()) return line.close();
            // A packet that is not whole stays in the input until more arrives.
            if (line.input.size() < PkgHead::size + head.bodySize()) return;
            const std::string body = line.input.substr(PkgHead::size, head.bodySize());
            line.input.erase(0, PkgHead::size + head.bodySize());
            const MessageInfo* info = findMessage(head.type);
            // The body is already erased, so the next packet starts at the right place even after
            // an unknown one.
            if (!info) {
                rt::report("unknown request " + std::to_string(head.type));
                continue;
            }
            Message request(*info);
            // A fault is only reported; the request still goes on to its script or the game and is
            // remembered.
            if (const std::string fault = decode(body, request); !fault.empty()) rt::report(fault);
            take(std::move(request));
        }
    }

    void take(Message request) {
        const int type = request.info().packetType;
        if (log) std::cout << request.info().name << std::endl;
        if (auto& waiting = scripts[type]; !waiting.empty()) {
            // Taken out of the queue before it runs, so the queue is already settled if the script
            // touches it.
            const Script script = std::move(waiting.front());
            waiting.pop_front();
            script();
        } else {
            game.handle(request);
        }
        // Remembered after the handling, since the request is moved away here. Beyond 500 of one
        // type the oldest is forgotten.
        auto& seen = received[type];
        seen.push_back(std::move(request));
        if (seen.size() > mostRemembered) seen.pop_front();
    }

    void send(ConstView message) {
        // Without an open player line the message is dropped, not kept for later.
        if (const auto line = player.lock(); line && line->isOpen()) line->send(packet(message));
    }

    // The order of these members counts: the game is built on the tables, the web part on the
    // game, and the ports on the event loop. They are destroyed in reverse, so the ports are gone
    // before the loop.
    asio::io_context io;
    Tables tables;
    Game game;
    Web web;
    Port webPort, gamePort;
    std::weak_ptr<Line> player;
    size_t piece = 0;
    std::unordered_map<int, std::deque<Script>> scripts;
    std::unordered_map<int, std::deque<Message>> received;
    bool log = false;
};

PracticeServer::PracticeServer(const Options& options) : state_(std::make_unique<State>(options)) {}
// Stands here because the unique pointer can delete State only where that type is complete.
PracticeServer::~PracticeServer() = default;

std::string PracticeServer::address() const {
    return "http://127.0.0.1:" + std::to_string(state_->webPort.number()) + "/";
}

bool PracticeServer::poll() {
    // An io context that ran out of work stays stopped, and without a restart poll would do
    // nothing.
    state_->io.restart();
    bool moved = state_->io.poll() > 0;
    // Each line gets at most one piece per poll, so pieces spread over several calls, and the
    // result stays true while some are waiting.
    for (const auto& line : state_->gamePort.lines()) moved |= line->sendPiece();
    return moved;
}

void PracticeServer::wait(double seconds) {
    state_->io.restart();
    // Waits for one handler only; poll then runs whatever else is ready. 0.25 seconds become
    // 250000 microseconds.
    state_->io.run_one_for(std::chrono::microseconds(int64_t(seconds * 1e6)));
    poll();
}

Game& PracticeServer::game() { return state_->game; }
Web& PracticeServer::web() { return state_->web; }

void PracticeServer::answer(const MessageInfo& request, Message reply) {
    answer(request.packetType, std::move(reply));
}

void PracticeServer::answer(int type, Message reply) {
    // std::function wants a closure that can be copied; the shared pointer makes it so without a
    // copy of the message.
    const auto shared = std::make_shared<Message>(std::move(reply));
    state_->scripts[type].push_back([this, shared] { state_->send(*shared); });
}

// Fills only the result field of the reply that belongs to the request. A request without a reply
// type has nothing to refuse with and is met with silence.
void PracticeServer::refuse(const MessageInfo& request, int code) {
    const MessageInfo* type = state_->game.replyTo(request);
    if (!type) return silence(request);
    Message reply(*type);
    if (const std::string fault = setFields(reply, "result=" + std::to_string(code)); !fault.empty())
        rt::report(fault);
    answer(request, std::move(reply));
}

void PracticeServer::silence(const MessageInfo& request) {
    // An empty script still uses up the request, so the game does not see it and nothing is sent.
    state_->scripts[request.packetType].push_back([] {});
}

void PracticeServer::answerLogin(Message reply) { answer(loginType, std::move(reply)); }

void PracticeServer::silenceLogin() {
    state_->scripts[loginType].push_back([] {});
}

std::vector<std::string> PracticeServer::unanswered() const {
    std::vector<std::string> names = state_->web.unanswered();
    // Queues stay in the map after their last script has run, so the empty ones are passed over.
    for (const auto& [type, waiting] : state_->scripts)
        if (!waiting.empty()) names.emplace_back(type == loginType ? "login" : findMessage(type)->name);
    return names;
}

bool PracticeServer::received(const MessageInfo& request, std::string_view fields) {
    auto& waiting = state_->received[request.packetType];
    const auto match =
        std::ranges::find_if(waiting, [&](const Message& message) { return hasFields(message, fields); });
    const bool found = match != waiting.end();
    // With A, B and C remembered, a match on B drops A and B. Without a match the iterator is the
    // end, and all three go.
    waiting.erase(waiting.begin(), found ? match + 1 : match);
    return found;
}

std::vector<std::string> PracticeServer::waiting(const MessageInfo& request) const {
    std::vector<std::string> texts;
    for (const Message& message : state_->received[request.packetType]) texts.push_back(toText(message));
    return texts;
}

void PracticeServer::cut() {
    if (const auto line = state_->player.lock()) line->close();
}

void PracticeServer::cutEvery(size_t bytes) {
    // Kept for lines that greet later; the loop below changes those already open.
    state_->piece = bytes;
    for (const auto& line : state_->gamePort.lines()) line->cutInto(bytes);
}

void PracticeServer::goDown() {
    state_->webPort.close();
    state_->gamePort.close();
}

// The ports come back under their old numbers, with scripts, secrets and the game as they were.
// Clients have to connect and greet again.
void PracticeServer::comeUp() {
    state_->webPort.open();
    state_->gamePort.open();
}

}  // namespace practice
