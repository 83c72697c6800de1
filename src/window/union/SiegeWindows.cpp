/*
 * Runs the small windows of the league war: a fight with bandits, a city to tax, guard or attack,
 * a troop bonus to choose, and the outcome of a tax. Bandit fights, taxes and attacks go through
 * act(), which checks the wait and the remaining count in UnionData before WebManager sends
 * anything. The tax result works the other way: it reads UnionData::taxObj when told of a success
 * and empties it when its button closes it.
 */
#include "window/union/SiegeWindows.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

/// Sends the act, or tells why not; whether it was sent.
bool act(UnionData::WarAct act, int city, int wait, int count, std::string_view tired,
         std::string_view none) {
    // The wait is named first when both stand in the way: wait 30 with count 0 shows the tired
    // text, wait 0 with count 0 the other.
    const bool may = wait <= 0 && count > 0;
    if (may)
        WebManager::gi().unionWar(act, city);
    else
        showTip(wait > 0 ? tired : none);
    return may;
}

// ---- Bandits ----

class jiaofeiTip : public Window {
public:
    explicit jiaofeiTip(int city) : Window("union_jiaofei") {
        name = "jiaofeiTip";
        text("tf_title", Locales::Get(UnionData::getCityData(city).text("name")));
        markup("tf_info", Locales::Get("jiaofeidec"));
        closeButton();
        button("btn", Locales::Get("剿匪"), [this, city] { fight(city); });
    }

private:
    void fight(int city) {
        const UnionData& league = UnionData::gi();
        // Shares cd1 and count1 with the attack on a city. A refusal leaves the window open.
        if (act(UnionData::BANDITS, city, league.cd1.left(), league.count1,
                "主公您刚刚剿过匪，请歇会再来吧！", "今天已经没有剿匪次数了，请明天再来"))
            close();
    }
};

// ---- A city in the siege ----

class GongChengTip : public Window {
public:
    // Copies what it needs and keeps no reference to the city, so the button acts on the guards
    // and mode as they were at opening.
    explicit GongChengTip(const WarCity& city)
        : Window("union_gongcheng"),
          city_(city.id),
          guards_(int(city.uidlist.size())),
          mostGuards_(UnionData::getCityData(city.id).number("Garrisonnumber")),
          mode_(modeOf(city)) {
        name = "GongChengTip";
        const TableRow& row = UnionData::getCityData(city.id);
        text("tf_title", Locales::Get(row.text("name")));
        const bool held = city.held();
        frame("body", held ? 1 : 2);
        if (held) {
            text("body.tf_label1", Locales::Get("城主"));
            text("body.tf_master", city.mastername + "      lv" + std::to_string(city.masterlv));
        }
        text("body.tf_label2", Locales::Get(held ? "驻防人数" : "可驻防人数"));
        // With 3 guards of 10, a held city shows 3/10, a free one just 10.
        text("body.tf_num", (held ? std::to_string(guards_) + "/" : "") + std::to_string(mostGuards_));
        text("body.tf_label3", Locales::Get("征税可收获"));
        markup("body.tf_tax", taxOf(row));
        closeButton();
        // Indexed by Mode, which starts at 1, hence the blank first entry; a new mode needs its
        // label at the same place.
        constexpr std::string_view labels[] = {"", "征税", "驻防", "攻城"};
        button("btn", Locales::Get(labels[mode_]), [this] { go(); });
    }

private:
    enum Mode { TAX = 1, GARRISON, ATTACK };

    // The order of the questions decides: isGuarded() comes before isOwn(), so the player's own
    // city gives TAX when guarded and GARRISON otherwise. A city that is not held gives TAX for
    // type 1 and ATTACK for the rest.
    static Mode modeOf(const WarCity& city) {
        constexpr int taxedFreely = 1;
        if (!city.held()) return UnionData::getCityData(city.id).number("type") == taxedFreely ? TAX : ATTACK;
        if (city.isGuarded()) return TAX;
        return city.isOwn() ? GARRISON : ATTACK;
    }

