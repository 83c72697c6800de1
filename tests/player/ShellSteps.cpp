// Steps that bring up what all screens share, without a feature that asks for it.

#include <filesystem>

#include "app/GameData.h"
#include "app/GameMain.h"
#include "commonUI/UITopNotice.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/MovieManager.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/WindowManager.h"
#include "module/MessageData.h"
#include "module/UserData.h"
#include "player/Player.h"
#include "player/Step.h"
#include "runtime/Files.h"

namespace fs = std::filesystem;

namespace {

WindowManager& windows() { return WindowManager::gi(); }

/// "level=37 cash=2880 name=刘备"
void lord(const Step& step) {
    UserUpdate update{.type = 1};
    const std::map<std::string_view, std::optional<int> UserUpdate::*> fields{
        {"level", &UserUpdate::level},
        {"exp", &UserUpdate::exp},
        {"nextExp", &UserUpdate::nextExp},
        {"cash", &UserUpdate::cash},
        {"vip", &UserUpdate::vip},
        {"curTili", &UserUpdate::curTili},
        {"maxTili", &UserUpdate::maxTili},
        {"curYuanqi", &UserUpdate::curYuanqi},
        {"maxYuanqi", &UserUpdate::maxYuanqi},
    };
    for (const std::string& word : step.words) {
        const size_t sign = word.find('=');
        if (sign == word.npos) throw StepFailed("\"" + word + "\" has no value");
        const std::string name = word.substr(0, sign), value = word.substr(sign + 1);
        if (name == "name")
            UserData::gi().setUserName(value);
        else if (name == "gold")
            update.gold = std::stoll(value);
        else if (const auto field = fields.find(name); field != fields.end())
            update.*field->second = std::stoi(value);
        else
            throw StepFailed("the lord has no " + name);
    }
    UserData::gi().batchData(update);
}

/// Shows an atlas effect in the middle of the scene, at so many frames a second.
void effect(const Step& step) {
    MovieManager::getSkillBitmapMovieByPng("assets/effect/", step.word(0),
                                           [rate = int(step.number(1))](const auto& movie) {
                                               movie->frameRate = rate;
                                               movie->setPosition({320, 480});
                                               GameMain::gi().sceneLayer->add(movie);
                                           });
}

std::vector<fs::path> lost;

/// The packaged files without these, until they are `found`.
void missing(const Step& step) {
    const fs::path real = *rt::Files::located("assets/"), fewer = Player::gi().folder() / "assets";
    fs::create_directories(fewer);
    for (const auto& entry : fs::directory_iterator(real)) {
        const fs::path name = entry.path().filename();
        if (std::ranges::find(step.words, name.string()) == step.words.end())
            fs::create_symlink(entry.path(), fewer / name);
        else
            lost.push_back(entry.path());
    }
    rt::Files::setAssets(fewer);
}

void found(const Step&) {
    const fs::path fewer = *rt::Files::located("assets/");
    for (const fs::path& file : lost) fs::create_symlink(file, fewer / file.filename());
}

const StepTable::Steps steps{
    // Opens a feature by its number in the feature-jump table.
    {"feature", [](const Step& step) { FunctionLaunchManager::getFunctionByType(int(step.number(0)))(); }},
    {"tip", [](const Step& step) { TextTipManager::gi().addTip(step.rest); }},
    {"tips",
     [](const Step& step) {
         MessageData::gi().tipData = step.words, UIManager::gi().uiTopNotice->showInfo();
     }},
    {"news",
     [](const Step& step) {
         MessageData::gi().noticeData.at(size_t(step.number(0))).emplace_back(step.after(1));
         UIManager::gi().uiTopNotice->showInfo();
     }},
    {"prompt",
     [](const Step& step) {
         windows().openAlertWindow(
             {.text = step.rest, .onRight = [] { TextTipManager::gi().addTip("好"); }, .right = "确定"});
     }},
    {"offer", [](const Step& step) { windows().openAlertWindow({.text = step.rest, .type = 1}); }},
    {"message", [](const Step& step) { windows().simpleAlert(step.word(0), step.after(1)); }},
    {"outdated",
     [](const Step& step) {
         GameData::appURL = step.rest;
         windows().showForceUpdate();
     }},
    {"browsed",
     [](const Step& step) {
         const std::string& page = Player::gi().browsed();
         if (page != step.rest) throw StepFailed("the browser shows \"" + page + "\"");
     }},
    {"missing", missing},
    {"found", found},
    {"busy", [](const Step&) { windows().showWaiting(); }},
    {"ready", [](const Step&) { windows().hideWaiting(); }},
    {"lord", lord},
    {"effect", effect},
};

}  // namespace
