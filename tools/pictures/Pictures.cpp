#include "Pictures.h"

#include <numbers>
#include <set>

#include "Landscape.h"
#include "Shapes.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

namespace {

constexpr int ICON = 144;
constexpr int CARD_WIDTH = 420, CARD_HEIGHT = 560;

const Inks GOLD_LINE = {{0xfff0b8}, {0xc08a3c}, {0xf0d080}};

/// Light, middle and dark of a quality; 0 is for what has none.
const Inks& coloursOf(int quality) {
    static const Inks COLOURS[] = {{{0xb0673c}, {0x6a3420}, {0x2a120a}},
                                   {{0xd488ff}, {0x8430bc}, {0x2c0c48}},
                                   {{0x7cc8f8}, {0x2a70b8}, {0x0c264a}},
                                   {{0x86d890}, {0x2e8250}, {0x0c3020}},
                                   {{0xb8b4ac}, {0x6c6860}, {0x2a2824}}};
    return COLOURS[std::clamp(quality, 0, 4)];
}

std::string firstCharacter(std::string_view text) {
    std::size_t end = 1;
    while (end < text.size() && (text[end] & 0xC0) == 0x80) end++;
    return std::string(text.substr(0, end));
}

void drawRim(Canvas& c) {
    const double w = c.width(), h = c.height(), u = std::min(w, h) / 144, in = 5 * u, cut = 10 * u;
    const auto outline = [&](double at, double corner) {
        c.polygon({{at + corner, at},
                   {w - at - corner, at},
                   {w - at - corner, at + corner},
                   {w - at, at + corner},
                   {w - at, h - at - corner},
                   {w - at - corner, h - at - corner},
                   {w - at - corner, h - at},
                   {at + corner, h - at},
                   {at + corner, h - at - corner},
                   {at, h - at - corner},
                   {at, at + corner},
                   {at + corner, at + corner}});
    };
    c.box(0, 0, w, h);
    c.strokeDown(GOLD_LINE, 0, h, 5 * u);
    outline(in, cut * 0.6);
    c.strokeDown(GOLD_LINE, 0, h, 1.3 * u);
}

/// Two curls of an auspicious cloud.
void drawCloud(Canvas& c, double x, double y, double size, Ink ink) {
    c.moveTo(x - size, y);
    c.curveTo(x - size * 0.5, y, x - size * 0.2, y, x, y);
    for (const double side : {-1.0, 1.0}) {
        c.moveTo(x + side * size, y);
        c.curveTo(x + side * size * 0.9, y - size * 0.7, x, y - size * 0.8, x + side * size * 0.12,
                  y - size * 0.28);
        c.curveTo(x + side * size * 0.2, y - size * 0.04, x + side * size * 0.56, y - size * 0.12,
                  x + side * size * 0.44, y - size * 0.36);
    }
    c.moveTo(x - size * 1.5, y + size * 0.16);
    c.lineTo(x + size * 1.3, y + size * 0.16);
    c.stroke(ink, size * 0.09);
}

void drawRays(Canvas& c, double x, double y, double reach, int count, Ink ink) {
    for (int i = 0; i < count; i++) {
        const double from = 2 * std::numbers::pi * i / count, to = from + std::numbers::pi / count;
        c.polygon({{x, y},
                   {x + std::cos(from) * reach, y + std::sin(from) * reach},
                   {x + std::cos(to) * reach, y + std::sin(to) * reach}});
    }
    c.fill(ink);
}

/// The ground of every card: silk in the colour of the quality, lighter behind the thing shown.
void drawGround(Canvas& c, Dice& dice, int quality) {
    const Inks& inks = coloursOf(quality);
    const double w = c.width(), h = c.height();
    c.wash({inks[1], inks[1].mix(inks[2], 0.35), inks[2]});
    c.glow(w / 2, h * 0.42, w * 0.75, inks[0].fade(0.75));
    for (int i = 0; i < 5; i++)
        drawCloud(c, dice.roll(0.05, 0.95) * w, dice.roll(0.1, 0.95) * h, w * dice.roll(0.09, 0.15),
                  inks[0].fade(0.22));
    c.glow(0, h, w * 0.6, {0x000000, 0.4});
    c.glow(w, h, w * 0.6, {0x000000, 0.4});
}

Picture icon(std::string path, int quality, std::function<void(Canvas&, Dice&)> motif) {
    return {std::move(path), ICON, ICON, [quality, motif](Canvas& c, Dice& dice) {
                drawGround(c, dice, quality);
                motif(c, dice);
                drawRim(c);
            }};
}

/// The large picture of a thing, with its name on a strip of paper.
Picture card(std::string path, std::string name, int quality, std::function<void(Canvas&, Dice&)> motif) {
    return {std::move(path), CARD_WIDTH, CARD_HEIGHT, [name, quality, motif](Canvas& c, Dice& dice) {
                const double w = c.width(), h = c.height();
                drawGround(c, dice, quality);
                drawRays(c, w / 2, h * 0.44, h, 18, coloursOf(quality)[0].fade(0.09));
                c.glow(w / 2, h * 0.44, w * 0.5, {0xfff4d0, 0.4});
                motif(c, dice);
                c.moveTo(w * 0.1, h * 0.86);
                c.curveTo(w * 0.3, h * 0.835, w * 0.7, h * 0.835, w * 0.9, h * 0.86);
                c.lineTo(w * 0.86, h * 0.9);
                c.lineTo(w * 0.9, h * 0.94);
                c.curveTo(w * 0.7, h * 0.915, w * 0.3, h * 0.915, w * 0.1, h * 0.94);
                c.lineTo(w * 0.14, h * 0.9);
                cairo_close_path(c.pen());
                c.fillDown({{0xd2452f}, {0x7d1710}}, h * 0.83, h * 0.94);
                const double size = std::min(44.0, w * 0.62 / (static_cast<double>(name.size()) / 3));
                c.letter(name, w / 2, h * 0.882, size, {.outline = {0x3a0a06, 0.7}, .glow = 0});
                drawRim(c);
            }};
}

// ---- heroes

/// The character that stands for each hero: the first of his name that no better hero has taken.
std::map<int, std::string> charactersOfHeroes() {
    std::vector<const TableRow*> rows = ConfigData::table(ConfigData::HERO_TXT).sorted();
    std::stable_sort(rows.begin(), rows.end(), [](const TableRow* a, const TableRow* b) {
        return a->number("quality") < b->number("quality");
    });
    std::set<std::string> taken;
    std::map<int, std::string> characters;
    for (const TableRow* row : rows) {
        std::string_view name = row->text("name");
        std::string character = firstCharacter(name);
        while (!taken.insert(character).second && name.size() > character.size()) {
            name.remove_prefix(character.size());
            character = firstCharacter(name);
        }
        characters[row->number("id")] = character;
    }
    return characters;
}

struct Camp {
    std::string_view character;
    Ink ink;
};

const Camp& campOf(int group) {
    static const Camp CAMPS[] = {
        {"将", {0x8a2a1c}}, {"魏", {0x2c4a86}}, {"蜀", {0x1f6e4a}}, {"吴", {0xa03020}}, {"群", {0x7a5a20}}};
    return CAMPS[std::clamp(group, 0, 4)];
}

void drawStamp(Canvas& c, std::string_view character, double x, double y, double size, Ink ink) {
    c.box(x - size / 2, y - size / 2, size, size, size * 0.14);
    c.fill(ink);
    c.box(x - size * 0.42, y - size * 0.42, size * 0.84, size * 0.84, size * 0.1);
    c.stroke({0xfff0d0, 0.75}, size * 0.04);
    const double lines = static_cast<double>(character.size()) / 3;
    c.letter(character, x, y, size * (lines > 1 ? 0.86 / lines : 0.66),
             {.fill = {{0xfff4dc}}, .outlineWidth = 0, .glow = 0, .upright = true});
}

/// A disc of light over far mountains, against which the hero's character stands.
void drawHeroGround(Canvas& c, Dice& dice, int quality) {
    const Inks& inks = coloursOf(quality);
    const double w = c.width(), h = c.height();
    Landscape scene;
    scene.sky = {inks[2], inks[1].mix(inks[2], 0.3), inks[1], inks[0].mix({0xfff0d0}, 0.35)};
    scene.far = inks[0].mix(inks[1], 0.35);
    scene.near = inks[2].mix({0x000000}, 0.25);
    scene.mist = inks[0].mix({0xfff4e0}, 0.6);
    scene.sun = inks[0].mix({0xfff6dc}, 0.8);
    scene.sunX = 0.5;
    scene.sunY = 0.4;
    scene.sunSize = 0.36;
    scene.horizon = 0.8;
    scene.ranges = 4;
    scene.pavilion = scene.boat = scene.branch = scene.birds = false;
    drawLandscape(c, scene, dice);
    c.circle(w / 2, h * 0.4, w * 0.385);
    c.strokeDown(GOLD_LINE, h * 0.1, h * 0.7, w * 0.006);
}

Lettering heroLettering(int quality) {
    return {.fill = {{0xffffff}, {0xfff0c4}, {0xe8b860}},
            .outline = coloursOf(quality)[2].mix({0x180804}, 0.5),
            .outlineWidth = 0.045,
            .bold = 0.035,
            .glow = 0.1,
            .glowInk = coloursOf(quality)[2].fade(0.6)};
}

void addHeroes(std::vector<Picture>& pictures) {
    for (const auto& hero : charactersOfHeroes()) {
        const int id = hero.first;
        const std::string& character = hero.second;
        const TableRow& row = ConfigData::table(ConfigData::HERO_TXT).row(id);
        const int quality = row.number("quality"), group = row.number("group");
        const std::string path = "heros/" + std::to_string(id), name(row.text("name"));

        pictures.push_back(
            {path + "_ico.jpg", ICON, ICON, [=](Canvas& c, Dice& dice) {
                 drawGround(c, dice, quality);
                 c.circle(72, 68, 54);
                 c.fillDown({coloursOf(quality)[0].mix({0xffffff}, 0.35), coloursOf(quality)[1]}, 14, 122);
                 c.circle(72, 68, 54);
                 c.strokeDown(GOLD_LINE, 14, 122, 2);
                 c.letter(character, 72, 68, 96, heroLettering(quality));
                 drawRim(c);
             }});
        pictures.push_back({path + ".jpg", CARD_WIDTH, CARD_HEIGHT, [=](Canvas& c, Dice& dice) {
                                drawHeroGround(c, dice, quality);
                                c.letter(character, 210, 224, 270, heroLettering(quality));
                                const double length = static_cast<double>(name.size()) / 3 * 40 + 26;
                                c.box(348, 30, 48, length, 6);
                                c.fill({0x180804, 0.55});
                                c.box(348, 30, 48, length, 6);
                                c.strokeDown(GOLD_LINE, 30, 30 + length, 1.6);
                                c.letter(name, 372, 30 + length / 2, 36, {.glow = 0, .upright = true});
                                drawStamp(c, campOf(group).character, 52, 54, 52, campOf(group).ink);
                                drawRim(c);
                            }});
        if (quality <= 2 && row.number("display") == 1)
            pictures.push_back({"tutorial/" + std::to_string(id) + ".png", 200, 400, [=](Canvas& c, Dice&) {
                                    c.glow(100, 190, 100, 190, coloursOf(quality)[0].fade(0.8));
                                    c.letter(character, 100, 150, 160, heroLettering(quality));
                                    c.letter(name, 100, 318, 44, {.glow = 0.1});
                                }});
    }
}

// ---- cards, items, stars

/// The thing that the name speaks of, or the name's first character.
std::function<void(Canvas&, Dice&)> thing(std::string name, int quality) {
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
        {"攻", 0xe04a30}, {"防", 0x3a80d0}, {"血", 0x3aa860}, {"智", 0x9a4ad0}};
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
    pictures.push_back({"horse/horse.jpg", 560, 560, [](Canvas& c, Dice& dice) {
                            c.wash({{0xf4e6c6}, {0xe6d0a4}, {0xd0b080}});
                            Landscape scene;
                            scene.sky = {{0xf4e6c6}, {0xf0deb8}};
                            scene.far = {0xc8b08c};
                            scene.near = {0x7a6248};
                            scene.mist = scene.sun = {0xf8ecd0};
                            scene.pavilion = scene.branch = scene.boat = scene.birds = false;
                            drawLandscape(c, scene, dice);
                            drawHorse(c, {0x3a2014, 0.75}, 290, 300, 2.7);
                            c.grain(dice, 0.025);
                            drawRim(c);
                        }});
}

