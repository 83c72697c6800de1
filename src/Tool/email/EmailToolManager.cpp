/*
 * Hands out one shared mail tool, which does nothing when asked to send.
 */
#include "Tool/email/EmailToolManager.h"

namespace {

class EmptyEmailTool : public IEmailTool {
public:
    void readyToSend(const std::string&, const std::string&, const std::string&) override {}
};

}  // namespace

IEmailTool& EmailToolManager::gi() {
    static EmptyEmailTool tool;
    return tool;
}
