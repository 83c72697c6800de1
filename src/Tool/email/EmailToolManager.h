#pragma once

/// Hands the player a mail to customer service, ready to be sent.
class IEmailTool {
public:
    virtual ~IEmailTool() = default;
    /// Without a recipient it goes to the edition's mailbox.
    virtual void readyToSend(const std::string& subject = "", const std::string& recipient = "",
                             const std::string& body = "Hi!") = 0;
};

struct EmailToolManager {
    /// Without a tool of the edition's own: one that does nothing.
    static IEmailTool& gi();
};
