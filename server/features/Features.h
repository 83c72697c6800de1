#pragma once

#include "server/Game.h"

namespace practice {

// One function for each feature; it makes the feature's first state and answers its requests.
void answerLogin(Game& game);
void answerHeroes(Game& game);
void answerFormation(Game& game);
void answerCards(Game& game);
void answerShop(Game& game);
void answerCampaign(Game& game);
void answerLadder(Game& game);
void answerDungeons(Game& game);
void answerTutorial(Game& game);
void answerBosses(Game& game);
void answerGates(Game& game);
void answerEvent(Game& game);
void answerEventLimited(Game& game);
void answerGrain(Game& game);
void answerHorses(Game& game);
void answerUnion(Game& game);
void answerUnionFight(Game& game);
void answerRank(Game& game);
void answerSocial(Game& game);
void answerPayment(Game& game);

void answerEverything(Game& game);

/// A player who has played for a while: heroes, cards of each kind, a formation, tasks, a bag.
void newPlayer(Game& game);

/// A player who has just registered: the tutorial begins.
void newcomer(Game& game);

/// The level from which the gate challenge is open.
constexpr int gateLevel = 11;

/// What a newcomer finds in his bag, as his first letter tells him: items and their counts.
constexpr std::array<std::pair<int, int>, 3> welcomeGifts = {{{210004, 5}, {210013, 2}, {210030, 1}}};

/// Gives what the login calendar shows for today.
void giveLoginReward(Game& game);

/// Something that another player did or said.
void tellNews(Game& game);

/// The place among all lords in the rank fight.
int rankOf(const Game& game, std::string_view uid);

/// The name of the player's league; empty without one.
std::string_view ownLeague(const Game& game);

/// The store has sold ingots.
void recharge(Game& game, int ingots);

}  // namespace practice
