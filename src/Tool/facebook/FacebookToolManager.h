#pragma once

/// A Facebook user, as a login finds him.
struct FbObject {
    std::string id, name;
};

/// The one way to Facebook: an edition that has it brings its own tool.
class IFacebookTool {
public:
    using Action = std::function<void()>;
    virtual ~IFacebookTool() = default;

    /// Calls back after a login; `verify` then tells who it is.
    virtual void login(Action done) = 0;
    /// Nobody when there is no valid login.
    virtual void verify(std::function<void(const std::optional<FbObject>&)> done) = 0;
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
};
