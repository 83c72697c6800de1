/*
 * Stretches the named parts of a league screen by the height that fillSpace reports, keeps that
 * figure in longer_ for the derived screens, and shows the simple user info at each showing.
 */
#include "scenes/union/UnionScene.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "scenes/union/UnionHome.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

UnionScene::UnionScene(std::string_view symbol, std::initializer_list<std::string_view> growing)
    : Scene(symbol, Fit::none), longer_(fillSpace()) {
    for (const std::string_view part : growing) drawOut(*this, part, 0, longer_);
}

void UnionScene::shown() { UIManager::gi().showSimpleUserInfo(); }

void UnionScene::homeButton(std::string_view path) {
    button(path, Locales::Get("返回联盟"), [] { ScenesManager::gi().addScene<UnionHome>(); });
}
