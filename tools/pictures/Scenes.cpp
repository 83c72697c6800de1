/*
 * Appends the painted backgrounds, the effect atlases, the activity pictures and the tutorial
 * pages to the list of pictures. Most begin with a copy of a preset landscape, dusk, night or war,
 * change some of its fields and pass it to scenery or vignette, whose closure keeps its own copy
 * until it paints. What a function doesn't change comes from the preset, so an edit to a preset
 * reaches many pictures. Where frames or screens must match, the closure makes its own dice from a
 * fixed name instead of using the one it is given.
 */
#include "Scenes.h"

#include <numbers>

#include "Cards.h"
#include "Figures.h"
#include "Heroes.h"
#include "Landscape.h"
#include "Shapes.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

namespace {

// The plain defaults of Landscape. A const object without an initialiser compiles only because the
// fields have defaults, so a new number or flag without one would break this line.
const Landscape DUSK;

// River, pavilion, boat, branch and birds stay on as in the defaults, and so do the horizon and
// the height of the sun. Callers get their own copy and switch off what they don't want.
Landscape night() {
    Landscape scene;
    scene.sky = {{0x080c1e}, {0x14203e}, {0x2c3e62}, {0x5c6c8c}};
    scene.far = {0x5a6a88};
    scene.near = {0x0a0e1a};
    scene.mist = {0xa8b8d0};
    scene.sun = {0xfdf6e0};
    scene.sunX = 0.3;
    scene.sunSize = 0.07;
    return scene;
}

// Birds are the one ornament left on here. Army and fire are both on, so a caller that wants only
// the red light has to switch them off, as the gates do.
Landscape war() {
    Landscape scene;
    scene.sky = {{0x1a0a0e}, {0x4a1612}, {0x9c3416}, {0xe88030}, {0xffc060}};
    scene.far = {0x9c4a2c};
    scene.near = {0x1c0a0a};
    scene.mist = {0xffa860};
    scene.sunX = 0.5;
    scene.river = scene.pavilion = scene.boat = scene.branch = false;
    scene.army = scene.fire = true;
    return scene;
}

// The closure holds a copy of the scene, so the caller may go on changing its own. The grain goes
// on last to cover the whole picture.
Picture scenery(std::string path, int width, int height, Landscape scene) {
    return {std::move(path), width, height, [scene](Canvas& c, Dice& dice) {
                drawLandscape(c, scene, dice);
                c.grain(dice, 0.018);
            }};
}

// The place is in pixels of the 720 by 630 vignette, not in parts of the picture as in Landscape.
struct Actor {
    int hero;
    double x, y, scale;
};

/// A scene that fades into nothing towards its edges, as if painted on the dark. The last actor is foremost.
Picture vignette(std::string path, Landscape scene, DrawBust drawBust, std::vector<Actor> actors) {
    return {std::move(path), 720, 630, [=](Canvas& c, Dice& dice) {
                // The scene gets a canvas of its own so that landscape, grain and actors are
                // complete before the mask cuts them as one.
                Canvas painting(c.width(), c.height()), mask(c.width(), c.height());
                drawLandscape(painting, scene, dice);
                painting.grain(dice, 0.02);
                for (const Actor& actor : actors)
                    drawBust(painting, actor.hero, actor.x, actor.y, actor.scale);
                // The box runs 60 past the left and right sides but starts at y 44 and ends at 580
                // of 630. After the blur the picture therefore fades at the top and bottom, while
                // the sides stay clear of the soft edge.
                mask.box(-60, 44, c.width() + 120, c.height() - 94);
                mask.fill({0x000000});
                mask.blur(16);
                c.paint(painting);
                // With DEST_IN cairo keeps what is already on the canvas only as far as the mask
                // is opaque. Just the mask's alpha counts, not its black. The painting has to be
                // on the canvas before this.
                cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
                c.paint(mask);
                // Back to cairo's usual operator, or anything drawn later with this pen would cut
                // the picture again.
                cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
            }};
}

Picture loadingPicture(int width, int height) {
    return {std::to_string(width) + "x" + std::to_string(height) + ".jpg", width, height,
            [](Canvas& c, Dice&) {
                Dice dice("loading");  // the same hills on every screen
                Landscape scene = DUSK;
                scene.boat = false;  // the login's fields lie on the water
                drawLandscape(c, scene, dice);
                c.grain(dice, 0.016);
                // A tall phone cuts an eighth off each side.
                const double w = c.width(), h = c.height(), size = w * 0.19;
                // Lettering is measured by the width and its height on the screen by h, so the
                // title keeps its proportions on each screen. At 640 by 960 the size is 121.6 and
                // the centre lies at y 158.4.
                c.letter("溟砚记", w * 0.47, h * 0.165, size,
                         {.fill = {{0xfffdf0}, {0xffe6a8}, {0xe8a850}},
                          .outline = {0x3a0c08, 0.9},
                          .outlineWidth = 0.035,
                          .bold = 0.03,
                          .glow = 0.14,
                          .glowInk = {0x2a0a0c, 0.45}});
                drawStamp(c, "三国", w * 0.8, h * 0.165 + size * 0.36, w * 0.075, {0xb42c1c});
                // The offset is a part of the title's size, so the line keeps its distance from
                // the title: at 640 by 960 it lies at 158.4 + 102.1 = 260.5.
                c.letter("群雄逐鹿 · 谁主沉浮", w * 0.36, h * 0.165 + size * 0.84, w * 0.038,
                         {.fill = {{0xfff2cc}}, .outline = {0x2a0a0c, 0.8}, .glow = 0.1});
            }};
}

/// The countries of the campaign's chapters: each has its own light.
void addCountries(std::vector<Picture>& pictures) {
    const auto light = [](Inks paper, Ink far, Ink near, Ink mist, bool fire = false) {
        Landscape scene;
        scene.sky = std::move(paper);
        scene.far = far;
        scene.near = near;
        scene.mist = mist;
        scene.sun = {0xffd890};
        scene.fire = fire;
        return scene;
    };
    // Static, because the closures made by add refer to these landscapes instead of copying them.
    static const std::array lights = {
        light({{0xf2dfb4}, {0xe4c78c}}, {0xb98a4e}, {0x5a3818}, {0xfbeecb}),
        light({{0xdfe6d4}, {0xb9cbb4}}, {0x6f9682}, {0x1f4438}, {0xf2f6e6}),
        light({{0xf0c89c}, {0xd8905e}}, {0xa8583a}, {0x48180e}, {0xffe2b8}, true),
        light({{0xd6dcea}, {0xa4b2cc}}, {0x6478a0}, {0x1c2a4a}, {0xeef2fa}),
    };
    static const Landscape cavern = light({{0x5a4c66}, {0x2c2438}}, {0x8a74a0}, {0x14101e}, {0xa890b8}, true);
    // The scene is captured by reference and read only when the picture is painted. Pass nothing
    // but landscapes that live as long as the program; a local one would be gone by then.
    const auto add = [&](std::string_view name, const Landscape& scene) {
        pictures.push_back(
            {"campaign/" + std::string(name) + ".jpg", 760, 2250, [&scene](Canvas& c, Dice& dice) {
                 drawCountry(c, scene, dice);
                 c.grain(dice, 0.03);
             }});
    };
    size_t chapter = 0;
    // The lights go round in the table's sorted order: chapters 1 to 4 take one each and the fifth
    // begins again with the first. A row added in the middle shifts the light of those after it.
    for (const TableRow* row : ConfigData::table(ConfigData::TASK_CHAIN_TXT).sorted())
        add(row->text("id"), lights[chapter++ % lights.size()]);
    add("dungeons", cavern);
}

/// What lies behind the activities in which ingots bring generals, treasures and gifts.
void addBounties(std::vector<Picture>& pictures) {
    // Generals and treasures keep the pale, smaller sun of the night, and treasures also its place
    // at 0.3. Lanterns keep the sun's colour from dusk.
    Landscape generals = night(), treasures = night(), lanterns = DUSK;
    generals.sky = {{0x120a2c}, {0x2c1c5c}, {0x5c4898}, {0xb498d0}};
    generals.far = {0x7464a8};
    generals.near = {0x0e0820};
    generals.mist = {0xd0c0f0};
    generals.boat = false;
    generals.horizon = 0.6;
    generals.sunX = 0.22;
    generals.sunY = 0.24;

    treasures.sky = {{0x03141a}, {0x08343e}, {0x146470}, {0x58a89c}};
    treasures.far = {0x2c7c80};
    treasures.near = {0x021014};
    treasures.mist = {0xa0e0d0};
    treasures.boat = treasures.birds = treasures.pavilion = false;
    treasures.horizon = 0.7;

    lanterns.sky = {{0x30040e}, {0x7c1018}, {0xc83a20}, {0xffa848}};
    lanterns.far = {0xb83c28};
    lanterns.near = {0x28040a};
    lanterns.mist = {0xffb060};
    lanterns.boat = lanterns.birds = lanterns.branch = false;
    lanterns.horizon = 0.64;
    lanterns.sunX = 0.5;
    lanterns.sunSize = 0.16;

    pictures.push_back(scenery("event/generals.jpg", 640, 1136, generals));
    pictures.push_back(scenery("event/treasures.jpg", 640, 1136, treasures));
    pictures.push_back(scenery("event/lanterns.jpg", 640, 1136, lanterns));
}

/// What lies behind the home scene; boats, birds and lanterns move through it by themselves.
Picture homePicture() {
    return {"home/bg.jpg", 1280, 2000, [](Canvas& c, Dice& dice) {
                Landscape scene;
                scene.horizon = 0.72;
                // Counted before the mirroring below, which turns x into 1 - x: the sun ends up at
                // 0.51 of the width, pixel 652.8 of 1280.
                scene.sunX = 0.49;
                scene.sunY = 0.53;
                scene.sunSize = 0.08;
                scene.branch = scene.boat = scene.birds = false;
                // The tower stands on the right, beside the adviser.
                cairo_translate(c.pen(), c.width(), 0);
                // Together with the shift by the width this maps x to 1280 - x. The shift has to
                // come first, or the scene would land left of the canvas.
                cairo_scale(c.pen(), -1, 1);
                drawLandscape(c, scene, dice);
                // Clears the whole transformation, not just the mirror, so that the grain falls on
                // the plain canvas.
                cairo_identity_matrix(c.pen());
                c.grain(dice, 0.014);
            }};
}

/// A blow of the smith's hammer: light, a ring, and sparks that fly and fall.
Picture hammerBlow() {
    return atlas("effect/effect_upgradeEquip.png", 5, 2, 256, [](Canvas& c, Dice&, double time) {
        constexpr double middle = 128;
        // The light fades from 1 to 0 while the ring grows from 30 to 122, fast at first: at a
        // quarter of the time it is already at 76. The end stays just inside the frame, whose half
        // is 128.
        const double fade = std::pow(1 - time, 0.8), reach = 30 + 92 * std::sqrt(time);
        c.glow(middle, middle, 60 + 60 * time, {0xffb040, 0.95 * fade});
        drawRays(c, middle, middle, reach, 14, {0xfff0b0, 0.75 * fade});
        c.circle(middle, middle, reach);
        c.stroke({0xffe090, 0.9 * fade}, 2 + 12 * (1 - time));
        // Made anew for each frame from the same name, so every spark keeps its angle, speed and
        // size and only time moves it. An extra roll in the loop would change all sparks after it.
        Dice sparks("hammer");
        for (int i = 0; i < 46; i++) {
            const double angle = sparks.roll(0, 2 * std::numbers::pi), speed = sparks.roll(50, 122),
                         size = sparks.roll(4, 9) * (1 - time * 0.6);
            // The root makes a spark slow down on its way, and the square lets it sink by up to 26
            // pixels at moment 1.
            const auto at = [&](double moment) {
                const double way = speed * std::sqrt(moment);
                return std::pair(middle + std::cos(angle) * way,
                                 middle + std::sin(angle) * way + 26 * moment * moment);
            };
            const auto [x, y] = at(time + 0.06);
            // The tail lags behind the head. The max keeps the moment from going below 0, where
            // the root has no value; in the first frame the tail starts at the middle.
            const auto [fromX, fromY] = at(std::max(0.0, time - 0.08));
            c.moveTo(fromX, fromY);
            c.lineTo(x, y);
            c.stroke({0xffc050, 0.9 * fade}, size * 0.4);
            c.glow(x, y, size, {0xfff8d8, std::min(1.0, 1.4 * fade)});
        }
    });
}

/// What lies behind the activities that run for some days.
void addFestivals(std::vector<Picture>& pictures) {
    // Trend drops the fire of war but keeps its army and its sun in the middle. Beauties keeps the
    // place and colour of the night's sun, and bowl keeps the pavilion of dusk.
    Landscape trend = war(), bowl = DUSK, beauties = night(), bonds = DUSK;
    trend.fire = false;
    trend.horizon = 0.5;
    trend.sunY = 0.3;
    trend.sky = {{0x2a160a}, {0x7a4218}, {0xd8923c}, {0xffe0a0}};
    trend.far = {0xb07a3c};
    trend.near = {0x241206};
    trend.mist = {0xffe0a8};

    bowl.river = bowl.boat = bowl.branch = bowl.birds = false;
    bowl.sky = {{0x3a0808}, {0x8a1a10}, {0xd04820}, {0xffb850}};
    bowl.far = {0xc0502c};
    bowl.near = {0x2c0806};
    bowl.mist = {0xffc070};
    bowl.horizon = 0.6;
    bowl.sunX = 0.5;
    bowl.sunY = 0.42;
    bowl.sunSize = 0.24;

    beauties.sky = {{0x1c1030}, {0x54285c}, {0xa84c7c}, {0xf0a0a8}};
    beauties.far = {0xa86490};
    beauties.near = {0x1c0c20};
    beauties.mist = {0xffc8d8};
    beauties.fire = false;
    beauties.sunSize = 0.11;

    bonds.sky = {{0x2c6464}, {0x6ca890}, {0xc8d8b0}, {0xffeacc}};
    bonds.far = {0x7cac94};
    bonds.near = {0x143028};
    bonds.mist = {0xfff0e0};
    bonds.boat = false;

    pictures.push_back(scenery("event/trend.jpg", 640, 1136, trend));
    pictures.push_back(scenery("event/bowl.jpg", 640, 1136, bowl));
    pictures.push_back(scenery("event/beauties.jpg", 640, 1136, beauties));
    pictures.push_back(scenery("event/bonds.jpg", 640, 1136, bonds));
}

/// What lies behind the activities of every day: each has its own hour.
void addGrounds(std::vector<Picture>& pictures) {
    Landscape dawn;
    dawn.sky = {{0x4a1e3c}, {0x9c4450}, {0xf09a78}, {0xffe2b0}};
    dawn.sunX = 0.5;
    dawn.sunY = 0.2;
    dawn.horizon = 0.5;
    dawn.boat = dawn.river = false;
    // Copied after dawn is finished, so noon, spring and feast share its low-lying sun settings,
    // its horizon and its lack of boat and river unless changed below. A later change to dawn
    // would not reach them.
    Landscape noon = dawn, spring = dawn, feast = dawn, study = night();
    noon.sky = {{0x5a2410}, {0xb06426}, {0xf2b868}, {0xfff0c0}};
    noon.sunY = 0.24;
    noon.horizon = 0.34;
    noon.branch = noon.birds = false;
    spring.sky = {{0x1c4a40}, {0x4c8a70}, {0xa8d0a8}, {0xf0f4d0}};
    spring.far = {0x7aa890};
    spring.near = {0x143024};
    spring.mist = {0xe8f4dc};
    spring.pavilion = false;
    feast.sky = {{0x3c0806}, {0x8c1a10}, {0xd84c24}, {0xffb850}};
    feast.far = {0xb8492c};
    feast.near = {0x2a0806};
    feast.branch = false;
    study.boat = study.branch = false;
    study.horizon = 0.6;
    study.sunX = 0.5;
    study.sunY = 0.2;
    for (const auto& [name, scene] : std::initializer_list<std::pair<std::string, Landscape>>{
             {"days", dawn}, {"meals", noon}, {"visits", spring}, {"gifts", feast}, {"chips", study}})
        pictures.push_back(scenery("event/" + name + ".jpg", 640, 1136, scene));
}

}  // namespace

