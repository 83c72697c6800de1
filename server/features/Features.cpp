#include "server/features/Features.h"

namespace practice {

void answerEverything(Game& game) {
    answerLogin(game);
    answerHeroes(game);
    answerFormation(game);
    answerCards(game);
    answerBag(game);
}

}  // namespace practice
