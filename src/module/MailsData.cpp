#include "module/MailsData.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "runtime/Files.h"
#include "runtime/Report.h"
#include "util/CheckBanWords.h"
#include "util/Json.h"

namespace {

constexpr std::string_view SEPARATOR = "|$|";

enum class Group { none, battle, friends, system };

Group groupOf(int type) {
    if (type >= MailVo::CHIP_LOST && type <= MailVo::RANK_KEPT) return Group::battle;
    if (type == MailVo::LETTER || type == MailVo::INVITATION) return Group::friends;
    return type >= 0 && type <= MailVo::SALARY ? Group::system : Group::none;
}

std::string filePath() {
    return std::string(GameData::APPSTORAGE) + GameData::dataURL + std::string(MailsData::mailPath);
}

std::string encode(const MailVo& mail) {
    nlohmann::json record = {{"id", mail.id},           {"uid", mail.uid},        {"name", mail.name},
                             {"content", mail.content}, {"time", mail.time},      {"type", mail.type},
                             {"isAgree", mail.isAgree}, {"selfUid", mail.selfUid}};
    if (!mail.title.empty()) record["title"] = mail.title;
    if (mail.flag) record["flag"] = mail.flag;
    for (const MailVo::Enclosed& item : mail.items) record["items"].push_back({item.id, item.count});
    std::string text = jsonText(record);
    // A letter may say what separates the records; JSON can write the same character another way.
    for (size_t at = 0; (at = text.find(SEPARATOR, at)) != text.npos;) text.replace(at + 1, 1, "\\u0024");
    return text;
}

std::optional<MailVo> decode(std::string_view text) {
    const nlohmann::json record = parseJson(text);
    if (!record.is_object()) return {};
    const auto words = [&](const char* key) {
        const auto found = record.find(key);
        return found != record.end() && found->is_string() ? found->get<std::string>() : "";
    };
    const auto number = [&](const char* key) {
        const auto found = record.find(key);
        return found != record.end() && found->is_number_integer() ? found->get<int>() : 0;
    };
    MailVo mail{.uid = words("uid"),
                .name = words("name"),
                .content = words("content"),
                .time = number("time"),
                .type = number("type"),
                .isAgree = number("isAgree"),
                .selfUid = words("selfUid"),
                .title = words("title"),
                .flag = number("flag")};
    for (const nlohmann::json& item : record.value("items", nlohmann::json::array()))
        if (item.is_array() && item.size() == 2 && item[0].is_number_integer() && item[1].is_number_integer())
            mail.items.push_back({item[0], item[1]});
    return mail;
}

}  // namespace

MailsData& MailsData::gi() {
    static MailsData data;
    return data;
}

void MailsData::loadMail() {
    readFile();
    WebManager::gi().callSceLoginNotice();
    WebManager::gi().callSceMailList();
}

void MailsData::readFile() {
    // What has not reached the file would be lost with the next reading.
    if (unsaved_) write();
    if (unsaved_) return;
    const std::optional<std::string> text = rt::Files::read(filePath());
    file_ = text || !rt::Files::exists(filePath()) ? File::read : File::unreadable;
    if (file_ == File::unreadable) rt::report("the mail file can't be read, and is left alone");
    if (text && !text->empty()) read(*text);
}

void MailsData::read(std::string_view text) {
    allMail_.clear();
    for (Mails* list : {&mailList, &battleMail, &friendMail, &systemMail}) list->clear();
    while (!text.empty()) {
        const size_t end = text.find(SEPARATOR);
        if (std::optional<MailVo> mail = decode(text.substr(0, end))) {
            mail->id = static_cast<int>(allMail_.size());
            allMail_.push_back(*mail);
            if (groupOf(mail->type) == Group::battle || groupOf(mail->type) == Group::friends)
                mail->content = CheckBanWords::check(mail->content);
            if (mail->selfUid == GameData::uid) sortIn(*mail);
        }
        text.remove_prefix(end == text.npos ? text.size() : end + SEPARATOR.size());
    }
    tell(MAILCHANGE);
}

void MailsData::sortIn(const MailVo& mail) {
    mailList.push_back(mail);
    switch (groupOf(mail.type)) {
        case Group::battle:
            return battleMail.push_back(mail);
        case Group::friends:
            return friendMail.push_back(mail);
        case Group::system:
            return systemMail.push_back(mail);
        case Group::none:
            return;
    }
}

void MailsData::addMail(Mails mails) {
    if (file_ == File::unread) readFile();
    std::ranges::stable_sort(mails, {}, &MailVo::time);
    int id = allMail_.empty() ? 0 : std::ranges::max(allMail_, {}, &MailVo::id).id;
    for (MailVo& mail : mails) {
        mail.id = ++id;
        mail.selfUid = GameData::uid;
        allMail_.push_back(mail);
        sortIn(mail);
        newMailNum++;
    }
    tell(MAILCHANGE);
    save();
}

void MailsData::delMail(int id) {
    for (Mails* list : {&allMail_, &mailList, &battleMail, &friendMail, &systemMail})
        std::erase_if(*list, [id](const MailVo& mail) { return mail.id == id; });
    tell(MAILCHANGE);
    save();
}

void MailsData::agree(int id) {
    for (Mails* list : {&allMail_, &mailList, &friendMail})
        for (MailVo& mail : *list)
            if (mail.id == id) mail.isAgree = 1;
    save();
}

/// At once, but once a frame at most: a burst of letters would write the whole file for each.
void MailsData::save() {
    unsaved_ = true;
    if (savesOfFrame_++ > 0) return;
    write();
    rt::after(*this, 0, [this] {
        if (std::exchange(savesOfFrame_, 0) > 1) save();
    });
}

void MailsData::write() {
    if (file_ != File::read) return;
    std::string text;
    for (const MailVo& mail : allMail_) {
        if (!text.empty()) text += SEPARATOR;
        text += encode(mail);
    }
    unsaved_ = !rt::Files::write(filePath(), text);
}
