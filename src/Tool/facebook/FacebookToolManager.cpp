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

std::unique_ptr<IFacebookTool>& current() {
    static std::unique_ptr<IFacebookTool> tool = std::make_unique<NoneFacebookTools>();
    return tool;
}

}  // namespace

IFacebookTool& FacebookToolManager::gi() { return *current(); }
void FacebookToolManager::use(std::unique_ptr<IFacebookTool> tool) { current() = std::move(tool); }
