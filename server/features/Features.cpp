#include "server/features/Features.h"

namespace practice {

void answerEverything(Game& game) {
    answerLogin(game);
    answerHeroes(game);
    answerFormation(game);
    answerCards(game);
    answerBag(game);
    answerCampaign(game);
    answerTowers(game);
    answerTutorial(game);
    answerWorldBosses(game);
    answerGateChallenge(game);
    answerActivities(game);
    answerDraws(game);
    answerGrain(game);
    answerHorses(game);
    answerLeague(game);
    answerLeagueWar(game);
    answerRank(game);
    answerSocial(game);
    answerPayment(game);
}

}  // namespace practice
