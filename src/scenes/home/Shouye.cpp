/*
 * Builds the home screen, with the team, the bar of features, the adviser, the icons and a passing
 * line of chat in front of the painted view. The constructor fits the drawing to the screen once;
 * `shown` and a filled state run `update`, which brings the parts in line with the player's data.
 * Events in between redo a single part. The chat tip lives apart from this: `tipReady_` and
 * `tipEnding_` together tell whether it is free, appearing or being held.
 */
#include "scenes/home/Shouye.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/AssistantManager.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "module/EventData.h"
#include "module/HeroData.h"
#include "module/MailsData.h"
#include "module/MessageData.h"
#include "module/NewPlayerTaskData.h"
#include "module/UserData.h"
#include "scenes/home/HomeScenery.h"
#include "scenes/social/MessageScene.h"
#include "scenes/social/TalkScene.h"
#include "scenes/tutorial/NewPlayerTaskScene.h"
#include "uiComponent/arrive.h"
#include "util/Chance.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "window/payment/CDKeyWindow.h"
#include "window/payment/InviteKeyWindow.h"
#include "window/tutorial/AssistantWindow.h"

namespace {

constexpr int barLevel = 10;
constexpr double tipTime = 5, barHeight = 122;

/// From right to left.
constexpr std::string_view icons[] = {"btn_liaotian", "btn_chuanshu", "cdkeyIcon", "inviteKeyLogo",
                                      "assistantIcon"};

/// How much longer than the drawing the screen is.
double longer() { return GameData::gamesize.y / GameData::scaleX - GameData::design.height; }

}  // namespace

Shouye::Shouye()
    : Scene("interface_shouye", Fit::none),
      team_(clip("dizi_list"), TeamScroll::OWN, true),
      bar_(clip("bar")) {
    text("dizi_list.title_tf", Locales::Get("出征阵容"));
    // This moves the clip `adviser`, whose position is taken below, so it has to come first.
    place();
    addAt(std::make_shared<HomeScenery>(), 0);

    rt::Node& stand = child("adviser");
    adviser_ = std::make_shared<ShouyeMM>();
    adviser_->setPosition(stand.position());
    adviser_->setVisible(false);
    // He is put in at the index of his stand and so keeps its depth among the drawn parts.
    art().addAt(adviser_, art().indexOf(stand));
    // He grows with the screen: 180 units more than the drawing make him 1.2 times as large,
    // within the limits 0.92 and 1.45.
    adviser_->resize(std::clamp(1 + longer() / 900, 0.92, 1.45));

    // The shared pointer is taken before `detach`, which ends the parent's hold on the tip.
    tip_ = child("chat_tip_mc").shared_from_this();
    tip_->setTouchable(false);
    tip_->detach();

    addButtons();

    on(NewPlayerTaskData::gi(), NewPlayerTaskData::ALLCOMPLETE, [this] { showGoals(); });
    on(MailsData::gi(), MailsData::MAILCHANGE, [this] { showMailNum(); });
    on(MessageData::gi(), MessageData::CHAT_LINE, [this](const rt::ParamEvent& event) {
        if (onStage()) showChatTip(event.get<MessageData::ChatLine>()->line);
    });
    on(EventData::gi(), EventData::ACTIVITIES, [this] {
        if (onStage()) setActivityIcon();
    });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] {
        // The event also comes for other changes of the user's data; the team is redone only if
        // its number of places differs from the one last shown.
        if (onStage() && places_ != HeroData::gi().maxArrange) showTeam();
    });
    // The first showing comes before the lord's state.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) update();
    });
}

/// What is drawn in the lower half keeps its distance to the lower edge of the screen.
void Shouye::place() {
    art().setScale(GameData::scaleX);
    // The shift adds to the present position, so `place` may run only once.
    for (const auto part : {"adviser", "bar"}) child(part).setY(child(part).y() + longer());
    // On a short screen the icons draw back into their corner, clear of the adviser's bubble.
    const double scale = std::clamp(0.9 + longer() / 700, 0.75, 1.0);
    for (const auto part : {"mailBtns", "btn_7day"}) child(part).setScale(scale);
    // The group shrinks towards its origin. Moving it by the width lost keeps what is drawn at the
    // right edge there: at a scale of 0.8 it moves by a fifth of the design's width.
    child("mailBtns").setX(GameData::design.width * (1 - scale));
}

void Shouye::addButtons() {
    button("mailBtns.btn_liaotian", [] {
        MessageData::gi().type = MessageData::WORLD;
        ScenesManager::gi().addScene<TalkScene>();
    });
    button("mailBtns.btn_chuanshu", [] { ScenesManager::gi().addScene<MessageScene>(); });
    button("mailBtns.cdkeyIcon", [] { openCdkeyWindow(); });
    button("mailBtns.inviteKeyLogo", [] { openInviteCodeWindow(); });
    button("mailBtns.assistantIcon", showAssistantWindow);
    button("btn_7day", [] {
        UIManager::gi().uiBottom->resetButtons();
        ScenesManager::gi().addScene<NewPlayerTaskScene>();
    });
    for (const auto drawing : {"mailBtns.inviteKeyLogo", "btn_7day"})
        MoviClipUtil::goToPlatFormFrame(clip(drawing));
}

void Shouye::shown() {
    update();
    double delay = 0;
    for (const auto part : {"dizi_list", "mailBtns", "btn_7day", "bar"}) arrive(child(part), delay += 0.05);
}