    /// A lord's level raises it by a fifth of the city's tax.
    static std::string taxOf(const TableRow& row) {
        const int base = row.number("Taxgold");
        // Base 7 at level 1 makes 7 + 1.4 = 8.4, and the cast cuts it to 8.
        return Locales::Get("Taxation", {{"v1", int(base + UserData::gi().level * 0.2 * base)},
                                         {"v2", row.text("Taxpoints")}});
    }

    void go() {
        // Closes whatever follows, unlike fight(). A garrison has neither wait nor count here,
        // only the room for guards.
        close();
        const UnionData& league = UnionData::gi();
        if (mode_ == TAX)
            act(UnionData::TAX, city_, league.cd2.left(), league.count2, "主公您刚刚征过税，请歇会再来吧！",
                "主公您的征税次数已经用完了！");
        else if (mode_ == ATTACK)
            act(UnionData::ATTACK, city_, league.cd1.left(), league.count1,
                "主公您刚刚攻过城，请歇会再来吧！", "主公您的攻城次数已经用完了！");
        else if (guards_ < mostGuards_)
            WebManager::gi().unionTD(city_);
        else
            showTip("驻防人数已满");
    }

    int city_, guards_, mostGuards_;
    Mode mode_;
};

// ---- Stars for the league's troops ----

class UnionSelectStar : public Window {
public:
    UnionSelectStar() : Window("union_selectstar") {
        name = "UnionSelectStar";
        const int star = UnionData::gi().star;
        markup("tf_info", Locales::Get("selectsatrdec", {{"v1", star}, {"v2", star}}));
        // As the server numbers them.
        constexpr std::string_view buttons[] = {"btn_hp", "btn_atk", "btn_def", "btn_zhi"};
        // The index serves both as place in buffList and as the attribute sent by unionBuff(), so
        // the buttons cannot be reordered alone.
        for (size_t i = 0; i < std::size(buttons); i++) {
            const int buff = UnionData::gi().buffList[i];
            text(std::string(buttons[i]) + ".num", std::to_string(buff) + "%");
            button(buttons[i], [this, i, buff] { choose(int(i), buff); });
        }
        // It has no way out but a choice, so it ends with the state of the war that it was made for.
        on(UnionData::gi(), UnionData::WAR_LOADED, [this] { close(); });
    }

private:
    void choose(int attribute, int buff) {
        // A full attribute leaves the window open, so that another can be chosen.
        if (buff >= UnionData::mostBuff) return showTip("单项属性不能超过100%");
        close();
        WebManager::gi().unionBuff(attribute);
    }
};

// ---- Tax ----

class TaxtionResult : public Window {
public:
    TaxtionResult() : Window("union_tax") {
        name = "TaxtionResult";
        button("btn_close", [this] { leave(); });
    }

    // May be called again on a window already shown, so it sets title and frame for both outcomes.
    void setData(bool success) {
        text("tf_title", Locales::Get(success ? "征税成功" : "征税失败"));
        frame("body", success ? 1 : 2);
        if (!success) {
            text("body.tf_fail", Locales::Get("主公在征税期间遭遇暴民，战斗失败，未能成功征税"));
            return;
        }
        const UnionData::Tax& tax = UnionData::gi().taxObj;
        text("body.tf_info", Locales::Get("恭喜主公获得奖励"));
        text("body.tf_label1", Locales::Get("银两"));
        text("body.tf_silver", tax.silvercount);
        text("body.tf_label2", Locales::Get("联盟积分"));
        text("body.tf_score", tax.scorecount);
    }

private:
    void leave() {
        UnionData::gi().taxObj = {};
        close();
    }
};

}  // namespace

void openJiaofeiTip(int cityId) { WindowManager::gi().addWindow(std::make_shared<jiaofeiTip>(cityId), true); }

void openGongChengTip(const WarCity& city) {
    WindowManager::gi().addWindow(std::make_shared<GongChengTip>(city), true);
}

void openSelectStar() { WindowManager::gi().addWindow(std::make_shared<UnionSelectStar>(), true); }

void openTaxtionResult(bool success) {
    WindowManager& windows = WindowManager::gi();
    // A result on top is refilled in place instead of being covered by a second one.
    if (auto* shown = windows.current<TaxtionResult>()) return shown->setData(success);
    const auto window = std::make_shared<TaxtionResult>();
    window->setData(success);
    windows.addWindow(window, true);
}