void addEffects(std::vector<Picture>& pictures) {
    pictures.push_back(hammerBlow());
    // With once set, the burst grows and dies away within its frames; without it the light pulses
    // and has to join its own beginning.
    struct Burst {
        std::string_view name;
        std::uint32_t ink;
        bool once;
    };
    for (const Burst burst : {Burst{"firstUnlock", 0xffd070, true}, Burst{"blue", 0x50c0ff, false},
                              Burst{"winStar", 0xffe070, true}, Burst{"breakMc", 0xff6a20, true}})
        pictures.push_back(atlas(
            "effect/" + std::string(burst.name) + ".png", 5, 4, 192, [burst](Canvas& c, Dice&, double time) {
                const Ink ink = burst.ink, white = {0xffffff};
                // A single burst falls from 1 to 0. The lasting one swings between 0.5 and 1 over
                // a full sine wave, so its last moment meets its first.
                const double fade = burst.once ? std::pow(1 - time, 0.7)
                                               : 0.75 + 0.25 * std::sin(time * 2 * std::numbers::pi);
                // A single burst grows from 20 to 86, inside the 96 that the frame has from its
                // middle to the edge.
                const double reach = burst.once ? 20 + 66 * std::sqrt(time) : 78;
                // The same name gives the same sparks in each frame. Both kinds of burst roll
                // equally often per spark, so the sequence stays in step.
                Dice sparks(burst.name);
                c.glow(96, 96, reach * 0.9, ink.fade(0.7 * fade));
                // Eight circles one pixel apart, weakened by a cube: the strengths go 1, 0.67,
                // 0.42 and so on down to 0.002.
                for (int i = 0; i < 8; i++) {  // a thin ring that fades outwards
                    c.circle(96, 96, reach + i);
                    c.stroke(ink.mix(white, 0.5).fade(fade * std::pow(1 - i / 8.0, 3)), 1.5);
                }
                for (int i = 0; i < 28; i++) {
                    const double angle =
                        sparks.roll(0, 2 * std::numbers::pi) + (burst.once ? 0 : time * 2 * std::numbers::pi);
                    // In the lasting burst a spark wanders outwards and begins again at the middle
                    // when the sum passes 1: a roll of 0.7 at time 0.5 gives 0.2, a distance of
                    // 17.6. Meanwhile its angle makes one full turn.
                    const double at =
                        burst.once ? reach * sparks.roll(0.5, 1) : std::fmod(sparks.roll() + time, 1.0) * 88;
                    const double x = 96 + std::cos(angle) * at, y = 96 + std::sin(angle) * at,
                                 size = sparks.roll(3, 9) * fade;
                    c.glow(x, y, size, ink.mix(white, 0.6).fade(fade));
                    c.moveTo(x - std::cos(angle) * size * 1.6, y - std::sin(angle) * size * 1.6);
                    c.lineTo(x, y);
                    c.stroke(ink.mix(white, 0.7).fade(0.8 * fade), 1.4);
                }
            }));
}

