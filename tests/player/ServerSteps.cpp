// Steps that script the practice server, which runs on the story's own loop.

#include "player/ServerSteps.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "net/codec/Text.h"
#include "player/Finder.h"
#include "player/Player.h"
#include "player/Step.h"
#include "server/Web.h"
#include "server/features/Features.h"

// Built at the first call, which may come from a static initializer, and not deleted.
practice::PracticeServer& practiceServer() {
    static auto* server = new practice::PracticeServer;
    return *server;
}

namespace {

using practice::PracticeServer;
using protocol::Message;
using protocol::MessageInfo;

// In seconds of game time: how long a step waits for something the client should send by itself.
constexpr double patience = 3;

PracticeServer& server() { return practiceServer(); }

// Initialized only for its side effects: it ties the server to the Player before a story plays.
// The value itself isn't used.
const bool joined = [] {
    Player& player = Player::gi();
    // The address must be in the options before the game opens, and start() calls this just before
    // that.
    player.beforeStart([](ProgramOptions& options) { options.server = server().address(); });
    // The server has no thread of its own here. It works whenever the Player settles, while the
    // game's clock stands still.
    player.onSettle([] { return server().poll(); });
    player.keep(
        "server", [] { return server().game().save(); },
        [](const std::string& saved) { server().game().load(saved); });
    player.keep(
        "tables", [] { return server().game().tables.save(); },
        [](const std::string& saved) { server().game().tables.load(saved); });
    // Fails the story when an answer was scripted for a request that didn't come, both at the end
    // and before a `restart`, where the script would be lost.
    player.beforeEnd([] {
        std::string names;
        for (const std::string& name : server().unanswered()) names += " " + name;
        if (!names.empty()) throw StepFailed("an answer waits in vain for:" + names);
    });
    return true;
}();

// Several calls here report a fault as text and success as an empty string; this turns the former
// into a failed step.
void check(const std::string& fault) {
    if (!fault.empty()) throw StepFailed(fault);
}

// Guards against misspelled names. Messages with a packet type below 1024 exist too, but don't
// count as requests here.
const MessageInfo& request(std::string_view name) {
    const MessageInfo* info = protocol::findMessage(name);
    if (!info || info->packetType < 1024)
        throw StepFailed("no request is called \"" + std::string(name) + "\"");
    return *info;
}

Message message(std::string_view text) {
    std::string fault;
    std::optional<Message> message = protocol::fromText(text, fault);
    check(fault);
    // Relies on fromText() giving a fault whenever it returns no message, since check() is the
    // only guard before the optional is opened.
    return std::move(*message);
}

void received(const Step& step) {
    const bool unwanted = step.word(0) == "no";
    // The flag serves as an index. In `received no X a=1` the type is word 1 and the fields follow
    // two words; in `received X a=1` they are word 0 and one word.
    const MessageInfo& type = request(step.word(unwanted));
    const std::string_view fields = step.after(unwanted ? 2 : 1);
    // Filled only to try the fields out. A misspelled one fails at once with its own fault, not
    // after the whole wait as a request that didn't come.
    Message readable(type);
    check(setFields(readable, fields));
    if (unwanted) {
        // Looks once and doesn't wait, so it speaks only of what has arrived by now.
        if (server().received(type, fields)) throw StepFailed("it came");
        return;
    }
    std::string others;
    const bool came = Player::gi().waitUntil(
        [&] {
            // Noted before received() looks through them, so that a failure can tell which request
            // of this type came with other fields.
            if (const auto waiting = server().waiting(type); !waiting.empty()) others = waiting.back();
            return server().received(type, fields);
        },
        patience);
    if (!came) throw StepFailed(others.empty() ? "it didn't come" : "this came instead: " + others);
}

void web(const Step& step) {
    const std::string_view text = step.after(1);
    // The word `fail` alone scripts a failed call; any other text, even an empty one, is the
    // reply.
    if (text == "fail")
        server().web().script(step.word(0), std::nullopt);
    else
        server().web().script(step.word(0), std::string(text));
}

void asked(const Step& step) {
    // A reference, so calls that arrive during the wait below are seen as well. An endpoint that
    // hasn't been called yet gets an empty list.
    auto& calls = server().web().asked[std::string(step.word(0))];
    const auto matches = [&] {
        return std::ranges::any_of(calls, [&](const practice::WebRequest& call) {
            // All pairs must fit one and the same call. Without pairs, any call to the endpoint
            // will do.
            return std::all_of(step.words.begin() + 1, step.words.end(), [&](const std::string& word) {
                // For `id=7` the sign is at 2, the name is `id`, and the rest `=7` loses its first
                // character. A word without a sign is a name whose value must be empty.
                const size_t sign = std::min(word.find('='), word.size());
                return call.value(word.substr(0, sign)) ==
                       std::string_view(word).substr(sign).substr(sign < word.size());
            });
        });
    };
    if (!Player::gi().waitUntil(matches, patience)) throw StepFailed("it wasn't asked so");
    // Forgets the calls that didn't match too, so the next `asked` for this endpoint needs a new
    // one.
    calls.clear();
}

/// Presses the login screen's button as soon as it is there.
void call(const Step& step) {
    // The button can already exist under the waiting overlay, so the overlay must be gone too.
    const auto ready = [] {
        const rt::Node* button = finder::find("Login_NEW_Window.enter");
        return button && !finder::find("WaitingWindow");
    };
    if (!Player::gi().waitUntil(ready)) throw StepFailed("no login screen came");
    Player::gi().wait(0.5);
    StepTable::play(Step::read("tap Login_NEW_Window.enter", step.line));
}

void enter(const Step& step) {
    call(step);
    // The last of the requests that follow the player's state.
    const auto ready = [] { return server().received(request("SceLoadCollection"), ""); };
    if (!Player::gi().waitUntil(ready, patience)) throw StepFailed("the client did not get in");
    // Gives the windows that follow a login time to open; those that are there are then closed,
    // and the others are passed over.
    Player::gi().wait(1);
    for (const char* name : {"NoticeInfoWindow", "LoginGiftWindowNew", "LoginGiftWindow"})
        if (rt::Node* window = finder::find(name)) WindowManager::gi().close(*window);
}

/// The lord gains the experience for a level, as he would in fights.
void rise(const Step& step) {
    // Each round gives just what is missing, such as 70 when 30 of 100 are reached. The loop ends
    // because gainExp() raises the level at that point; a level already reached gives nothing. The
    // client hears of it all at once, at the end.
    practice::Game& game = server().game();
    while (game.player.level < step.number(0)) game.gainExp(game.player.maxExp - game.player.exp);
    game.pushChanges();
}

void answer(const Step& step) {
    Message reply = message(step.after(1));
    // `login` is told apart before request() would look it up as a message name.
    if (step.word(0) == "login")
        server().answerLogin(std::move(reply));
    else
        server().answer(request(step.word(0)), std::move(reply));
}

void silent(const Step& step) {
    if (step.word(0) == "login")
        server().silenceLogin();
    else
        server().silence(request(step.word(0)));
}

// The constructor enters each line into the shared table, so a new step needs nothing more than an
// entry here.
const StepTable::Steps steps{
    {"request", "MESSAGE [FIELDS]", "the client asks, as if a screen had done so",
     [](const Step& step) { WebManager::gi().sendRequest(message(step.rest)); }},
    {"call", "", "presses the login screen's button as soon as it is there", call},
    {"enter", "", "goes past the login screen, the day's gifts and the news, and takes nothing", enter},
    {"push", "MESSAGE [FIELDS]", "the server sends this now",
     [](const Step& step) { server().game().push(message(step.rest)); }},
    {"answer", "REQUEST|login MESSAGE [FIELDS]", "the answer to the next such request; several wait in line",
     answer},
    {"refuse", "REQUEST CODE", "the next such request is refused",
     [](const Step& step) { server().refuse(request(step.word(0)), int(step.number(1))); }},
    {"silent", "REQUEST|login", "the next such request is never answered", silent},
    {"received", "[no] REQUEST [FIELDS]",
     "this request has come; takes the oldest such and forgets all before it, so a `received no` behind it "
     "rules out a second",
     received},
    {"state", "FIELDS", "how the player stands at the next login",
     [](const Step& step) { check(server().game().change(step.rest)); }},
    {"newcomer", "", "the player has just registered",
     [](const Step&) { practice::newcomer(server().game()); }},
    {"rise", "LEVEL", "the lord gains experience up to that level now, with all that a level brings", rise},
    {"give", "ID COUNT", "the lord gets so many of a thing now",
     [](const Step& step) {
         server().game().give(int(step.number(0)), int(step.number(1)));
         server().game().pushChanges();
     }},
    {"table", "FILE ROW CELLS", "the web server offers a newer table with these cells",
     [](const Step& step) {
         check(server().game().tables.change(step.word(0), step.word(1), step.after(2)));
     }},
    {"web", "ENDPOINT TEXT|fail", "what the next such web call gets", web},
    {"asked", "ENDPOINT [NAME=VALUE...]", "this web call has come", asked},
    {"cut", "[every BYTES]", "closes the line; or sends all packets in pieces of that size",
     [](const Step& step) {
         // `cut every 7` sets the size of the pieces; with no word, word(0) is empty and the line
         // is closed.
         if (step.word(0) == "every")
             server().cutEvery(size_t(step.number(1)));
         else
             server().cut();
     }},
    {"down", "", "both servers go away", [](const Step&) { server().goDown(); }},
    {"up", "", "both servers come back", [](const Step&) { server().comeUp(); }},
};

}  // namespace
