#pragma once

#include "app/GameData.h"
#include "net/social.h"
#include "runtime/Dispatcher.h"

/// One mail, as it is kept on the device.
struct MailVo {
    /// What `type` says.
    enum Kind {
        NOTICE = 0,
        CHIP_LOST = 1,
        CHIP_KEPT = 2,
        RANK_LOST = 3,
        RANK_KEPT = 4,
        LETTER = 5,
        SYSTEM_LETTER = 6,
        INVITATION = 7,
        GATE_PRIZE = 8,
        GRAIN_KEPT = 9,
        GRAIN_LOST = 10,
        GRAIN_ARRIVED = 11,
        BOSS_KILL = 12,
        BOSS_RANK = 13,
        BOSS_AUTO = 14,
        LEAGUE_NEWS = 15,
        NEW_OFFICE = 16,
        SALARY = 17,
    };
    /// The tab of the mailbox that lists it, besides that of all mail.
    enum class Group { none, battle, friends, system };

    int id = 0;
    std::string uid, name, content;
    /// Server time in seconds; 0 for system letters.
    int time = 0;
    int type = 0;
    /// An invitation that was accepted.
    int isAgree = 0;
    /// The account that received it.
    std::string selfUid;

    Group group() const;
};

/// The mailbox: what the server delivers is kept in one file on the device until the player deletes it.
class MailsData : public rt::Dispatcher, public rt::Owner {
public:
    /// The lists have changed.
    static constexpr std::string_view MAILCHANGE = "mailChange";
    static constexpr std::string_view mailPath = GameData::mailFile;

    using Mails = std::vector<MailVo>;

    static MailsData& gi();

    /// The records of the file, of every account, as they were received.
    Mails allMail;
    /// The mails of this account, oldest delivery first; and by tab of the mailbox.
    Mails mailList, battleMail, friendMail, systemMail;
    /// How many came that the mailbox has not listed yet.
    int newMailNum() const;
    /// The mailbox lists these, which are all mails of their groups.
    void listed(const Mails& mails);

    /// Reads the file and asks the server for news and new mail.
    void loadMail();
    /// Takes the pieces of the file; one that is no record is left out.
    void read(const std::vector<std::string_view>& pieces);
    /// Numbers the records anew, and lists those of this account.
    void setData(Mails records);
    void addMail(Mails mails);
    void delMail(int id);
    /// This player has become a friend: his invitations count as accepted.
    void agreeWith(std::string_view uid);
    /// At once, but once a frame at most: a burst of letters would write the whole file for each.
    void save();

private:
    MailsData() = default;
    void readFile();
    void sortIn(const MailVo& mail);
    void write();

    std::map<MailVo::Group, int> newMails_;
    /// It holds the mail of all accounts, so only one that has been read is written.
    enum class File { unread, read, unreadable } file_ = File::unread;
    bool unsaved_ = false;
    int savesOfFrame_ = 0;
};
