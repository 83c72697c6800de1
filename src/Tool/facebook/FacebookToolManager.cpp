/*
 * Keeps one current Facebook tool, which does nothing until another is put in its place, and reads
 * a user out of JSON. A fresh login goes through logout, login and verify on that tool, and the
 * caller hears the answer of verify.
 */
#include "Tool/facebook/FacebookToolManager.h"

#include "runtime/Numbers.h"
#include "util/Json.h"

namespace {

class NoneFacebookTools : public IFacebookTool {
public:
    void login(std::function<void(const FbObject&)>) override {}
    void verify(Verified) override {}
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

FbObject::FbObject(const nlohmann::json& plain) : token(wordAt(plain, "token")) {
    // A missing key leaves its field empty, whereas the token stays unset, so the two cases can be
    // told apart there.
    for (const auto& [key, field] : {std::pair{"id", &id},
                                     {"name", &name},
                                     {"first_name", &first_name},
                                     {"last_name", &last_name},
                                     {"link", &link},
                                     {"username", &username},
                                     {"gender", &gender},
                                     {"locale", &locale},
                                     {"updated_time", &updated_time}})
        *field = wordAt(plain, key).value_or("");
    timezone = rt::onlyNumber(wordAt(plain, "timezone").value_or("")).value_or(0);
}

IFacebookTool& FacebookToolManager::gi() { return *current(); }
// The former tool is destroyed, so a reference from gi() must not be kept across this call. The
// new one must not be null, since gi() dereferences it.
void FacebookToolManager::use(std::unique_ptr<IFacebookTool> tool) { current() = std::move(tool); }

void FacebookToolManager::logInAfresh(const rt::Owner& owner, IFacebookTool::Verified done) {
    gi().logout();
    // The user found by the login is dropped in favour of verify's answer. If the login never
    // calls back, as with the default tool, done is never called.
    gi().login([heard = rt::whileAlive(owner, std::move(done))](const FbObject&) { gi().verify(heard); });
}
