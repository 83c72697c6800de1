/*
 * Builds the entry page, whose two buttons open the founding window and the screen of leagues to
 * join, and chooses between that page and the league's home by the flag passed in.
 */
#include "scenes/union/UnionInitPage.h"

#include "manager/ScenesManager.h"
#include "scenes/union/UnionHome.h"
#include "scenes/union/UnionJion.h"
#include "util/Locales.h"
#include "window/union/UnionCreate.h"

UnionInitPage::UnionInitPage() : HallScene("union_homePage") {
    button("main.create", Locales::Get("创建"), openUnionCreate);
    button("main.join", Locales::Get("加入"), [] { ScenesManager::gi().addScene<UnionJion>(); });
}

void openUnion(bool member) {
    if (member)
        ScenesManager::gi().addScene<UnionHome>();
    else
        ScenesManager::gi().addScene<UnionInitPage>();
}
