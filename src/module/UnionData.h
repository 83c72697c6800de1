#pragma once

/// The player's league, and what its offices allow him.
class UnionData {
public:
    static UnionData& gi();

    /// Negative: no league.
    int myUnionId = 0;
    /// 1 member, 2 vice leader, 3 leader.
    int myUnionTitle = 0;
    /// The player's office; 0 until the server has told it.
    int officialLv = 0;

    /// The last act of the city war: 0 bandits, 1 attack, 2 tax; -1 none. And what the last tax brought.
    int type = -1;
    struct Tax {
        int silvercount = 0, scorecount = 0;
    } taxObj;

    /// How much an office raises the caps of equipment and of skills.
    static int getEquipLv(int office);
    static int getSkillLv(int office);
    /// Its name; empty for an unknown one.
    static std::string getOfficial(int office);
    /// What the league calls a post: see `myUnionTitle`.
    static std::string getMemberTitle(int post);

    /// A lord in a league may hold an office from level 15 on.
    static constexpr int minLevel = 15;

private:
    UnionData() = default;
};
