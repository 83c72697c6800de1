// Steps about accounts, purchases, and what a login leaves on the device.

#include <nlohmann/json.hpp>

#include "Tool/facebook/FacebookToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "player/Finder.h"
#include "player/Player.h"
#include "player/ServerSteps.h"
#include "player/Step.h"
#include "runtime/Files.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "server/Web.h"
#include "window/login/BindUserWindow.h"

namespace {

/// A downloaded file as a full disk or a bad memory leaves it.
void spoil(const Step& step) {
    const std::string path = std::string(GameData::APPSTORAGE) + step.rest;
    // Makes a mistyped path fail here, where it could otherwise pass for a damaged download.
    if (!rt::Files::exists(path)) throw StepFailed("it has not been downloaded");
    rt::Files::write(path, "\x78\x9cnonsense");
}

/// Facebook as an edition that has it would find it, with this user or none.
class OneUser : public IFacebookTool {
public:
    explicit OneUser(const Step& step) {
        // Without words no user is set, which is how Facebook finds nobody.
        if (!step.rest.empty()) user_.emplace(nlohmann::json{{"id", step.word(0)}, {"name", step.after(1)}});
    }
    void login(std::function<void(const FbObject&)> done) override {
        // The callback runs before `login` returns and gets an object in either case; without a
        // user it is made from null JSON. `verify` hands over the optional itself, so there the
        // absence shows.
        done(user_.value_or(FbObject(nlohmann::json())));
    }
    void verify(Verified done) override { done(user_); }
    void feed(Action done, const std::string&, const std::string&, const std::string&,
              const std::string&) override {
        done();
    }
    bool checkLoggedInFacebook() const override { return user_.has_value(); }
    void logout() override {}

private:
    std::optional<FbObject> user_;
};

void barred(const Step& step) {
    // Has to come before the tap: a name that isn't there would also make the tap fail, and that
    // would pass for barred.
    finder::need(step.rest);
    try {
        // The outcome is turned round: a tap that fails is the success of this step, and one that
        // gets through goes on to the throw below.
        StepTable::play(Step::read("tap " + std::string(step.rest), step.line));
    } catch (const StepFailed&) {
        return;
    }
    throw StepFailed("a finger reaches it");
}

/// Draws every frame, as the program does when it runs by itself.
void whole(const Step& step) {
    // The frame comes first, so the search sees the tree as it stands after that frame; a frame
    // that returns false ends the attempt without a search.
    const auto shown = [&] { return rt::Screen::gi().frame(0) && finder::find(step.rest); };
    if (!Player::gi().waitUntil(shown)) throw StepFailed("it doesn't come");
    // Checked right after the frame that first showed the name. If the stage already wants another
    // drawing, that picture was not complete.
    if (rt::Stage::gi().needsDrawing()) throw StepFailed("a part of the picture comes later");
}

void ended(const Step& step) {
    // Without "no" a program still running fails the step; with "no" one that has ended does.
    if (rt::Screen::gi().running() != (step.word(0) == "no")) throw StepFailed("it is the other way round");
}

const StepTable::Steps steps{
    {"barred", "NAME", "it can be seen, but something takes its taps", barred},
    {"whole", "NAME", "waits for the first picture that shows it; nothing is missing there", whole},
    {"ended", "[no]", "the program has been told to end", ended},
    {"master", "SECRET", "from now on the game server lets every user in with this secret",
     [](const Step& step) { practiceServer().web().masterSecret = step.rest; }},
    {"facebook", "[ID NAME]", "from now on Facebook finds this user, or nobody",
     [](const Step& step) { FacebookToolManager::use(std::make_unique<OneUser>(step)); }},
    {"spoil", "PATH", "damages a downloaded file", spoil},
    {"buy", "PRODUCT", "buys from the store, whose stand-in asks for no money",
     [](const Step& step) { PlatformManager::getInstance().buy(step.rest); }},
    {"change-account", "", "opens the window that switches the account", [](const Step&) { changeAccout(); }},
};

}  // namespace
