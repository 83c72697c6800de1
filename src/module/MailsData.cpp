/*
 * Keeps the mail of all accounts in one file on the device, and lists the current account's mail
 * by group. Text from the file is cut into pieces, decoded and handed to setData, which numbers
 * the records and fills the lists; delivered mail comes in through addMail and joins the same
 * lists. Changes are made in memory first, then save rewrites the file. The file must have been
 * read before it may be written: file_ records that, and unsaved_ marks changes that have not
 * reached it.
 */
#include "module/MailsData.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "runtime/Files.h"
#include "runtime/Report.h"
#include "util/CheckBanWords.h"
#include "util/DataUtil.h"
#include "util/Json.h"

namespace {

using Group = MailVo::Group;

constexpr std::string_view SEPARATOR = "|$|";

std::string encode(const MailVo& mail) {
    const nlohmann::json sender = mail.uid.empty() ? nlohmann::json() : nlohmann::json(mail.uid);
    std::string text = jsonText({{"id", mail.id},
                                 {"uid", sender},
                                 {"name", mail.name},
                                 {"content", mail.content},
                                 {"time", mail.time},
                                 {"type", mail.type},
                                 {"isAgree", mail.isAgree},
                                 {"selfUid", mail.selfUid}});
    // A letter may say what separates the records; JSON can write the same character another way.
    for (size_t at = 0; (at = text.find(SEPARATOR, at)) != text.npos;) text.replace(at + 1, 1, "\\u0024");
    return text;
}

// A field that is missing or of another type becomes an empty text or 0, so one odd field does not
// cost the whole record. The stored id is not taken over, since setData numbers the records again.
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
    return MailVo{.uid = words("uid"),
                  .name = words("name"),
                  .content = words("content"),
                  .time = number("time"),
                  .type = number("type"),
                  .isAgree = number("isAgree"),
                  .selfUid = words("selfUid")};
}

// The pieces are views into the given text, which has to outlive them. "a|$|b" gives "a" and "b";
// a separator at the very end adds no empty piece.
std::vector<std::string_view> piecesOf(std::string_view text) {
    std::vector<std::string_view> pieces;
    while (!text.empty()) {
        const size_t end = text.find(SEPARATOR);
        pieces.push_back(text.substr(0, end));
        text.remove_prefix(end == text.npos ? text.size() : end + SEPARATOR.size());
    }
    return pieces;
}

/// Empty where there is no file; none when it can't be read.
std::optional<std::string> textOfFile() {
    std::optional<std::string> text = rt::Files::read(DataUtil::filePath());
    if (!text && !rt::Files::exists(DataUtil::filePath())) return "";
    return text;
}

}  // namespace

// The ranges depend on the order of Kind. Friends are tested before the system range, which spans
// 0 to 17 and would otherwise take in 5 and 7; 6 lies between them and stays a system mail. A type
// such as 18 belongs to no group.
MailVo::Group MailVo::group() const {
    if (type >= CHIP_LOST && type <= RANK_KEPT) return Group::battle;
    if (type == LETTER || type == INVITATION) return Group::friends;
    return type >= NOTICE && type <= SALARY ? Group::system : Group::none;
}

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
    // The write did not succeed, so the lists in memory are the sole copy of the new mail and must
    // not be replaced.
    if (unsaved_) return;
    const std::optional<std::string> text = textOfFile();
    file_ = text ? File::read : File::unreadable;
    if (file_ == File::unreadable) rt::report("the mail file can't be read, and is left alone");
    if (text && !text->empty()) read(piecesOf(*text));
}

void MailsData::read(const std::vector<std::string_view>& pieces) {
    Mails records;
    for (const std::string_view piece : pieces)
        if (std::optional<MailVo> mail = decode(piece)) records.push_back(std::move(*mail));
    setData(std::move(records));
}

