#pragma once

#include "net/gate_challenge.h"
#include "uiComponent/View.h"

// What the page of the gate challenge shows, one at a time.

/// The day's best, and the start of a run.
class HomePage : public View {
public:
    HomePage();
    void update();

protected:
    void shown() override { resumed_ = false; }

private:
    static void start();

    /// Once for each showing: a refusal brings fresh figures, and those must not ask again.
    bool resumed_ = false;
};

/// The choice of the free opening buff.
class BuffSelect : public View {
public:
    BuffSelect();
    void setData(int lastMaxStar, int preBuff);
};

/// The three opponents at a gate.
class RoundTab : public View {
public:
    explicit RoundTab(bool tall);
    void update();

private:
    void showNpc(const std::string& panel, const protocol::BloodNpcData& npc);
};

/// Buffs for stars, before a gate.
class BuffSelectTab : public View {
public:
    BuffSelectTab();
    void update();

private:
    static void buy(size_t offer);
};

/// What five gates have brought.
class RewardTab : public View {
public:
    RewardTab();
    void setData();

private:
    void showItems();
};
