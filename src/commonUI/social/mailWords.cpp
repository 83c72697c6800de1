/*
 * Turns a mail's type and content into the markup that the mailbox shows. mailWords() splits the
 * content at its commas once, and each type reads its fields by position; rewards() and cargo()
 * walk the pairs of id and count that may follow, and leagueNews() reads a kind of its own from
 * the first field. mailHasAge() judges by type alone.
 */
#include "commonUI/social/mailWords.h"

#include "module/UnionData.h"
#include "runtime/TextField.h"
#include "util/CommaFields.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

// Escaped so that no character of a name is read as markup. The lookup is dereferenced, so the id
// must be one that DataUtil knows.
std::string nameOf(int id) { return rt::TextField::escaped(DataUtil::getItemDataById(id)->name()); }

/// "大包子2，银两500"
std::string rewards(const CommaFields& parts, size_t first) {
    std::string list;
    // Pairs of id and count start at first. From "101,2,0,0,102,500" and 0 this takes 101 with 2
    // and 102 with 500, and passes over the pair with id 0.
    for (size_t i = first; i < parts.size(); i += 2) {
        // Skipped before the separator is added, or an empty pair would leave a stray comma.
        if (parts.raw(i).empty() || parts.raw(i) == "0") continue;
        if (!list.empty()) list += "，";
        list += nameOf(parts.number(i)) + parts.text(i + 1);
    }
    return list;
}

/// What a cart has brought besides silver, each thing after a comma.
std::string cargo(const CommaFields& parts, size_t first) {
    std::string list;
    for (size_t i = first; i < parts.size(); i += 2) {
        const int id = parts.number(i);
        const std::string name = "[" + nameOf(id) + "]";
        const std::string count = std::to_string(parts.number(i + 1)) + Locales::Get("个");
        // The comma leads even the first thing, because mailWords() appends this list to a
        // finished sentence.
        list += "，";
        switch (DataUtil::getType(id)) {
            case DataUtil::EQUIP:
            case DataUtil::ITEM:
            case DataUtil::SKILL:
            case DataUtil::STAR:
                list += name + count;
                break;
            case DataUtil::HERO:
                // Heroes and horses are named without their count.
                list += Locales::Get("武将") + name;
                break;
            case DataUtil::SOUL:
                // A soul goes by the name of its hero: its row in SOUL_TXT gives the role_id, and
                // that is looked up instead of id.
                list += "[" + nameOf(ConfigData::table(ConfigData::SOUL_TXT).row(id).number("role_id")) +
                        "]" + Locales::Get("魂魄") + count;
                break;
            case DataUtil::HORSE:
                list += Locales::Get("坐骑") + name;
                break;
            default:
                break;
        }
    }
    return list;
}

// Field 0 is the kind, field 1 the post of the member who acted, and field 2 a text to follow it.
// Kind 3 differs: "3,1,2" says that the holder of post 1 has changed the reader's post to 2. An
// unknown kind gives no words.
std::string leagueNews(const CommaFields& parts) {
    const std::string post = UnionData::getMemberTitle(parts.number(1));
    const std::string_view kind = parts.raw(0);
    if (kind == "0") return post + parts.text(2) + Locales::Get("批准您加入联盟");
    if (kind == "1") return post + parts.text(2) + Locales::Get("将您移出联盟");
    if (kind == "2") return post + parts.text(2) + Locales::Get("将盟主位置传位给您");
    if (kind == "3")
        return post + Locales::Get("将您的职位变更为") + UnionData::getMemberTitle(parts.number(2));
    if (kind == "4") return post + parts.text(2) + Locales::Get("拒绝您加入联盟");
    return {};
}

}  // namespace

std::string mailWords(const MailVo& mail) {
    std::string content = mail.content;
    // Removed before the split, so that no carriage return clings to a field and spoils a
    // comparison such as the one with "0".
    std::erase(content, '\r');
    const CommaFields parts(content);
    // Field 0 is read only when a boss mail calls this; 1 picks the first name and any other
    // number the second.
    const auto boss = [&] { return Locales::Get(parts.number(0) == 1 ? "南蛮入侵" : "北伐乌桓"); };
    switch (mail.type) {
        case MailVo::CHIP_LOST:
            return Locales::Get("mailChipFail", {{"v1", nameOf(parts.number(0))}});
        case MailVo::CHIP_KEPT:
            return Locales::Get("mailChipSuccess", {{"v1", nameOf(parts.number(0))}});
        case MailVo::RANK_LOST:
            return Locales::Get("mailBattleFail");
        case MailVo::RANK_KEPT:
            return Locales::Get("mailBattleSuccess");
        case MailVo::LETTER:
            // Uses the content whole rather than its fields, as a letter may contain commas
            // itself.
            return rt::TextField::escaped(content);
        case MailVo::INVITATION:
            return Locales::Get("mailFriendInvite", {{"v1", rt::TextField::escaped(mail.name)}});
        case MailVo::GATE_PRIZE:
            return Locales::Get("mailChuangGuan", {{"v1", rewards(parts, 0)}});
        case MailVo::GRAIN_KEPT:
            return Locales::Get("mailSnatchedWin");
        case MailVo::GRAIN_LOST:
            return Locales::Get("mailSnatchedFail", {{"v1", parts.text(0)}, {"v2", parts.text(1)}});
        case MailVo::GRAIN_ARRIVED:
            // Fields 0 and 1 go into the sentence, and the pairs of the cargo begin at 2.
            return Locales::Get("mailGrainComplete", {{"v1", parts.text(0)}, {"v2", parts.text(1)}}) +
                   cargo(parts, 2);
        case MailVo::BOSS_KILL:
            return Locales::Get("mailBossKill", {{"v1", boss()}, {"v2", rewards(parts, 1)}});
        case MailVo::BOSS_RANK:
            // The rank arrives counted from 0, so a field of 0 reads as 1. It takes up field 1,
            // which is why the rewards start at 2 here and at 1 for the other boss mails.
            return Locales::Get("mailBossRank",
                                {{"v1", boss()}, {"v2", parts.number(1) + 1}, {"v3", rewards(parts, 2)}});
        case MailVo::BOSS_AUTO:
            return Locales::Get("mailBoosAutoReward", {{"v1", boss()}, {"v2", rewards(parts, 1)}});
        case MailVo::LEAGUE_NEWS:
            return leagueNews(parts);
        case MailVo::NEW_OFFICE:
            return Locales::Get("恭喜您官衔升级到") +
                   Locales::Get(UnionData::getOfficial(parts.number(0)).text("Name"));
        case MailVo::SALARY:
            return Locales::Get("mailSalary", {{"v1", parts.text(1)}});
        default:
            return content;
    }
}

bool mailHasAge(const MailVo& mail) {
    // Types not listed count as having an age, so a new type shows its time unless it is added
    // here.
    static constexpr int ageless[] = {MailVo::NOTICE,    MailVo::SYSTEM_LETTER, MailVo::GATE_PRIZE,
                                      MailVo::BOSS_KILL, MailVo::BOSS_RANK,     MailVo::BOSS_AUTO};
    return std::ranges::find(ageless, mail.type) == std::end(ageless);
}