void Shouye::update() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::HOME);
    showTeam();
    // A set `isClickBar` spares the bar this one reset; the flag is cleared below, so the next
    // update resets it again.
    if (!isClickBar) bar_.reset();
    showReminder();
    isClickBar = false;
    if (UserData::gi().registTime == 0 || NewPlayerTaskData::gi().checkAllComplete()) hide("btn_7day");
    showMailNum();
    setActivityIcon();
    showFeatures();
}

void Shouye::showTeam() {
    places_ = HeroData::gi().maxArrange;
    team_.update();
}

void Shouye::showFeatures() {
    // The bar appears from level 10 on.
    const bool features = UserData::gi().level >= barLevel;
    show("bar", features);
    // Without the bar in front of them, the adviser and the chat tip move down to the bottom one.
    const double down = features ? 0 : barHeight;
    // Both heights are reckoned from the drawn clips and not from the present ones, so repeated
    // calls do not add up.
    adviser_->setY(child("adviser").y() + down);
    tip_->setY(child("bar").y() + down);
}

void Shouye::showReminder() {
    const auto reminders = AssistantManager::getNeedTip();
    // Without a reminder the adviser stays as he is, hidden if he has had none yet.
    if (reminders.empty()) return;
    adviser_->setAItem(anyOf(reminders));
    adviser_->setVisible(!TutorialManager::gi().tutorialMode);
}

void Shouye::showGoals() {
    show("btn_7day", UserData::gi().registTime != 0 && !NewPlayerTaskData::gi().checkAllComplete());
}

// ---- Icons ----

void Shouye::showMailNum() {
    const int count = MailsData::gi().newMailNum();
    if (count <= 0) return removeMailNum();
    text("mailBtns.btn_chuanshu.youjian_jiaobiao.num", count);
    show("mailBtns.btn_chuanshu.youjian_jiaobiao");
}

void Shouye::setActivityIcon() {
    show("mailBtns.inviteKeyLogo", GameData::isOpenInviteActivity);
    show("mailBtns.cdkeyIcon", GameData::isOpenCdKeyActivity);
    // The icons are laid out after their visibility is settled, because hidden ones take no place.
    layIcons();
}

/// Without gaps; the goals stand left of the last one.
void Shouye::layIcons() {
    rt::Node& row = child("mailBtns");
    const rt::Node& first = row.child(icons[0]);
    // The first two icons are not hidden here, so their distance stays a true measure on each
    // call. With the first at 600 and the second at 520 it is 80; if the third is hidden, the
    // fourth moves to 440.
    const double pitch = first.x() - row.child(icons[1]).x();
    double x = first.x();
    for (const std::string_view name : icons) {
        rt::Node& icon = row.child(name);
        if (!icon.visible()) continue;
        icon.setX(x);
        x -= pitch;
    }
    // `x` is now the next free place in the row's own units. The goals lie outside the row, so its
    // scale and position are added: 280 in a row at 128 with scale 0.8 becomes 352.
    child("btn_7day").setX(row.x() + x * row.scaleX());
}

// ---- The chat tip ----

void Shouye::showChatTip(const protocol::ChatData& chat) {
    // The text changes at once in every state. A free tip then fades in, one still appearing goes
    // on as it is, and one being held, which has a `tipEnding_`, starts its time anew.
    writeTip(TalkScene::lineOf(chat.name, chat.content));
    if (!tipReady_) {
        if (tipEnding_) holdTip();
        return;
    }
    // The tip counts as free from the start of its fading out. A new line can therefore meet the
    // old tween, which would go on to detach the tip if it were not stopped.
    tipReady_ = false;
    // The last one may still be fading out.
    rt::stopTweens(*tip_);
    tip_->setAlpha(0);
    art().add(tip_);
    tween(*tip_, 1).alpha(1).done([this] { holdTip(); });
}

/// The band grows upward from the tip's origin, to three lines at most.
void Shouye::writeTip(std::string_view markup) {
    constexpr int mostLines = 3;
    constexpr double leading = 4, margin = 6;
    auto& field = tip_->child<rt::TextField>("tipTxt");
    field.setMarkup(markup);
    // The markup must be set before the lines are counted. An empty text still gets the height of
    // one line.
    const int lines = std::clamp(field.lineCount(), 1, mostLines);
    // Two lines of 26 give 2 * (26 + 4) = 60. The field then stands at -63, and the band, 70 high,
    // at -70, so both end at or just above the origin.
    const double height = lines * (field.format().size * rt::TextField::LINE + leading);
    field.setHeight(height);
    field.setY(-height - margin / 2);
    rt::Node& band = tip_->child("band");
    band.setHeight(height + margin + leading);
    band.setY(-band.height());
}

void Shouye::holdTip() {
    // The former ending is cancelled, so that a newer line gets its full five seconds.
    rt::Clock::gi().cancel(tipEnding_);
    tipEnding_ = after(tipTime, [this] {
        // 0 marks that no ending is pending, which `showChatTip` relies on.
        tipEnding_ = 0;
        tipReady_ = true;
        tween(*tip_, 0.5).alpha(0).done([this] { tip_->detach(); });
    });
}

void Shouye::kill() {
    team_.kill();
    bar_.kill();
    // `icons` holds names within the group, so the group's path goes in front.
    for (const std::string_view icon : icons) button("mailBtns." + std::string(icon)).kill();
    button("btn_7day").kill();
}
