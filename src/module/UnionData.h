#pragma once

#include "net/league.h"
#include "runtime/Dispatcher.h"
#include "util/TXT.h"

/// The player's league, what its offices allow him, and how the leagues' war for cities stands.
///
/// What the server answers to a league screen is told here by the name of its message and carries it.
class UnionData : public rt::Dispatcher {
public:
    /// Somebody wants to join, or his wish has been decided.
    static constexpr std::string_view APPLICATIONS = "applications";

    static UnionData& gi();

    /// Negative: no league.
    int myUnionId = 0;
    enum Post { MEMBER = 1, VICE_LEADER, LEADER };
    int myUnionTitle = 0;
    bool leads() const { return myUnionTitle == VICE_LEADER || myUnionTitle == LEADER; }
    /// The player's office; 0 until the server has told it.
    int officialLv = 0;

    /// The leagues that he can join, and what the server wants back for the next ones.
    std::vector<protocol::LeagueInfo> joindatas;
    int joindataPage = 0;
    /// Who wants to join his league.
    std::vector<protocol::ApplyInfo> applications;
    void setApplications(std::vector<protocol::ApplyInfo> list);

    /// Where the next league that the server describes is shown; whoever asks sets it.
    enum InfoPlace { MEMBERS = 1, WINDOW };
    int SseLeagueInfoType = MEMBERS;

    // ---- The war for cities ----

    /// Attacks (or fights with bandits) and taxes left today, and the seconds until the next one.
    int count1 = 0, count2 = 0, cd1 = 0, cd2 = 0;
    /// Won from bandits.
    int star = 0;
    /// What the league has gained, in percent: life, attack, defence, intelligence.
    std::vector<int> buffList;
    /// The last act, -1 for none; and what the last tax brought.
    enum WarAct { BANDITS, ATTACK, TAX };
    int type = -1;
    struct Tax {
        int silvercount = 0, scorecount = 0;
    } taxObj;

    static std::vector<const TableRow*> getCityArray();
    /// One without cells for an unknown city.
    static const TableRow& getCityData(int id);
    /// What has happened, the latest first, as markup.
    static std::string analyzeLog(const std::vector<std::string>& lines, bool withTime);
    static std::string fightResult(int stars);

    // ---- Tables ----

    /// What a league of this level may do; a row without cells for an unknown one.
    static const TableRow& getUnionTXT(int level);
    /// "12/26": so many members of as many as the level allows.
    static std::string members(int count, int level);
    static int getMaxExp(int level) { return getUnionTXT(level).number("Exp"); }

    /// All offices, the lowest first.
    static std::vector<const TableRow*> getUnionOfficial();
    /// How much an office raises the caps of equipment and of skills.
    static int getEquipLv(int office);
    static int getSkillLv(int office);
    /// Its name; empty for an unknown one.
    static std::string getOfficial(int office);
    /// What the league calls a post.
    static std::string getMemberTitle(int post);

    /// A lord may join a league from this level on.
    static constexpr int minLevel = 15;

private:
    UnionData() = default;
};