const std::string& frameList(int columns, int rows, int size) {
    static std::map<std::tuple<int, int, int>, std::string> lists;
    std::string& list = lists[{columns, rows, size}];
    if (!list.empty()) return list;
    list = "<TextureAtlas>\n";
    for (int i = 0; i < columns * rows; i++)
        list += "  <SubTexture name=\"" + std::to_string(i + 1) + "\" x=\"" +
                std::to_string(i % columns * size) + "\" y=\"" + std::to_string(i / columns * size) +
                "\" width=\"" + std::to_string(size) + "\" height=\"" + std::to_string(size) +
                "\" frameX=\"0\" frameY=\"0\"/>\n";
    return list += "</TextureAtlas>\n";
}

/// A sheet of frames; `paint` gets each one as a canvas of its own, with the time from 0 to below 1.
Picture atlas(std::string path, int columns, int rows, int size,
              std::function<void(Canvas&, Dice&, double)> paint) {
    return {std::move(path), columns * size, rows * size,
            [=](Canvas& c, Dice& dice) {
                for (int i = 0; i < columns * rows; i++) {
                    Canvas frame(size, size);
                    paint(frame, dice, static_cast<double>(i) / (columns * rows));
                    cairo_save(c.pen());
                    cairo_translate(c.pen(), i % columns * size, i / columns * size);
                    c.paint(frame);
                    cairo_restore(c.pen());
                }
            },
            frameList(columns, rows, size)};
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

// ---- effects

void addEffects(std::vector<Picture>& pictures) {
    struct Burst {
        std::string_view name;
        std::uint32_t ink;
        bool once;
    };
    for (const Burst burst : {Burst{"firstUnlock", 0xffd070, true}, Burst{"blue", 0x50c0ff, false},
                              Burst{"winStar", 0xffe070, true}, Burst{"effect_upgradeEquip", 0xff9040, false},
                              Burst{"breakMc", 0xff5030, true}})
        pictures.push_back(atlas(
            "effect/" + std::string(burst.name) + ".png", 5, 4, 192, [burst](Canvas& c, Dice&, double time) {
                const Ink ink = burst.ink, white = {0xffffff};
                const double fade = burst.once ? std::pow(1 - time, 0.7)
                                               : 0.75 + 0.25 * std::sin(time * 2 * std::numbers::pi);
                const double reach = burst.once ? 20 + 74 * std::sqrt(time) : 78;
                Dice sparks(burst.name);
                c.glow(96, 96, reach * 0.9, ink.fade(0.7 * fade));
                c.circle(96, 96, reach);
                c.stroke(ink.mix(white, 0.5).fade(fade), 2 + 8 * (burst.once ? 1 - time : 0.2));
                for (int i = 0; i < 28; i++) {
                    const double angle =
                        sparks.roll(0, 2 * std::numbers::pi) + (burst.once ? 0 : time * 2 * std::numbers::pi);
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

// ---- activities

void addActivities(std::vector<Picture>& pictures) {
    for (const char* name : {"WeekRewardTab", "EnergyTab", "DailyGiftTab", "LevelUpGiftTab", "BattleTab",
                             "WorldTrendTab", "GreatSoldierTab", "ChuHanTab", "PeriGiftTab", "RechargeTab",
                             "GrainTab", "TaoYuanTab", "WorldBoss1", "WorldBoss2", "Cornucopia", "SkillTab"})
        pictures.push_back(icon(std::string("event/") + name + ".jpg", 0, [name](Canvas& c, Dice&) {
            drawRays(c, 72, 72, 110, 12, {0xffd890, 0.16});
            c.glow(72, 72, 60, {0xffc060, 0.5});
            c.letter(firstCharacter(Locales::Get(name)), 72, 72, 92, heroLettering(0));
        }));
    for (int grade = 1; grade <= 5; grade++)
        pictures.push_back({"event/grain/car" + std::to_string(grade) + ".png", 180, 150,
                            [grade](Canvas& c, Dice&) { drawCart(c, grade, 82, 82, 1.15); }});

    static constexpr std::pair<std::string_view, std::string_view> ADVERTS[] = {
        {"event/ad_first.jpg", "首充有礼"},
        {"event/ad_hero.jpg", "名将来投"},
        {"event/ad_league.jpg", "联盟城战"}};
    for (const auto& advert : ADVERTS)
        pictures.push_back(
            {std::string(advert.first), 560, 200, [title = advert.second](Canvas& c, Dice& dice) {
                 Landscape scene;
                 scene.horizon = 0.8;
                 scene.sunX = 0.8;
                 scene.sunSize = 0.05;
                 scene.ranges = 3;
                 scene.river = scene.pavilion = scene.boat = scene.branch = false;
                 drawLandscape(c, scene, dice);
                 c.letter(title, 230, 96, 84);
                 drawRim(c);
             }});
    for (int i = 1; i <= 3; i++)
        pictures.push_back(icon("event/treasure_" + std::to_string(i) + ".jpg", 4 - i,
                                [i](Canvas& c, Dice&) { drawThing(c, "宝箱", 4 - i, 72, 74, 1.05); }));
}

// ---- scenes

const Landscape DUSK;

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

Picture scenery(std::string path, int width, int height, Landscape scene) {
    return {std::move(path), width, height, [scene](Canvas& c, Dice& dice) {
                drawLandscape(c, scene, dice);
                c.grain(dice, 0.018);
            }};
}

/// A scene that fades into nothing towards its edges, as if painted on the dark.
Picture vignette(std::string path, Landscape scene) {
    return {std::move(path), 560, 400, [scene](Canvas& c, Dice& dice) {
                Canvas painting(c.width(), c.height()), mask(c.width(), c.height());
                drawLandscape(painting, scene, dice);
                painting.grain(dice, 0.02);
                mask.box(38, 36, c.width() - 76, c.height() - 72, 40);
                mask.fill({0x000000});
                mask.blur(13);
                c.paint(painting);
                cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_IN);
                c.paint(mask);
                cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
            }};
}

Picture loadingPicture(int width, int height) {
    return {std::to_string(width) + "x" + std::to_string(height) + ".jpg", width, height,
            [](Canvas& c, Dice&) {
                Dice dice("loading");  // the same hills on every screen
                drawLandscape(c, DUSK, dice);
                c.grain(dice, 0.016);
                const double w = c.width(), h = c.height(), size = w * 0.2;
                c.letter("溟砚记", w * 0.53, h * 0.165, size,
                         {.fill = {{0xfffdf0}, {0xffe6a8}, {0xe8a850}},
                          .outline = {0x3a0c08, 0.9},
                          .outlineWidth = 0.035,
                          .bold = 0.03,
                          .glow = 0.14,
                          .glowInk = {0x2a0a0c, 0.45}});
                drawStamp(c, "三国", w * 0.87, h * 0.165 + size * 0.36, w * 0.075, {0xb42c1c});
                c.letter("群雄逐鹿 · 谁主沉浮", w * 0.4, h * 0.165 + size * 0.84, w * 0.038,
                         {.fill = {{0xfff2cc}}, .outline = {0x2a0a0c, 0.8}, .glow = 0.1});
            }};
}

void addScenes(std::vector<Picture>& pictures) {
    for (const auto& [width, height] : {std::pair{640, 960}, {640, 1136}, {768, 1024}})
        pictures.push_back(loadingPicture(width, height));

    Landscape field = war();
    field.army = false;
    field.sunY = 0.24;
    field.horizon = 0.4;
    pictures.push_back(scenery("battle/bg.jpg", 640, 1136, field));
    Landscape boss = night();
    boss.river = boss.boat = boss.branch = boss.pavilion = false;
    boss.horizon = 0.4;
    boss.sunY = 0.2;
    boss.fire = true;
    pictures.push_back(scenery("battle/worldBoss1.jpg", 640, 1136, boss));

    Landscape backdrop = night();
    backdrop.sky = {{0x04060c}, {0x0a101c}, {0x141c2a}};
    backdrop.sun = backdrop.mist = {0x2a3444};
    backdrop.far = {0x1c2634};
    backdrop.near = {0x04060a};
    backdrop.boat = backdrop.branch = backdrop.pavilion = backdrop.birds = false;
    pictures.push_back(scenery("tutorial/tutorial_bg.jpg", 640, 1136, backdrop));

    Landscape decline = DUSK, rising = war(), court = night(), pass = war(), dawn = DUSK;
    decline.branch = false;
    pass.gate = true;
    pass.horizon = 0.74;
    court.branch = false;
    dawn.pavilion = dawn.boat = dawn.branch = false;
    dawn.army = true;
    dawn.sunX = 0.5;
    const Landscape stories[] = {decline, pass, rising, court, dawn};
    for (int i = 0; i < 5; i++)
        pictures.push_back(vignette("tutorial/tutorial" + std::to_string(i + 1) + ".png", stories[i]));
}

}  // namespace

std::vector<Picture> allPictures() {
    std::vector<Picture> pictures;
    addScenes(pictures);
    addHeroes(pictures);
    addThings(pictures, ConfigData::EQUIP_TXT, "equip/");
    addThings(pictures, ConfigData::ITEM_TXT, "items/");
    addCurrencies(pictures);
    addSkills(pictures);
    addHorses(pictures);
    addStars(pictures);
    addStrategies(pictures);
    addEffects(pictures);
    addActivities(pictures);
    return pictures;
}
