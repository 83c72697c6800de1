// Steps about accounts, purchases, and what a login leaves on the device.

#include "Tool/facebook/FacebookToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "player/Step.h"
#include "runtime/Files.h"
#include "window/login/BindUserWindow.h"

namespace {

/// A downloaded file as a full disk or a bad memory leaves it.
void spoil(const Step& step) {
    const std::string path = std::string(GameData::APPSTORAGE) + step.rest;
    if (!rt::Files::exists(path)) throw StepFailed("it has not been downloaded");
    rt::Files::write(path, "\x78\x9cnonsense");
}

/// Facebook as an edition that has it would find it, with this user or none.
class OneUser : public IFacebookTool {
public:
    explicit OneUser(const Step& step) {
        if (!step.rest.empty()) user_ = FbObject{std::string(step.word(0)), std::string(step.after(1))};
    }
    void login(Action done) override { done(); }
    void verify(std::function<void(const std::optional<FbObject>&)> done) override { done(user_); }
    void feed(Action done, const std::string&, const std::string&, const std::string&,
              const std::string&) override {
        done();
    }
    bool checkLoggedInFacebook() const override { return user_.has_value(); }
    void logout() override {}

private:
    std::optional<FbObject> user_;
};

const StepTable::Steps steps{
    {"facebook", "[ID NAME]", "from now on Facebook finds this user, or nobody",
     [](const Step& step) { FacebookToolManager::use(std::make_unique<OneUser>(step)); }},
    {"spoil", "PATH", "damages a downloaded file", spoil},
    {"buy", "PRODUCT", "buys from the store, whose stand-in asks for no money",
     [](const Step& step) { PlatformManager::getInstance().buy(step.rest); }},
    {"change-account", "", "opens the window that switches the account", [](const Step&) { changeAccout(); }},
};

}  // namespace
