#pragma once

#include "net/gate_challenge.h"
#include "uiComponent/View.h"

// What the page of the gate challenge shows, one at a time. Each has an `update` that reads `BloodData`;
// `sinks` says how far down it stands where the page is higher than needed, from 0 to 1.

/// The day's best, and the start of a run.
class HomePage : public View {
public:
    static constexpr double sinks = 1;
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
    static constexpr double sinks = 0.5;
    BuffSelect();
    void update();
};

/// The three opponents at a gate.
class RoundTab : public View {
public:
    static constexpr double sinks = 0.5;
    RoundTab();
    void update();

private:
    void showNpc(const std::string& panel, const protocol::BloodNpcData& npc);
};

/// Buffs for stars, before a gate.
class BuffSelectTab : public View {
public:
    static constexpr double sinks = 0.5;
    BuffSelectTab();
    void update();

private:
    static void buy(size_t offer);
};

/// What five gates have brought.
class RewardTab : public View {
public:
    static constexpr double sinks = 0.5;
    RewardTab();
    void update();

private:
    void showItems();
};