void MailsData::setData(Mails records) {
    allMail = std::move(records);
    for (Mails* list : {&mailList, &battleMail, &friendMail, &systemMail}) list->clear();
    int id = 0;
    for (MailVo& record : allMail) {
        // Numbered before the account is checked, so an id is unique across all accounts and names
        // the same mail in each list. delMail depends on that.
        record.id = id++;
        if (record.selfUid != GameData::uid) continue;
        // The word check works on a copy: allMail keeps the words as received, and those are what
        // write puts in the file.
        MailVo mail = record;
        if (mail.group() == Group::battle || mail.group() == Group::friends)
            mail.content = CheckBanWords::check(mail.content);
        sortIn(mail);
    }
    tell(MAILCHANGE);
}

void MailsData::sortIn(const MailVo& mail) {
    mailList.push_back(mail);
    switch (mail.group()) {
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
    // Without this the new ids could clash with those in the file, and write would refuse to store
    // the mail.
    if (file_ == File::unread) readFile();
    std::ranges::stable_sort(mails, {}, &MailVo::time);
    // One above the highest id, not the number of mails: with 0, 1 and 2 held and 1 deleted, the
    // size would give 2 again, while this gives 3.
    int id = allMail.empty() ? 0 : std::ranges::max(allMail, {}, &MailVo::id).id + 1;
    for (MailVo& mail : mails) {
        mail.id = id++;
        mail.selfUid = GameData::uid;
        allMail.push_back(mail);
        sortIn(mail);
        newMails_[mail.group()]++;
    }
    tell(MAILCHANGE);
    save();
}

int MailsData::newMailNum() const {
    int sum = 0;
    for (const auto& [group, count] : newMails_) sum += count;
    return sum;
}

// Drops the whole count of a group at its first mail; further mails of that group find nothing
// left to erase.
void MailsData::listed(const Mails& mails) {
    for (const MailVo& mail : mails) newMails_.erase(mail.group());
}

void MailsData::delMail(int id) {
    for (Mails* list : {&allMail, &mailList, &battleMail, &friendMail, &systemMail})
        std::erase_if(*list, [id](const MailVo& mail) { return mail.id == id; });
    tell(MAILCHANGE);
    save();
}

void MailsData::agreeWith(std::string_view uid) {
    const auto waits = [uid](const MailVo& mail) {
        return mail.type == MailVo::INVITATION && !mail.isAgree && mail.uid == uid &&
               mail.selfUid == GameData::uid;
    };
    // Spares rewriting the file when no invitation of this player is waiting.
    if (std::ranges::none_of(friendMail, waits)) return;
    // The lists hold separate copies, so the mark has to be set in each one that can contain an
    // invitation.
    for (Mails* list : {&allMail, &mailList, &friendMail})
        for (MailVo& mail : *list)
            if (waits(mail)) mail.isAgree = 1;
    save();
}

// The first call writes at once, later ones in the same frame are just counted. After three calls
// the callback finds 3 and saves once more for the other two; the callback of that save finds 1
// and stops.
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
    // Another account may play in another window: its letters stay as the file has them now.
    const std::optional<std::string> present = textOfFile();
    if (!present) return;
    std::string text;
    const auto add = [&text](std::string_view record) {
        if (!text.empty()) text += SEPARATOR;
        text += record;
    };
    // Own letters are known by this without being read: the words of others can't say it, as their quotes are
    // escaped.
    const std::string own = R"("selfUid":)" + jsonText(GameData::uid);
    // Letters of other accounts are carried over as the text they had, without being encoded
    // again. Pieces that do not decode are dropped here.
    for (const std::string_view piece : piecesOf(*present)) {
        if (piece.find(own) != piece.npos) continue;
        if (const auto mail = decode(piece); mail && mail->selfUid != GameData::uid) add(piece);
    }
    // Own letters come from memory alone, which is how deletions and accepted invitations reach
    // the file.
    for (const MailVo& mail : allMail)
        if (mail.selfUid == GameData::uid) add(encode(mail));
    // After a failed write the mark stays, so readFile tries again before it replaces the lists.
    unsaved_ = !DataUtil::writeFile(text);
}
