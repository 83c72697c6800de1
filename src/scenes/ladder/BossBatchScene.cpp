/*
 * Shows what a batch of boss fights has won, one row for each boss. The results are read from
 * BossListData whenever the scene is shown, and the list is emptied when it is hidden. Each row
 * fits its height to its text, as the number of things won varies.
 */
#include "scenes/ladder/BossBatchScene.h"

#include "manager/UIManager.h"
#include "module/BossListData.h"
#include "scenes/campaign/CampaignScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// A thing's name in the colour of its quality.
std::string coloredName(int id) {
    const ObjectPtr thing = DataUtil::getItemDataById(id);
    // The name goes into markup, so it is escaped first; otherwise a "<" in it would be read as a
    // tag.
    return colored(DataUtil::getQualityColor(thing->quality), rt::TextField::escaped(thing->name()));
}

/// One boss, as high as the words about him.
class BatchRow : public View {
public:
    BatchRow() : View("boss_batch_item") { name = "BatchRow"; }

    void setData(const protocol::RoundDrop& won) {
        const BossVo boss(won.id);
        text("tf_name", boss.name());
        frame("face", boss.borderFrame());
        picture("face.pic", boss.icon());
        std::string things;
        // The comma goes before each thing but the first, so three of them read "A,B,C" and none
        // leaves the text empty.
        for (const int id : won.drop) things += (things.empty() ? "" : ",") + coloredName(id);
        rt::TextField& words =
            markup("content_txt", "<textformat leading='4'>" + Locales::Get("关卡奖励：银两") +
                                      std::to_string(won.gold) + Locales::Get(",将星：") + "<br>" + things +
                                      "</textformat>");
        // The height is measured after the text is set, and the ground follows from it: text 60
        // high at y = 40 gives a field of 62 and a ground of 40 + 62 + 16 = 118.
        words.setHeight(words.textHeight() + 2);
        child("ground").setHeight(words.y() + words.height() + 16);
    }
};

}  // namespace

BossBatchScene::BossBatchScene() : Scene("boss_Batch_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "mask_mc"}) drawOut(*this, part, 0, longer);
    grid("mask_mc").stacked = true;
    grid("mask_mc").offset.y = 4;
    list("mask_mc").sayWhenEmpty(Locales::Get("此次扫荡没有收获"));
    tab("label1", Locales::Get("扫荡"), {}).changeButtonMode(BaseButton::BTNMODE_DOWN);
    // Leads to the campaign's boss page, whichever scene came before.
    button("btn_back", Locales::Get("返回"), [] { CampaignScene::openOn(CampaignScene::BOSS); });
}

void BossBatchScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    // Filled before the arrival starts, so that there are rows to move in.
    list<BatchRow>("mask_mc", BossListData::gi().bossBatchData());
    arriveInTurn(list("mask_mc").getNode());
}

void BossBatchScene::hidden() { list("mask_mc").clear(); }
