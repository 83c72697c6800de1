#include "Pictures.h"

#include <numbers>

#include "Cards.h"
#include "Heroes.h"
#include "Landscape.h"
#include "Scenes.h"
#include "Shapes.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

namespace {

// ---- cards, items, stars

/// The thing that the name speaks of, or the name's first character.
Motif thing(std::string name, int quality) {
    return [name, quality](Canvas& c, Dice&) {
        const double x = c.width() / 2.0, y = c.height() == c.width() ? c.height() / 2.0 : c.height() * 0.44;
        const double scale = c.width() / 144.0 * (c.height() == c.width() ? 1.04 : 1.06);
        c.glow(x, y + 8 * scale, 50 * scale, {0x000000, 0.35});
        if (!drawThing(c, name, quality, x, y, scale))
            c.letter(firstCharacter(name), x, y, 92 * scale, heroLettering(quality));
    };
}

void addThings(std::vector<Picture>& pictures, std::string_view table, const std::string& folder) {
    for (const TableRow* row : ConfigData::table(table).sorted()) {
        if (row->number("id") < 0) continue;
        const std::string path = folder + std::string(row->text("id")), name(row->text("name"));
        const int quality = row->number("quality");
        pictures.push_back(icon(path + "_ico.jpg", quality, thing(name, quality)));
        pictures.push_back(card(path + ".jpg", name, quality, thing(name, quality)));
    }
}

/// What the points of the rank fight buy, by the numbers of the offers: so many pills at once.
void addExchanges(std::vector<Picture>& pictures) {
    const TableRow& pill = ConfigData::table(ConfigData::ITEM_TXT).row(210004);
    const std::string name(pill.text("name"));
    const int quality = pill.number("quality");
    for (const auto& [id, label] : {std::pair(11, ""), std::pair(12, "×10"), std::pair(13, "×50")})
        pictures.push_back(icon("items/" + std::to_string(id) + ".jpg", quality,
                                [=, amount = std::string(label)](Canvas& c, Dice& dice) {
                                    thing(name, quality)(c, dice);
                                    if (!amount.empty()) c.letter(amount, 94, 116, 40, {.glow = 0.2});
                                }));
}

void addCurrencies(std::vector<Picture>& pictures) {
    static const Inks SILVER = {{0xffffff}, {0xb8c4d0}, {0x62707e}},
                      GOLD = {{0xfff6c8}, {0xf0b23c}, {0x9a5a14}};
    struct Currency {
        std::string file, name;
        const Inks* metal;
        int quality;
    };
    for (const auto& [file, name, material, quality] :
         {Currency{"gold", "银两", &SILVER, 3}, Currency{"cash", "元宝", &GOLD, 1}}) {
        const Inks* metal = material;
        for (int count = 0; count <= 3; count++) {
            const auto ingots = [count, metal](Canvas& c, Dice&) {
                drawIngots(c, std::max(count, 1), *metal, c.width() / 2.0, c.height() * (count ? 0.5 : 0.44),
                           c.width() / 144.0);
            };
            const std::string path = "items/" + file + (count ? std::to_string(count) : "") + ".jpg";
            pictures.push_back(count ? icon(path, quality, ingots) : card(path, name, quality, ingots));
        }
    }
    pictures.push_back(icon("items/ghost.jpg", 2, [](Canvas& c, Dice&) { drawSoul(c, 72, 72, 1); }));
    pictures.push_back(
        icon("items/prestige.jpg", 2, [](Canvas& c, Dice&) { drawBanner(c, "威", 70, 74, 1); }));
}

void addSkills(std::vector<Picture>& pictures) {
    for (const TableRow* row : ConfigData::table(ConfigData::SKILL_TXT).sorted()) {
        const std::string name(row->text("name")), id(row->text("id"));
        const int quality = row->number("quality"), range = row->number("attackRange");
        pictures.push_back(icon("skills/" + id + "_ico.jpg", quality, [=](Canvas& c, Dice&) {
            // One ring for one enemy, rays for all, strokes for a line, scattered ones for any.
            const Ink light = coloursOf(quality)[0].mix({0xffffff}, 0.45);
            if (range == 1) {
                c.circle(72, 72, 50);
                c.stroke(light.fade(0.7), 5);
                c.circle(72, 72, 58);
                c.stroke(light.fade(0.4), 1.5);
            } else if (range == 2) {
                drawRays(c, 72, 72, 100, 14, light.fade(0.3));
            } else {
                for (int i = -3; i <= 3; i++) {
                    c.moveTo(20 + i * 22, 130);
                    c.lineTo(70 + i * 22 + (range == 4 ? i * 14 : 0), 12);
                }
                c.stroke(light.fade(0.35), 6);
            }
            c.glow(72, 72, 62, light.fade(0.5));
            c.letter(firstCharacter(name), 72, 72, 94, heroLettering(quality));
        }));
        pictures.push_back({"skills/skill_name_" + id + ".png", 320, 96, [=](Canvas& c, Dice&) {
                                const double size =
                                    std::min(72.0, 290.0 / (static_cast<double>(name.size()) / 3));
                                c.letter(name, 160, 48, size,
                                         {.fill = {{0xffffff}, {0xffe9a0}, {0xf0a030}},
                                          .outline = {0x7a1410},
                                          .glow = 0.12,
                                          .glowInk = {0xff7020, 0.35}});
                            }});
    }
    static constexpr std::pair<std::string_view, std::uint32_t> BUFFS[] = {
        {"智", 0x9a4ad0}, {"攻", 0xe04a30}, {"防", 0x3a80d0}, {"血", 0x3aa860}};
    for (int i = 0; i < 4; i++)
        pictures.push_back(
            {"skills/buff" + std::to_string(i + 1) + ".png", 120, 120, [i](Canvas& c, Dice&) {
                 const Ink ink = BUFFS[i].second;
                 c.glow(60, 60, 60, ink.fade(0.9));
                 c.polygon({{60, 2}, {96, 40}, {80, 40}, {80, 104}, {40, 104}, {40, 40}, {24, 40}});
                 c.fillDown({ink.mix({0xffffff}, 0.55), ink.fade(0.1)}, 2, 104);
                 c.letter(BUFFS[i].first, 60, 62, 62);
             }});
}

void addHorses(std::vector<Picture>& pictures) {
    for (const TableRow* row : ConfigData::table(ConfigData::HORSEBASE).sorted()) {
        const std::string name(row->text("Name")), path = "horse/" + std::string(row->text("id"));
        const int quality = row->number("quality");
        static const std::map<std::string_view, Ink> COATS = {
            {"赤兔", {0xb02a14}},       {"的卢", {0xf4f0e6}}, {"爪黄飞电", {0xfffaf0}},
            {"照夜玉狮子", {0xe8f0ff}}, {"紫骍", {0x6a2038}}, {"黄骠马", {0xc89040}}};
        const auto coat = COATS.find(name);
        const Ink ink = coat == COATS.end() ? Ink(0x2a1610) : coat->second;
        const auto horse = [ink, quality](Canvas& c, Dice&) {
            const bool small = c.width() == c.height();
            const double x = c.width() * 0.53, y = c.height() * (small ? 0.54 : 0.46),
                         scale = c.width() / 144.0 * 0.78;
            c.glow(x, y, c.width() * 0.42, coloursOf(quality)[0].mix({0xffffff}, 0.5).fade(0.8));
            drawHorse(c, {0x000000, 0.35}, x + scale * 2, y + scale * 3, scale);
            drawHorse(c, ink, x, y, scale);
        };
        pictures.push_back(icon(path + "_ico.jpg", quality, horse));
        pictures.push_back(card(path + ".jpg", name, quality, horse));
    }
    for (int i = 1; i <= 16; i++)
        pictures.push_back(
            {"horse/horse_frag_" + std::to_string(i) + ".jpg", ICON, ICON, [i](Canvas& c, Dice& dice) {
                 c.wash({{0xf4e6c6}, {0xdcc295}});
                 drawHorse(c, {0x5a3420, 0.4}, 76 + ((i - 1) % 4 - 1.5) * -16, 78 + ((i - 1) / 4 - 1.5) * -16,
                           1.05);
                 const std::string name = Locales::Get("坐骑残卷" + std::to_string(i));
                 c.letter(name.substr(name.size() - 3), 72, 72, 78,
                          {.fill = {{0x3a1a10}, {0x6a3018}}, .outline = {0xfff4dc, 0.8}, .glow = 0});
                 c.grain(dice, 0.03);
                 drawRim(c);
             }});
    // The travel board lays its pieces over this one: a herd on the move at sunrise.
    pictures.push_back(
        {"horse/horse.jpg", 840, 840, [](Canvas& c, Dice& dice) {
             Landscape scene;
             scene.sky = {{0x3a2a5a}, {0x8a4a5c}, {0xd8784a}, {0xf8b868}, {0xffe8b4}};
             scene.far = {0xd89a78};
             scene.near = {0x3a1c1c};
             scene.sunX = 0.5;
             scene.sunY = 0.3;
             scene.sunSize = 0.15;
             scene.horizon = 0.62;
             scene.boat = false;
             drawLandscape(c, scene, dice);
             struct Member {
                 double x, y, scale;
                 Ink coat;
             };
             const Member herd[] = {{170, 470, 1.3, {0x2a1814}},
                                    {640, 440, 1.2, {0xc89040}},
                                    {690, 620, 2, {0xf4efe6}},
                                    {190, 660, 2.2, {0x241410}},
                                    {430, 540, 3.2, {0xb02a14}}};
             for (const Member& horse : herd) {
                 c.glow(horse.x, horse.y + 52 * horse.scale, 64 * horse.scale, {0xf0c890, 0.35});
                 drawHorse(c, horse.coat, horse.x, horse.y, horse.scale);
             }
             c.grain(dice, 0.02);
         }});
}
/// A star whose points breathe with the time.
void drawStar(Canvas& c, std::string_view character, int quality, double time) {
    const Inks& inks = coloursOf(quality);
    const double middle = c.width() / 2.0, u = c.width() / 144.0,
                 breath = std::sin(time * 2 * std::numbers::pi);
    c.glow(middle, middle, (66 + 5 * breath) * u, inks[0].fade(0.75 + 0.2 * breath));
    for (const int ring : {0, 1}) {
        const double turn = (ring ? 45 : 0) * std::numbers::pi / 180,
                     reach = (ring ? 46 : 64 + 4 * breath) * u;
        for (int i = 0; i < 4; i++) {
            const double at = turn + i * std::numbers::pi / 2, side = std::numbers::pi / 4;
            const auto point = [&](double angle, double radius) {
                return std::pair{middle + std::cos(angle) * radius, middle + std::sin(angle) * radius};
            };
            c.polygon(
                {{middle, middle}, point(at - side, 22 * u), point(at, reach), point(at + side, 22 * u)});
        }
        c.fillDown({inks[0].mix({0xffffff}, 0.75), inks[0], inks[1]}, 0, c.height());
    }
    c.circle(middle, middle, 33 * u);
    c.fillDown({inks[1], inks[2]}, 0, c.height());
    c.circle(middle, middle, 33 * u);
    c.strokeDown(GOLD_LINE, 30, 110, 2.4 * u);
    c.letter(character, middle, middle, 44 * u, {.glow = 0});
    for (int i = 0; i < 5; i++) {
        const double angle = (time + i / 5.0) * 2 * std::numbers::pi;
        c.glow(middle + std::cos(angle) * 54 * u, middle + std::sin(angle) * 54 * u, 7 * u, {0xffffff, 0.9});
    }
}

void addStars(std::vector<Picture>& pictures) {
    static constexpr std::string_view STATS[] = {"经", "血", "攻", "防", "智", "速",
                                                 "命", "闪", "暴", "韧", "抗"};
    for (const TableRow* row : ConfigData::table(ConfigData::STARBASE).sorted()) {
        const int type = row->number("ProType"), quality = row->number("quality");
        const std::string_view character = STATS[std::clamp(type, 0, 10)];
        const std::string kind = std::to_string(type) + "_" + std::to_string(quality) + ".png";
        const Picture still = {"generalStar/" + kind, ICON, ICON,
                               [=](Canvas& c, Dice&) { drawStar(c, character, quality, 0); }};
        pictures.push_back(still);
        const std::string movie = "generalStar/generalStar" + kind;
        if (type == 0 || quality > 2)
            pictures.push_back({movie, ICON, ICON, still.paint});
        else
            pictures.push_back(atlas(movie, 5, 2, ICON, [=](Canvas& c, Dice&, double time) {
                drawStar(c, character, quality, time);
            }));
    }
}

void addStrategies(std::vector<Picture>& pictures) {
    for (const TableRow* row : ConfigData::table(ConfigData::CHEAT).sorted()) {
        const std::string name(row->text("name"));
        pictures.push_back(
            icon("cheat/" + std::string(row->text("id")) + "_ico.png", 0, [name](Canvas& c, Dice&) {
                c.box(24, 26, 96, 92, 3);
                c.fillDown({{0xfff6dc}, {0xd8bc8a}}, 26, 118);
                for (const double x : {14.0, 118.0}) {
                    c.box(x, 18, 13, 108, 6);
                    c.fillDown({{0xe8b860}, {0x7a3a1c}, {0xc88a40}}, 18, 126);
                }
                c.letter(firstCharacter(name), 72, 72, 74,
                         {.fill = {{0x3a1208}, {0x8a2414}}, .outlineWidth = 0, .bold = 0.04, .glow = 0});
            }));
    }
}
}  // namespace

std::vector<Picture> allPictures(const std::filesystem::path& figures) {
    std::vector<Picture> pictures;
    addScenes(pictures);
    addHeroes(pictures, figures);
    addThings(pictures, ConfigData::EQUIP_TXT, "equip/");
    addThings(pictures, ConfigData::ITEM_TXT, "items/");
    addExchanges(pictures);
    addCurrencies(pictures);
    addSkills(pictures);
    addHorses(pictures);
    addStars(pictures);
    addStrategies(pictures);
    addEffects(pictures);
    addActivities(pictures);
    return pictures;
}
