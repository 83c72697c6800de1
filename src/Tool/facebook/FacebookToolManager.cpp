#include "Tool/facebook/FacebookToolManager.h"

namespace {

class NoneFacebookTools : public IFacebookTool {
public:
    void login(Action) override {}
    void verify(std::function<void(const std::optional<FbObject>&)>) override {}
    void feed(Action, const std::string&, const std::string&, const std::string&,
              const std::string&) override {}
    bool checkLoggedInFacebook() const override { return false; }
    void logout() override {}
};

}  // namespace

IFacebookTool& FacebookToolManager::gi() {
    static NoneFacebookTools tool;
    return tool;
}