void addActivities(std::vector<Picture>& pictures, const std::filesystem::path& figures) {
    const auto carts = std::make_shared<const Figures>(figures / "carts.svg");
    for (const std::string& id : carts->ids("car"))
        pictures.push_back(inAllSizes({"event/grain/" + id + ".png", 180, 150, [carts, id](Canvas& c, Dice&) {
                                           carts->draw(c, {{id}}, {}, 77, 130, 1);
                                       }}));

    // The quality runs against the number: treasure_1 has quality 3 and treasure_3 has quality 1,
    // for the frame as well as the chest.
    for (int i = 1; i <= 3; i++)
        pictures.push_back(icon("event/treasure_" + std::to_string(i) + ".jpg", 4 - i,
                                [i](Canvas& c, Dice&) { drawThing(c, "宝箱", 4 - i, 72, 74, 1.05); }));
}

void addScenes(std::vector<Picture>& pictures) {
    for (const auto& [width, height] : {std::pair{640, 960}, {640, 1136}, {768, 1024}}) {
        pictures.push_back(loadingPicture(width, height));
        // The carrier's edition has its own folder for them.
        pictures.push_back(loadingPicture(width, height));
        // Changes the picture pushed just before, so nothing may be pushed in between. 640x960.jpg
        // becomes cmcc_loading/640x960.jpg.
        pictures.back().path.insert(0, "cmcc_loading/");
    }

    pictures.push_back(homePicture());
    addCountries(pictures);
    addBounties(pictures);

    // Where the world bosses stand: a burning jungle, and the steppe in winter.
    Landscape south = war(), north = night();
    // The fire of war stays on and makes the jungle burn; only the army goes. The north does the
    // reverse and adds an army to a night without fire.
    south.army = false;
    south.horizon = 0.52;
    south.sunY = 0.3;
    south.sunSize = 0.16;
    north.river = north.boat = north.branch = north.pavilion = false;
    north.army = true;
    north.horizon = 0.52;
    north.sunX = 0.5;
    north.sunY = 0.2;
    north.sunSize = 0.15;
    pictures.push_back(scenery("event/bossSouth.jpg", 640, 1136, south));
    pictures.push_back(scenery("event/bossNorth.jpg", 640, 1136, north));
    Landscape gates = war();
    gates.army = gates.fire = false;
    gates.gate = true;
    gates.horizon = 0.43;
    gates.sunY = 0.2;
    pictures.push_back(scenery("event/gates.jpg", 640, 1136, gates));
    addGrounds(pictures);
    // The road on which the carts set out at dawn.
    pictures.push_back({"event/grain.jpg", 640, 1136, [](Canvas& c, Dice& dice) {
                            Landscape road = DUSK;
                            road.river = road.boat = road.branch = false;
                            road.horizon = 0.46;
                            road.sunX = 0.5;
                            road.sunY = 0.24;
                            road.sunSize = 0.13;
                            drawLandscape(c, road, dice);
                            // The ground covers the lower part of the landscape, with an edge that
                            // climbs from y 560 on the left to 470 on the right. The gradient
                            // starts at the higher end.
                            c.polygon({{0, 560}, {640, 470}, {640, 1136}, {0, 1136}});
                            c.fillDown({{0xc89a60}, {0x8a5c34}, {0x3a2010}}, 470, 900);
                            // The first rut runs 26 below the edge at both ends, the second from
                            // 612 to 526, so the gap between them widens slightly from 26 to 30.
                            for (int rut = 0; rut < 2; rut++) {
                                c.moveTo(0, 586 + rut * 26);
                                c.lineTo(640, 496 + rut * 30);
                                c.stroke({0x5a3818, 0.4}, 5);
                            }
                            c.grain(dice, 0.018);
                        }});
    addFestivals(pictures);
}

