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
#include "runtime/Audio.h"
#include "runtime/Files.h"
#include "runtime/Numbers.h"
#include "runtime/Stage.h"

namespace fs = std::filesystem;

namespace {

WindowManager& windows() { return WindowManager::gi(); }

/// "level=37 cash=2880 name=刘备"
void lord(const Step& step) {
    // The integer values are optional, so only those named in the step are set. They are collected
    // here and reach the client's data in one batch.
    UserUpdate update{.type = 1};
    // Maps each word to a member of the update, so another integer value needs only a line here.
    // `gold` is handled apart because it is read as a 64-bit number, and `name` because it isn't
    // part of the update.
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
        // Splits at the first sign only: `level=37` gives `level` and `37`, and a value may
        // contain further signs.
        const size_t sign = word.find('=');
        if (sign == word.npos) throw StepFailed("\"" + word + "\" has no value");
        const std::string name = word.substr(0, sign), value = word.substr(sign + 1);
        // Takes effect at once, unlike the others, which wait for the batch. If a later word is
        // wrong, the name has changed already and the numbers have not.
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
    // The movie comes through a callback. The rate is copied into it, so it doesn't depend on the
    // step still being there when the movie arrives.
    MovieManager::getSkillBitmapMovieByPng("assets/effect/", step.word(0), *GameMain::gi().sceneLayer,
                                           [rate = int(step.number(1))](const auto& movie) {
                                               movie->frameRate = rate;
                                               movie->setPosition({320, 480});
                                               GameMain::gi().sceneLayer->add(movie);
                                           });
}

// Full paths of the entries that missing() has left out, for found() to link again.
std::vector<fs::path> lost;

/// The packaged files without these, until they are `found`.
void missing(const Step& step) {
    // Leaves the packaged files untouched: it fills a folder of the story with links to them and
    // lets the program read from there. The real place must be asked for before setAssets()
    // changes the answer.
    const fs::path real = *rt::Files::located("assets/"), fewer = Player::gi().folder() / "assets";
    fs::create_directories(fewer);
    // Goes through the top level only, so a word names a file or a whole folder directly in the
    // assets. With a, b and c there, `missing b` links a and c and remembers b.
    for (const auto& entry : fs::directory_iterator(real)) {
        const fs::path name = entry.path().filename();
        if (std::ranges::find(step.words, name.string()) == step.words.end())
            fs::create_symlink(entry.path(), fewer / name);
        else
            lost.push_back(entry.path());
    }
    // Comes last, so the program doesn't look into a half-filled folder.
    rt::Files::setAssets(fewer);
}

void found(const Step&) {
    // By now this is the folder that missing() has set, so the links are added there and not among
    // the packaged files. If nothing is missing, the loop has nothing to do.
    const fs::path fewer = *rt::Files::located("assets/");
    for (const fs::path& file : lost) fs::create_symlink(file, fewer / file.filename());
}

/// In the order of their numbers.
constexpr std::string_view features[] = {
    "SHOW_PACK",      "SHOW_LEVELUPGIFT", "SHOW_BLOOD",        "SHOW_QIANG_HUA",   "SHOW_BAI_TIE",
    "SHOW_ZHENG_TAO", "SHOW_MI_CE",       "SHOW_CAN_ZHANG",    "SHOW_ZHAO_MU",     "SHOW_TU_PO",
    "SHOW_SKILL",     "SHOW_HERO",        "SHOW_TUPU",         "SHOW_FRIEND",      "SHOW_CONFIG",
    "SHOW_HELP",      "SHOW_GONGGAO",     "SHOW_CHONGZHI",     "FORCEUPDATE",      "SHOW_HORSE",
    "SHOW_HORSELIST", "SHOW_ENERGYTAB",   "SHOW_EMPTYARRANGE", "SHOW_MISSION",     "SHOW_RANKSCORE",
    "SHOW_SHOPHERO",  "SHOW_UPGRADESTAR", "SHOW_JIANGXINGLU",  "SHOW_GENERALSTAR", "SHOW_PRESTIGE_SHOP",
    "SHOW_GRAINTAB",  "SHOW_TAOYUAN",     "SHOW_UNION",        "SHOW_CORNUCIPIA"};
// A name's position is its number, so a name left out would shift all behind it. This checks the
// count but not the order.
static_assert(std::size(features) == FunctionLaunchManager::FEATURES);

void feature(const Step& step) {
    const auto named = std::ranges::find(features, step.word(0));
    // `feature 3` and `feature SHOW_QIANG_HUA` both give 3. An unknown name is found at the end of
    // the array and gives 34, one past the last feature, for which the jump table must return an
    // empty function.
    const int number = rt::onlyNumber(step.word(0)).value_or(int(named - features));
    const auto open = FunctionLaunchManager::getFunctionByType(number);
    if (!open) throw StepFailed("there is no such feature");
    open();
}

// Most of these reach straight into the client's managers and data, without a message from the
// server.
const StepTable::Steps steps{
    {"feature", "NAME|NUMBER", "opens a feature of the jump table, such as SHOW_PACK", feature},
    {"tip", "TEXT", "floats a tip", [](const Step& step) { TextTipManager::gi().addTip(step.rest); }},
    {"tips", "WORDS", "gives the notice line its standing tips",
     [](const Step& step) {
         // Replaces all earlier tips, one for each word. The notice line is asked to show its
         // information only after the data is in place.
         MessageData::gi().tipData = step.words, UIManager::gi().uiTopNotice->showInfo();
     }},
    {"news", "QUEUE TEXT", "gives the notice line a piece of news",
     [](const Step& step) {
         // Adds to what the queue already holds. A queue number that is too high makes at() throw,
         // which play() reports as a failed step.
         MessageData::gi().noticeData.at(size_t(step.number(0))).emplace_back(step.after(1));
         UIManager::gi().uiTopNotice->showInfo();
     }},
    {"prompt", "TEXT", "opens the shared prompt",
     [](const Step& step) {
         // The button's callback floats a tip, so that a press on it can be seen.
         windows().openAlertWindow(
             {.text = step.rest, .onRight = [] { TextTipManager::gi().addTip("好"); }, .right = "确定"});
     }},
    {"offer", "TEXT", "opens the prompt with the rewards of the first recharge",
     [](const Step& step) { windows().openAlertWindow({.text = step.rest, .type = 1}); }},
    {"message", "TITLE TEXT", "opens a simple alert",
     [](const Step& step) { windows().simpleAlert(step.word(0), step.after(1)); }},
    {"outdated", "ADDRESS", "shows the box of the forced update",
     [](const Step& step) {
         // The box takes no argument; the address is handed over through this static, so it has to
         // be set first.
         GameData::appURL = step.rest;
         windows().showForceUpdate();
     }},
    {"browsed", "ADDRESS", "this is the last page that the program opened in the browser",
     [](const Step& step) {
         // Empty until the program opens a page, so the step without an address holds as long as
         // none was opened.
         const std::string& page = Player::gi().browsed();
         if (page != step.rest) throw StepFailed("the browser shows \"" + page + "\"");
     }},
    {"missing", "FILES", "these packaged files are not there", missing},
    {"found", "", "the missing files are back", found},
    {"busy", "", "raises the waiting overlay", [](const Step&) { windows().showWaiting(); }},
    {"ready", "", "lowers the waiting overlay", [](const Step&) { windows().hideWaiting(); }},
    {"leave", "", "the player turns to another program",
     [](const Step&) { rt::Stage::gi().tell(rt::Stage::DEACTIVATE); }},
    {"return", "", "the player comes back to the game",
     [](const Step&) { rt::Stage::gi().tell(rt::Stage::ACTIVATE); }},
    {"sounds", "COUNT", "so many can be heard: the music, and effects, which don't end by themselves here",
     [](const Step& step) {
         // Must be equal: one sound too many fails as one too few does, and the failure tells the
         // real count.
         if (const int count = rt::Audio::gi().playingCount(); count != step.number(0))
             throw StepFailed("there are " + std::to_string(count));
     }},
    {"lord", "NAME=VALUE...", "sets the lord's values in the client alone", lord},
    {"effect", "NAME RATE", "plays an atlas effect in the middle of the scene", effect},
};

}  // namespace
