/*
 * Queues three wide pictures that share one composition. The closure built by advert paints from
 * back to front: landscape, rays, the part handed in as `promise`, then the title and the rim on
 * top. addAdverts supplies the title, the four inks and the promise of each, and none of it is
 * painted until a Picture's closure is called.
 */
#include "Adverts.h"

#include "Cards.h"
#include "Heroes.h"
#include "Landscape.h"
#include "Shapes.h"

namespace {

constexpr int WIDTH = 1008, HEIGHT = 360;
constexpr int GUAN_YU = 110001, DIAO_CHAN = 110002, ZHUGE_LIANG = 110004, LU_BU = 110104;

// `sky` needs at least four inks, since entries 0 to 3 are read unchecked. The closure keeps
// `title` as a view, so its text has to outlive the Picture, as a literal does.
Picture advert(std::string path, std::string_view title, Inks sky, Motif promise) {
    return {std::move(path), WIDTH, HEIGHT, [=](Canvas& c, Dice& dice) {
                Landscape scene;
                scene.sky = sky;
                scene.far = sky[2];
                scene.near = sky[0];
                scene.mist = sky[3];
                scene.horizon = 0.95;
                scene.sunX = 0.75;
                scene.sunY = 0.45;
                scene.sunSize = 0.15;
                scene.ranges = 3;
                scene.river = scene.pavilion = scene.boat = scene.branch = scene.birds = false;
                drawLandscape(c, scene, dice);
                // The rays start in the sun: 0.75 of 1008 is 756, and 0.45 of 360 is 162.
                drawRays(c, 756, 162, WIDTH, 24, {0xffe8a8, 0.12});
                promise(c, dice);
                c.letter(title, 262, 176, 110);
                drawRim(c);
            }};
}

}  // namespace

void addAdverts(std::vector<Picture>& pictures, const std::filesystem::path& figures) {
    // Copied into the closures below, because they outlive this call.
    const DrawBust bust = bustsIn(figures);
    pictures.push_back(advert("event/ad_first.jpg", "首充有礼",
                              {{0x3c0806}, {0x8c1a10}, {0xd84c24}, {0xffb850}}, [](Canvas& c, Dice&) {
                                  drawThing(c, "金宝箱", 1, 790, 226, 2.5);
                                  drawIngots(c, 3, GOLD_LINE, 630, 302, 1.4);
                              }));
    pictures.push_back(advert("event/ad_hero.jpg", "名将来投",
                              {{0x1c1030}, {0x48247c}, {0x9a54c0}, {0xf0c0e0}}, [bust](Canvas& c, Dice&) {
                                  bust(c, DIAO_CHAN, 600, 196, 0.66);
                                  bust(c, ZHUGE_LIANG, 890, 196, 0.66);
                                  // Last, so that it lies over its two neighbours.
                                  bust(c, LU_BU, 746, 186, 0.8);
                              }));
    pictures.push_back(advert("event/ad_league.jpg", "过关斩将",
                              {{0x0c2420}, {0x1c5a48}, {0x6ca880}, {0xf0ecb8}},
                              [bust](Canvas& c, Dice&) { bust(c, GUAN_YU, 756, 160, 0.92); }));
}
