#pragma once

#include <random>

#include "net/codec/Message.h"
#include "net/core.h"
#include "net/payment.h"
#include "net/tutorial.h"
#include "runtime/Device.h"
#include "server/Tables.h"

namespace practice {

using namespace protocol;

/// The player's state: what a login hands out, and what travels by messages of its own.
struct Player : SseUserData {
    std::map<int, int> chips;   // skill chips, by id
    std::map<int, int> pieces;  // horse pieces, by place on the board
    std::string leagueName;
    int sweepAgain = 0;  // when the next campaign sweep is allowed
    /// Has a past in every feature: prizes claimed, bosses beaten, friends and letters. A newcomer has none.
    bool veteran = false;
    int loginDays = 1;
    /// The user id by which his client keeps his letters: the moment at which his game began.
    std::string id = std::to_string(rt::Device::gi().time());
};

/// All that the player has done or used up today. Midnight puts a new one in its place.
struct Today {
    int wins = 0, perfectWins = 0;  // in the campaign
    int gateRuns = 0, bestGates = 0, bestStars = 0, paidStars = 0;
    int meals = 0;  // one bit for each
    bool visited = false;
    std::array<int, 3> treasures{};  // by grade
    int bonds = 0, bowlUses = 0, escorts = 0, raids = 0, freeTravels = 0, experiencePills = 0;
    int warAttacks = 0, taxes = 0, silverDonations = 0, ingotDonations = 0;
    bool giftsOffered = false;
    std::vector<loginGift> gifts;
    int ladderLevel = 0;         // from which a fight of the boss ladder is left
    std::map<int, int> granted;  // requests that were not refused, by packet type
};

/// A feature's state. It is made at its first use, when it is settled who plays.
template <class State>
class Kept {
public:
    explicit Kept(std::function<State()> make) : make_(std::move(make)) {}

    State& operator*() const { return *state_ ? **state_ : state_->emplace(make_()); }
    State* operator->() const { return &**this; }

private:
    std::function<State()> make_;
    std::shared_ptr<std::optional<State>> state_ = std::make_shared<std::optional<State>>();
};

/// The player's game as the server holds it, and its answers to all that a client can ask.
class Game {
public:
    /// Something of the player that things are paid with.
    using Purse = Opt<std::int32_t> Player::*;
    using Send = std::function<void(ConstView)>;

    Game(Tables& tables, Send send);

    Tables& tables;
    /// The id under which the player's client came in.
    std::string uid = "0";
    Player player;
    /// What the client knows of the player. Before every reply the differences are pushed; where the client
    /// counts by itself, the answer changes both.
    Player known;
    Today today;
    /// The player's place among all lords in the rank fight.
    Kept<int> rank;

    /// Answers one type of request with what `answer` returns; one that returns nothing is never answered.
    template <class Request, class Answer>
    void on(Answer answer);

    /// Called whenever the player's state has been asked for; what it pushes later follows that state.
    void onLogin(std::function<void()> greet) { greetings_.push_back(std::move(greet)); }
    void greet() const {
        for (const auto& greet : greetings_) greet();
    }

    /// Called at midnight, or when the player comes back on a later day, while `today` still holds the day
    /// that is over. For what outlasts a day or has to be pushed; plain counts belong in `Today`.
    void onNewDay(std::function<void()> renew) { renewals_.push_back(std::move(renew)); }

    /// Called every few seconds while the player is there.
    void onBeat(std::function<void()> happen) { beats_.push_back(std::move(happen)); }
    void beat() const {
        for (const auto& happen : beats_) happen();
    }

    void handle(const Message& request);
    /// The type of the reply; none where there is no answer.
    const MessageInfo* replyTo(const MessageInfo& request) const;

    void push(ConstView message) { send_(message); }
    /// Goes out behind the reply that is being made.
    template <class M>
    void pushLater(M message) {
        later_.emplace_back(std::move(message));
    }
    void pushChanges();

    /// Changes the player as if it had always been so: "level=12 arranges=[{position=1 rid=110001}]". Returns
    /// what is wrong with the text, empty when nothing is.
    std::string change(std::string_view fields);

