#pragma once

#include "net/league_war.h"
#include "scenes/union/UnionScene.h"

/// The chests that the league has won in the war; its leader shares them out.
class FightRewards : public UnionScene {
public:
    FightRewards();

    void setData(std::vector<protocol::info> members, int boxes);
    void flushBox(int boxes);
    /// Who got how many, in the server's lines.
    void setRecord(const std::vector<std::string>& lines);

protected:
    void shown() override;

private:
    void openMembers();
    void openRecords();
    void open(bool records);
};
