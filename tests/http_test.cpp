/*
 * Sends real requests to a small peer on this machine and checks what the callbacks receive. The
 * tests move rt::Clock by hand while they wait, so they decide how fast time-outs run compared
 * with the network. Http reports a status and a body, with status 0 for a request that failed, and
 * ties each request to an owner. HttpRequest, tested last, turns success and failure alike into
 * one text.
 */
#include "runtime/Http.h"

#include <gtest/gtest.h>

#include "Peer.h"
#include "runtime/Clock.h"
#include "util/HttpRequest.h"

using rt::Http;

namespace {

/// Answers one request after the other with these texts.
Peer::Answer inTurn(std::vector<std::string> answers) {
    // The lambda is mutable because it counts its own calls. at() throws if more requests come
    // than there are answers.
    return [answers = std::move(answers), next = size_t(0)](const std::string&) mutable {
        return answers.at(next++);
    };
}

struct Asker : rt::Owner {
    std::vector<Http::Reply> replies;
    std::vector<int> statuses;

    void ask(Http::Request request) {
        request.onEnd = [this](const Http::Reply& reply) { replies.push_back(reply); };
        request.onStatus = [this](int status) { statuses.push_back(status); };
        // Counted before sending, so that a reply given during send() would also end the loop.
        // Each round moves the clock by a millisecond and sleeps as long, which gives up after
        // 5000 rounds.
        const size_t before = replies.size();
        Http::gi().send(*this, std::move(request));
        for (int i = 0; i < 5000 && replies.size() == before; i++) {
            rt::Clock::gi().tick(0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
};

TEST(Http, AsksAndHears) {
    Asker asker;
    std::vector<std::string> asked;
    {
        // The lengths count bytes: the two characters of the first body take three each in UTF-8.
        // The fourth body has 6 bytes against a limit of 5, and the last one breaks off after 3 of
        // 60.
        Peer peer(inTurn({"HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\n刘备",
                          "HTTP/1.1 404 No\r\nContent-Length: 1\r\n\r\nx",
                          "HTTP/1.1 302 Go\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n",
                          "HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\ntoolong",
                          "HTTP/1.1 200 OK\r\nContent-Length: 60\r\n\r\ncut"}));
        asker.ask({.url = peer.url + "a.card?x=1", .variables = {{"name", "刘 备&"}, {"b", ""}}});
        asker.ask({.url = peer.url + "b.card", .variables = {{"p", "1+1"}}, .post = true});
        asker.ask({.url = peer.url + "elsewhere"});
        asker.ask({.url = peer.url + "long", .limit = 5});
        asker.ask({.url = peer.url + "cut"});
        asked = peer.asked;
    }
    asker.ask({.url = "file:///etc/passwd"});
    asker.ask({.url = "http://127.0.0.1:1/nobody"});

    ASSERT_EQ(asker.replies.size(), 7u);
    EXPECT_EQ(asker.replies[0].body, "刘备");
    // The address already has a query, so the variables follow with & instead of a second question
    // mark. An empty value still sends its name, as in b=.
    EXPECT_TRUE(asked[0].starts_with("GET /a.card?x=1&name=%E5%88%98%20%E5%A4%87%26&b= HTTP/1.1\r\n"))
        << asked[0];
    EXPECT_TRUE(asked[1].starts_with("POST /b.card HTTP/1.1\r\n") && asked[1].ends_with("\r\n\r\np=1%2B1"))
        << asked[1];
    EXPECT_EQ(asker.replies[1].status, 404);
    // Only the first two statuses are fixed. Whether the failing requests report one before they
    // fail is left open.
    asker.statuses.resize(2);
    EXPECT_EQ(asker.statuses, (std::vector{200, 404}));
    for (size_t i = 2; i < 7; i++) EXPECT_EQ(asker.replies[i].status, 0) << i;
}

TEST(Http, EndsByTheClockAndWithItsOwner) {
    Peer peer(inTurn({"HTTP/1.1 200 OK\r\n", ""}));
    Asker waiting;
    auto leaving = std::make_unique<Asker>();
    bool heard = false;
    const auto silent = [&](const Http::Reply&) { heard = true; };
    Http::gi().send(*leaving, {.url = peer.url, .timeout = 1, .onEnd = silent});
    Http::gi().send(waiting, {.url = "http://127.0.0.1:1",
                              .timeout = 1,
                              .onEnd = [&](const Http::Reply& reply) { waiting.replies.push_back(reply); }});
    // The owner goes while its request is still under way, so the callback must stay silent even
    // when the time-out passes.
    leaving.reset();
    rt::Clock::gi().advance(1.1);
    EXPECT_EQ(waiting.replies.size(), 1u);
    EXPECT_FALSE(heard);
    EXPECT_TRUE(Http::gi().idle());
}

TEST(Http, RequestsOfTheGameEndInOneText) {
    Peer peer([](const std::string& asked) -> std::string {
        if (asked.starts_with("GET /good")) return Peer::ok("a,b,c");
        if (asked.starts_with("GET /slow")) std::this_thread::sleep_for(std::chrono::milliseconds(200));
        return asked.starts_with("GET /slow") ? "" : "HTTP/1.1 404 No\r\nContent-Length: 4\r\n\r\nbody";
    });
    struct : rt::Owner {
    } owner;
    std::vector<std::string> replies;
    const auto hear = [&](const std::string& reply) { replies.push_back(reply); };
    // The count is the total since the start of the test, not the number of further replies.
    const auto wait = [&](size_t count, double step) {
        for (int i = 0; i < 3000 && replies.size() < count; i++) {
            rt::Clock::gi().tick(step);
            std::this_thread::sleep_for(std::chrono::microseconds(500));
        }
    };
    HttpRequest& request = HttpRequest::getInstance();
    request.requestWeb_Get(owner, peer.url + "good.card", {}, hear);
    wait(1, 0.001);
    request.requestWeb_Post(owner, peer.url + "bad.card", {}, hear);
    wait(2, 0.001);
    request.requestWeb_Get(owner, "http://127.0.0.1:1/", {}, hear);
    wait(3, 0.001);
    const double before = rt::Clock::gi().now();
    // The clock moves by 0.5 for half a millisecond of sleep, so the time limit runs out long
    // before the peer's 200 ms are over. Two sendings of 2 seconds each explain why more than 4
    // must have passed.
    request.requestWeb_Get(owner, peer.url + "slow.card", {}, hear, 2000, true);
    wait(4, 0.5);
    EXPECT_EQ(replies, (std::vector<std::string>{"a,b,c", R"({"code":"102","desc":404})",
                                                 R"({"code":"101","desc":"IOError"})",
                                                 R"({"code":"103","desc":"time out"})"}));
    EXPECT_GT(rt::Clock::gi().now() - before, 4) << "sent twice";
}

}  // namespace
