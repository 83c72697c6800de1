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
}

}  // namespace practice
