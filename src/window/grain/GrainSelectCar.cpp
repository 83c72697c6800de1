/*
 * Lets the player choose, improve and send off a grain cart. All state lives in GrainData: the
 * buttons only send requests, and the window redraws when that model announces a new cart or
 * blessing. Refreshing goes straight to payment, while blessing and calling the top cart ask for
 * confirmation first. Starting closes the window and begins the transport.
 */
#include "window/grain/GrainSelectCar.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/payIngots.h"
#include "module/GrainData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "runtime/Looks.h"
#include "uiComponent/arrive.h"
#include "uiComponent/writeCaptions.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/askToConfirm.h"

namespace {

class GrainSelectCar : public Window {
public:
    GrainSelectCar() : Window("grain_select_car") {
        name = "GrainSelectCar";
        writeCaptions(*this, {{"const_title", "押运粮车"},
                              {"cost_time", "押运时间"},
                              {"const_gold", "银两奖励"},
                              {"const_prestige", "声望奖励"},
                              {"cost_buff", "战力加成："},
                              {"const_refresh", "有几率开启更高级粮车"},
                              {"const_cost", "消耗："}});
        text("cashMc.tf", GrainData::gi().refreshCarCost);
        // Grades count from 1, as do the clips car1, car2 and so on. A grade without data keeps
        // its picture but gets an empty name.
        for (int grade = 1; grade <= GrainData::topGrade; grade++) {
            const GrainData::Grade* known = GrainData::gi().getGrainDataByType(grade);
            picture(cart(grade) + ".pic", "event/grain/car" + std::to_string(grade) + ".png");
            text(cart(grade) + ".tf_name", known ? Locales::Get(known->name) : "");
        }
        closeButton();
        button("btn_refresh", Locales::Get("刷新"), [] { refresh(); });
        button("btn_bless", Locales::Get("祝福"), [] { bless(); });
        button("btn_call", Locales::Get("召唤"), [] { call(); });
        // Closing may release the window, so what follows must not use any member; the request
        // goes through the manager alone.
        button("btn_start", Locales::Get("开始押运"), [this] {
            close();
            WebManager::gi().startGrain();
        });
        on(GrainData::gi(), GrainData::BLESSUPDATE, [this] { showBlessings(); });
        // The flash marks a change of cart, which is why it is here and not in showGrade, which
        // also runs when the window opens.
        on(GrainData::gi(), GrainData::SELECTCAR, [this] {
            showGrade();
            flash(child(cart(current()) + ".pic"));
        });
        showGrade();
    }

private:
    static std::string cart(int grade) { return numbered("car", grade); }
    // The clamp guarantees a grade that has a clip: a cart type of 0 is treated as grade 1.
    static int current() { return std::clamp(GrainData::gi().carType(), 1, GrainData::topGrade); }

    void showGrade() {
        const GrainData& grain = GrainData::gi();
        const GrainData::Grade* best = grain.getGrainDataByType(GrainData::topGrade);
        // The top cart can be called only if its data is known, it is not already chosen and the
        // player's VIP level suffices. The first test also guards the access to best at the end.
        show("btn_call", best && current() != GrainData::topGrade && UserData::gi().vip >= best->vip);
        for (int grade = 1; grade <= GrainData::topGrade; grade++) {
            rt::Node& picture = child(cart(grade) + ".pic");
            const bool chosen = grade == current();
            // Each grade is restyled on every pass, and an empty optional takes the effect away
            // again. Without that, a cart chosen earlier would keep its glow and the new one its
            // grey.
            picture.setColorMatrix(chosen ? std::nullopt : std::optional(BaseButton::grayFilter));
            picture.setGlow(chosen ? std::optional(rt::Glow{rt::Color::rgb(0x00ff00), 6, 6}) : std::nullopt);
            text(cart(grade) + ".tf_name").setAlpha(chosen ? 1 : 0.6);
        }
        // Without data for the grade, time, gold and prestige are shown as 0.
        const GrainData::Grade* shown = grain.getGrainDataByType(current());
        text("tf_time", TimerData::translateTime(shown ? shown->time : 0));
        text("tf_gold", shown ? shown->gold : 0);
        text("tf_prestige", shown ? shown->prestige : 0);
        showBlessings();
    }

    void showBlessings() {
        const GrainData& grain = GrainData::gi();
        // The bonus is the number of blessings times the percentage of each: three at 5 make 15%.
        text("tf_buff", std::to_string(grain.bless() * grain.blessBuff) + "%");
    }

    // This and the next two functions are static, so the callbacks passed on hold no pointer to a
    // window that may be closed before the player answers.
    static void refresh() {
        const GrainData& grain = GrainData::gi();
        if (grain.carType() == GrainData::topGrade) return showTip("粮车品级已到最高级，无需刷新");
        // The request is sent only from the callback given to payIngots, so paying comes before
        // refreshing.
        payIngots(grain.refreshCarCost, "grain_refresh", [] { WebManager::gi().refreshCar(); });
    }

    static void bless() {
        const GrainData& grain = GrainData::gi();
        // The limit is checked before the question, so nobody is asked to confirm a blessing that
        // cannot be given.
        if (grain.bless() >= grain.blessMax) return showTip("本次押运，祝福次数达到上限");
        askToConfirm(Locales::Get("blessInfo", {{"v1", grain.blessCost}}), [] {
            // The cost is read again here, after the confirmation, so payment uses the value
            // GrainData holds at that moment.
            payIngots(GrainData::gi().blessCost, "grain_bless", [] { WebManager::gi().blessGrain(); });
        });
    }

    static void call() {
        const GrainData::Grade* best = GrainData::gi().getGrainDataByType(GrainData::topGrade);
        if (!best) return;
        askToConfirm(Locales::Get("carCall",
                                  {{"v1", best->vip}, {"v2", best->price}, {"v3", Locales::Get(best->name)}}),
                     [price = best->price] {
                         payIngots(price, "grain_topCar",
                                   [] { WebManager::gi().callCar(GrainData::topGrade); });
                     });
    }
};

}  // namespace

void openGrainSelectCar() { WindowManager::gi().addWindow(std::make_shared<GrainSelectCar>(), true); }
