#pragma once

#include "module/vo/HeroVo.h"
#include "scenes/event/IEventTab.h"

/// The page on which famous generals are recruited: each recruit has its own price and its own general.
class GreatSoldierTab : public IEventTab {
public:
    GreatSoldierTab();

protected:
    void shown() override { updata(); }
    void hidden() override { rt::Clock::gi().cancel(turning_); }

private:
    using Step = protocol::ActiveFomousItem;

    using IEventTab::setData;

    void layOut(double taller);
    void initInfo();
    void getData();
    void updata();
    void setData(const Step& step);
    void lookHeroInfo();
    void showIntimacy();
    void showItem();
    void turnPreview();
    void setMoney();
    void zhaomu();

    /// The terms on show, none at first.
    std::optional<Step> step_;
    HeroPtr hero_;
    /// Other generals come past, some at a time.
    size_t preview_ = 0;
    rt::Clock::Call turning_ = 0;
};
