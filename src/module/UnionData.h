#pragma once

#include "module/Unanswered.h"
#include "module/UnionFightState.h"
#include "net/league.h"

/// The player's league, what its offices allow him, and the leagues that he could join.
///
/// Whatever the server says reaches the leagues' screens as an event of this model: a change of what is kept
/// here by one of the names below, anything else by the name of its message (`pass` and `onReply`).
class UnionData : public UnionFightState, public rt::Owner {
public:
    /// `myUnion` has come.
    static constexpr std::string_view LOADUNIONINFO = "LOADUNIONINFO";
    /// There are other leagues to join; the player has applied to one of them, or thought better of it.
    static constexpr std::string_view CHANGEUNIONJOINDATA = "changeUnionJoinData",
                                      REQUESTEDJOIN = "requestedJoin";
    /// Somebody wants to join, or his wish has been decided.
    static constexpr std::string_view APPLICATIONS = "applications";

    static UnionData& gi();

    template <class Reply>
    void pass(const Reply& reply) const {
        tell(Reply::messageInfo.name, reply);
    }
    template <class Reply, class F>
    void onReply(const rt::Owner& owner, F fn) {
        on(Reply::messageInfo.name, owner, [fn](const rt::ParamEvent& event) { fn(*event.get<Reply>()); });
    }

    // ---- His league ----

    /// A lord may join a league from this level on.
    static constexpr int unlockLevel = 15;
    /// Negative: no league.
    int myUnionId = 0;
    enum Post { MEMBER = 1, VICE_LEADER, LEADER };
    int myUnionTitle = 0;
    bool leads() const { return myUnionTitle == VICE_LEADER || myUnionTitle == LEADER; }
    /// The player's office; 0 until the server has told it.
    int officialLv = 0;

    /// Opens the league's home, or the entry page for a lord without a league.
    void onUnionIcon() const;

    const protocol::SseLeagueLoad& myUnion() const { return myUnion_; }
    void setMyUnion(const protocol::SseLeagueLoad& league);
    void changeNotice(const std::string& words);
    void noticeChanged();

    /// Who wants to join it.
    const std::vector<protocol::ApplyInfo>& applications() const { return applications_; }
    void setApplications(std::vector<protocol::ApplyInfo> list);
    void decide(const std::string& uid, bool approve);
    /// A decision has been carried out.
    void reduseArray();

    // ---- Other leagues ----

    /// Those that he can join, and what the server wants back for the next ones.
    const std::vector<protocol::LeagueInfo>& getJoinDatas() const { return joindatas_; }
    int joindataPage = 0;
    void setJoinDatas(std::vector<protocol::LeagueInfo> list, int page);
    bool hasApplied(int leagueId) const;
    /// Applies, or withdraws his application.
    void requestJoin(int leagueId);
    void joinRequested(const protocol::SseLeagueApply& reply);

    /// Where the next league that the server describes is shown.
    enum InfoPlace { MEMBERS = 1, WINDOW };
    int SseLeagueInfoType = MEMBERS;
    void loadMembers();
    void lookAt(int leagueId);

    // ---- Tables ----

    /// What a league of this level may do; a row without cells for an unknown one.
    static const TableRow& getUnionTXT(int level);
    static int getMaxMember(int level) { return getUnionTXT(level).number("menber"); }
    static int getMaxExp(int level) { return getUnionTXT(level).number("Exp"); }
    /// "12/26": so many members of as many as the level allows.
    static std::string members(int count, int level);

    /// All offices, the lowest first.
    static std::vector<const TableRow*> getUnionOfficial();
    /// A row without cells for an unknown one.
    static const TableRow& getOfficial(int office);
    /// How much an office raises the caps of equipment and of skills.
    static int getEquipLv(int office) { return getOfficial(office).number("Equiplevel"); }
    static int getSkillLv(int office) { return getOfficial(office).number("Skilllevel"); }
    /// What the league calls a post.
    static std::string getMemberTitle(int post);

private:
    struct Application {
        int leagueId;
        bool cancel;
        bool operator==(const Application&) const = default;
    };

    UnionData();
    template <class Reply, class Wish>
    void await(Unanswered<Wish>& sent);

    protocol::SseLeagueLoad myUnion_;
    std::vector<protocol::ApplyInfo> applications_;
    std::vector<protocol::LeagueInfo> joindatas_;
    Unanswered<std::string> sentNotices_, sentDecisions_;
    Unanswered<Application> sentApplications_;
};
