/*
 * Sets up one Game by calling the answer function of each feature in turn; a new feature has to be
 * added here as well as in the header.
 */
#include "server/features/Features.h"

namespace practice {

void answerEverything(Game& game) {
    answerLogin(game);
    answerHeroes(game);
    answerFormation(game);
    answerCards(game);
    answerShop(game);
    answerCampaign(game);
    answerLadder(game);
    answerDungeons(game);
    answerTutorial(game);
    answerBosses(game);
    answerGates(game);
    answerEvent(game);
    answerEventLimited(game);
    answerGrain(game);
    answerHorses(game);
    answerUnion(game);
    answerUnionFight(game);
    answerRank(game);
    answerSocial(game);
    answerPayment(game);
}

}  // namespace practice
