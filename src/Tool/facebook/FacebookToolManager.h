#pragma once

#include <nlohmann/json_fwd.hpp>

#include "runtime/Owner.h"

/// A Facebook user, as a login finds him.
struct FbObject {
    /// Takes the keys that are named like its fields.
    explicit FbObject(const nlohmann::json& plain);

    /// Digits; real ones are too many for a number.
    std::string id;
    std::string name;

    // Not called by the game.
    std::string first_name, last_name, link, username, gender, locale, updated_time;
    int timezone = 0;
    std::optional<std::string> token;
};

/// The one way to Facebook: an edition that has it brings its own tool.
class IFacebookTool {
public:
    using Action = std::function<void()>;
    /// Nobody when there is no valid login.
    using Verified = std::function<void(const std::optional<FbObject>&)>;
    virtual ~IFacebookTool() = default;

    /// Calls back only after a login that has succeeded.
    virtual void login(std::function<void(const FbObject&)> done) = 0;
    virtual void verify(Verified done) = 0;
    /// Posts a story; calls back when it is posted.
    virtual void feed(Action done, const std::string& name, const std::string& caption = "This is a caption",
                      const std::string& message = "This is a message!",
                      const std::string& description = "This is a description") = 0;
    virtual bool checkLoggedInFacebook() const = 0;
    virtual void logout() = 0;
};

struct FacebookToolManager {
    /// Without a tool of the edition's own: one that does nothing, with nobody logged in.
    static IFacebookTool& gi();
    static void use(std::unique_ptr<IFacebookTool> tool);

    /// Logs out, logs in and tells who it is. Nothing is heard after the owner's end.
    static void logInAfresh(const rt::Owner& owner, IFacebookTool::Verified done);
};