void addOpening(std::vector<Picture>& pictures, const std::filesystem::path& figures) {
    Landscape backdrop = night();
    // Close to a plain dark sheet: no sun, the mountains low at 0.92 and all ornaments off.
    backdrop.sky = {{0x04060c}, {0x0a101c}, {0x141c2a}};
    backdrop.sun = backdrop.mist = {0x2a3444};
    backdrop.far = {0x1c2634};
    backdrop.near = {0x04060a};
    backdrop.horizon = 0.92;
    backdrop.sunSize = 0;
    backdrop.river = backdrop.boat = backdrop.branch = backdrop.pavilion = backdrop.birds = false;
    pictures.push_back(scenery("tutorial/tutorial_bg.jpg", 640, 1136, backdrop));

    Landscape decline = DUSK, rising = war(), court = night(), pass = war(), dawn = DUSK;
    decline.branch = false;
    pass.gate = true;
    pass.horizon = 0.74;
    court.branch = false;
    dawn.river = dawn.pavilion = dawn.boat = dawn.branch = false;
    dawn.army = true;
    dawn.sunX = 0.5;
    rising.sunY = 0.3;
    court.pavilion = court.boat = false;

    constexpr int zhangJiao = 110026, dongZhuo = 110332, luBu = 110104, caoCao = 110003, sunQuan = 110011,
                  liuBei = 110006;
    // Made once and copied into the closure of each page.
    const DrawBust drawBust = bustsIn(figures);
    int number = 0;
    // The file number is the count of calls so far, so the order of the calls below decides which
    // page becomes tutorial1.png to tutorial5.png. A page put in between renames those after it.
    const auto page = [&](const Landscape& scene, std::vector<Actor> actors) {
        pictures.push_back(vignette("tutorial/tutorial" + std::to_string(++number) + ".png", scene, drawBust,
                                    std::move(actors)));
    };
    page(decline, {{zhangJiao, 150, 390, 1}, {dongZhuo, 560, 370, 1.1}});
    page(pass, {{luBu, 490, 340, 1.2}});
    page(rising, {});
    // The middle figure comes last and is a little larger, so he overlaps the two at the sides.
    page(court, {{sunQuan, 130, 390, 1}, {liuBei, 590, 390, 1}, {caoCao, 360, 350, 1.15}});
    page(dawn, {});
}
