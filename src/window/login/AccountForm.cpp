/*
 * Serves as the common form for logging in and registering: it manages the three fields, checks a
 * registration, sends the values and reads the reply. ask() has to set the type and the manner
 * before the form is used. From then on confirm() leads to submit(), send() passes the request on,
 * and answered() ends in accepted() or refused(). A fault is written into the field it concerns,
 * and empty() removes it together with its colour.
 */
#include "window/login/AccountForm.h"

#include <regex>

#include "manager/TextTipManager.h"
#include "manager/WindowManager.h"
#include "runtime/Stage.h"
#include "util/HttpRequest.h"
#include "util/Locales.h"

namespace {

// Indexed by Field, so the order has to follow account, password, confirmation.
constexpr std::array fields{"tf_zhanghao", "tf_mima", "makeSureMc.tf_queren_mima"};
constexpr int longest = 64;
const rt::Color warning = rt::Color::rgb(0xb3261a);

bool isAddress(std::string_view text) {
    // Static, because building the expression is costly and it stays the same for all calls.
    static const std::regex address(R"([\w.-]+@([\w-]+\.)+\w{2,})", std::regex::ECMAScript);
    return text.size() <= longest && text.find(' ') == text.npos &&
           std::regex_search(text.begin(), text.end(), address);
}

// Only ASCII digits and letters pass, whatever the locale of the device; an empty text doesn't.
bool isPlain(std::string_view text) {
    return !text.empty() && std::ranges::all_of(text, [](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
    });
}

}  // namespace

// Reports the first fault only. "abc" typed twice is plain and equal, so it gets as far as the
// last check and is found too short.
std::optional<AccountForm::Fault> AccountForm::check(std::string_view name, std::string_view secret,
                                                     std::string_view again) {
    if (!isAddress(name)) return Fault{account, "邮箱地址不符"};
    if (!isPlain(secret)) return Fault{password, "密码格式不符"};
    if (secret != again) return Fault{confirmation, "两次密码输入不符"};
    // size() counts bytes, which equal characters here because isPlain() has let only ASCII
    // through.
    if (secret.size() > 15) return Fault{password, "密码长度不能多于15位"};
    if (secret.size() < 6) return Fault{password, "密码长度不能少于6位"};
    return {};
}

AccountForm::AccountForm() : Window("zhuce_ui") {
    // Kept before complain() can turn a field red; empty() restores it.
    ink_ = text("tf_zhanghao").format().color;
    for (const Field each : {account, password, confirmation}) attach(each);
}

void AccountForm::ask(Type type, Manner manner) {
    type_ = type;
    manner_ = std::move(manner);
    // The frame comes first, since the texts filled below belong to it; the label of the
    // confirmation is set for a registration only.
    art().gotoFrame(type == regist ? "regist" : "login");
    field(account)->setAllowed(manner_.allowed);
    text("tf_title", Locales::Get(manner_.title));
    text("const_name", Locales::Get(manner_.account));
    text("const_mail", Locales::Get(manner_.hint));
    text("const_mima", Locales::Get(manner_.password));
    if (type == regist) text("makeSureMc.const_mima", Locales::Get("确认密码"));
    button("btn_ok", Locales::Get(manner_.ok), [this] { confirm(); });
    button("btn_cancel", Locales::Get("取消"), [this] { close(); });
    // Also removes what an earlier use of the form has left in the fields.
    clear();
}

rt::TextField* AccountForm::field(Field which) const {
    return dynamic_cast<rt::TextField*>(find(fields[which]));
}

void AccountForm::attach(Field which) {
    rt::TextField& input = *field(which);
    input.setText("");
    input.setEditable(true);
    input.setMaxLength(longest);
    // The whole ground of the field takes the finger.
    const rt::Rect& box = input.box();
    // Reaches 22 beyond the box on both sides, 17 above and 13 below: a box of 200 by 30 answers
    // from -22 to 222 and from -17 to 43.
    input.setHitArea(rt::Rect{-22, -17, box.width + 44, box.height + 30});
    // The manner is looked up at the tap, because ask() sets it only after the constructor has
    // attached the fields.
    input.on(rt::TextField::FOCUS_IN, *this, [this, which] {
        if (which != account || !manner_.keepsAccount) empty(which);
    });
    input.on(rt::TextField::ENTER, *this, [this, which] { enter(which); });
}

void AccountForm::enter(Field which) {
    if (which == account) return focus(password);
    if (which == password && type_ == regist) return focus(confirmation);
    // The field gives up the focus first, so that the next tap on it is a new FOCUS_IN.
    rt::Stage::gi().setFocus(nullptr);
    confirm();
}

void AccountForm::focus(Field which) { rt::Stage::gi().setFocus(field(which)); }

void AccountForm::empty(Field which) {
    rt::TextField* input = field(which);
    if (!input) return;
    input->setText("");
    input->setColor(ink_);
    // Hides the letters again after complain() has made them readable.
    input->setPassword(which != account);
}

void AccountForm::clear() {
    for (const Field each : {account, password, confirmation}) empty(each);
}

void AccountForm::confirm() {
    // A login isn't checked here and goes straight to submit().
    if (type_ == regist) {
        if (const auto fault = check(typed(account), typed(password), typed(confirmation)))
            return complain(*fault);
    }
    submit();
}

std::string AccountForm::typed(Field which) const { return field(which)->text(); }

void AccountForm::complain(const Fault& fault) {
    rt::TextField& input = *field(fault.field);
    // Otherwise the message in a password field would be masked like a password.
    input.setPassword(false);
    input.setColor(warning);
    input.setText(Locales::Get(fault.message));
}

void AccountForm::send(const std::string& url, rt::Http::Variables extra) {
    WindowManager::gi().showWaiting();
    rt::Http::Variables values{{"userName", field(account)->text()},
                               {"passWord", passwordDigest(field(password)->text())}};
    values.insert(values.end(), extra.begin(), extra.end());
    // Once the web server has taken an account, the device has to know it, also when the form has closed.
    HttpRequest::getInstance().requestWeb_Get(
        *this, url, values, [this, kept = shared_from_this()](const std::string& reply) { answered(reply); });
}

void AccountForm::answered(const std::string& reply) {
    // A form without a parent has been closed while the request was under way.
    const bool open = parent();
    // Before anything closes "the top window".
    if (open) WindowManager::gi().hideWaiting();
    const AccountReply read = AccountReply::read(reply);
    // Comes before the check for an open form: a success counts even after closing, while a
    // failure is then dropped without a word.
    if (read.success) return accepted(read);
    if (!open) return;
    // Depending on the manner the message is a key for Locales or is shown as it came. Without a
    // message there is no tip, but refused() still follows.
    if (!read.message.empty())
        TextTipManager::gi().addTip(manner_.translates ? Locales::Get(read.message) : read.message);
    refused();
}
