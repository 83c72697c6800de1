#pragma once

#include "Tool/platform/IPlatform.h"
#include "Tool/platform/ItemsXmlLoaderProxy.h"

/// A channel whose store brings its own login and payment screens; the edition gives code and features.
class Platform_360 : public IPlatform, public rt::Owner {
public:
    static constexpr const char* itemsUrl = "payItems.xml";

    Platform_360();

    void init(Action done) override;
    void setLoginFn(LoginFn success, Action failure) override;
    void login() override;
    std::string platCode() const override;
    std::set<std::string, std::less<>> ExtrFlagObj() const override;
    void getDetailItems() override;
    void buyItem(std::string_view itemId) override;
    std::string moneyType() const override { return "元宝"; }
    void zhanghaoQiehuan() override;
    void exitGame() override;

private:
    void loggedIn(const rt::ParamEvent& event);

    LoginFn success_;
    Action failure_;
    ItemsXmlLoaderProxy xmlProxy_;
};
