#pragma once

#include "server/Game.h"

namespace practice {

// One function for each feature; it makes the feature's first state and answers its requests.
void answerLogin(Game& game);
void answerHeroes(Game& game);
void answerFormation(Game& game);
void answerCards(Game& game);
void answerBag(Game& game);
void answerCampaign(Game& game);
void answerTowers(Game& game);
void answerTutorial(Game& game);
void answerWorldBosses(Game& game);
void answerGateChallenge(Game& game);

void answerEverything(Game& game);

/// A player who has played for a while: heroes, cards of each kind, a formation, tasks, a bag.
void newPlayer(Game& game);

/// The store reports that a tier was paid for.
void recharge(Game& game, std::string_view item);

}  // namespace practice
