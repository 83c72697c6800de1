#pragma once

#include <deque>

#include "module/WorldBossData.h"
#include "uiComponent/View.h"

/// The fight of all players against a world boss: his life, the best fighters, and every bite that somebody
/// takes out of him.
class WorldBossBattle : public Scene {
public:
    WorldBossBattle();

    /// Joins the fight against this boss.
    static void open(int type);

protected:
    void shown() override;
    void hidden() override;

private:
    void layOut();
    void enter(int type);
    void goOn();
    const WorldBossData::Status& status() const { return WorldBossData::gi().statusOf(*type_); }
    void showFight();
    void showRanking(const std::vector<BossRanking::Row>& ranking);
    void showLife(int hp, bool softly = true);

    void tick();
    void showWait(int seconds);
    void attack(int kind, int price = 0);

    // What others do, one after the other
    void showReport(const WorldBossData::Report& report);
    void addLine(const WorldBossData::Report& report);
    void hitBoss(const WorldBossData::Report& report);
    void clearReport();

    /// The log and the caption of the ranking.
    std::shared_ptr<rt::Node> panel_;
    /// Of the boss; none until `enter`.
    std::optional<int> type_;
    int maxHp_ = 0;
    bool begun_ = false;
    std::deque<std::string> log_;
    /// The attack that is being shown.
    std::shared_ptr<View> attacker_;
    std::shared_ptr<rt::Node> damage_;
};