    /// The player as bytes, to go on with him in another run.
    std::string save() const;
    void load(std::string_view saved);

    /// Unix seconds.
    int now() const;
    /// When the day of that moment began.
    static int midnightBefore(int time);
    /// From 0 to below the limit.
    int random(int limit) { return int(dice_() % unsigned(std::max(limit, 1))); }

    // ---- What the player has ----

    /// 0, or the code of the refusal when there is too little.
    int pay(Purse purse, int amount);
    /// Anything by its id: a hero, a card, an item, souls, chips, a currency.
    void give(int id, int count = 1);
    int held(int item) const;
    /// Takes items out of the bag; false, and nothing taken, when there are too few.
    bool take(int item, int count);
    InventoryData* entry(int item);

    CardData& addCard(int cid);
    CardData* card(int id);
    void removeCards(std::span<const std::uint32_t> ids);
    /// Computes what hangs on the card's level.
    void refresh(CardData& card);
    /// Changes cards or who carries them: heroes gain what their cards bring and lose what they give away.
    void rearm(const std::function<void()>& change);

    RoleData& addRole(int rid);
    RoleData* role(int rid);
    void removeRole(int rid);
    RoleSoulData* soul(int rid);
    /// The soul of a hero, by the table.
    int soulOf(int rid);
    ArrangeData* placeOf(int rid);
    /// What the hero of a place carries, his skills aside.
    std::vector<const CardData*> cardsOf(const ArrangeData& place);

    /// The first slot of a place in the formation holds its hero's own skill.
    void fillOwnSkills();

    /// Sets the daily limits that the player's VIP level allows; what he has used of them stays used.
    void grantLimits();
    /// Gives back all that the player's state counts by the day.
    void renewLimits();
    SseUpdateVip limits() const;
    /// What the assistant may remind of.
    SseAssistantShow hints() const;

    /// Grants the strategies that the player's level allows and he lacks.
    void learnStrategies();
    /// Computes what hangs on the strategy's level.
    void refresh(CheatsData& strategy);
    void gainExp(int exp);
    void gainExp(RoleData& role, int exp);

private:
    struct Entry {
        const MessageInfo* reply;
        std::function<std::optional<Message>(const void* request)> answer;
    };

    void learn(const MessageInfo& info, const void* message);
    void passTime();
    void beginDay();
    void arm(int sign);
    void measure(CardData& card) const;

    Send send_;
    std::unordered_map<int, Entry> answers_;  // by the request's packet type
    std::vector<Message> later_;
    SseAssistantShow toldHints_ = hints();
    std::vector<std::function<void()>> greetings_, renewals_, beats_;
    std::mt19937 dice_;
    int lastCard_ = 1000, lastEntry_ = 0, passed_ = 0;
};

constexpr int secondsPerDay = 86400, experiencePillsPerDay = 10, bowlUsesPerDay = 3, freeTravelsPerDay = 3;

/// Beast souls for a horse piece that is held twice.
constexpr int beastPerPiece = 2;

/// The kind of an object: the first two digits of its id.
constexpr int kindOf(int id) { return id / 10000; }

/// A reply that only says no.
template <class Reply>
Reply refused(int code) {
    Reply reply;
    reply.result = code;
    return reply;
}

template <class Request, class Answer>
void Game::on(Answer answer) {
    using Reply = std::invoke_result_t<Answer&, const Request&>;
    const auto call = [&, answer = std::move(answer)](const void* request) mutable -> std::optional<Message> {
        const Request& asked = *static_cast<const Request*>(request);
        if constexpr (std::is_void_v<Reply>) {
            answer(asked);
            return std::nullopt;
        } else {
            Reply reply = answer(asked);
            // Some replies count as refused when they do not say otherwise.
            if constexpr (requires { reply.result.has(), reply.result = 0; }) {
                if (!reply.result.has()) reply.result = 0;
                if (reply.result == 0) today.granted[Request::packetType]++;
            }
            return Message(std::move(reply));
        }
    };
    const MessageInfo* reply = nullptr;
    if constexpr (!std::is_void_v<Reply>) reply = &Reply::messageInfo;
    answers_[Request::packetType] = {reply, call};
}

}  // namespace practice
