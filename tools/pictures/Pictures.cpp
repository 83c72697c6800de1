/*
 * Gathers the list of pictures to paint, each a path, a size and a closure that paints on demand.
 * allPictures hands one vector to a row of functions that append to it; those here mostly walk a
 * config table, build the path from a row's id and choose a motif by its name. The closures run
 * after these functions have returned, so they hold copies, shared ownership of the figures or
 * pointers to static data. A motif meant for both icon and card takes its measures from the canvas
 * width, counted in 144ths.
 */
#include "Pictures.h"

#include <numbers>

#include "Adverts.h"
#include "Battlefields.h"
#include "Cards.h"
#include "Emblems.h"
#include "Figures.h"
#include "Heroes.h"
#include "Landscape.h"
#include "Scenes.h"
#include "Shapes.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

namespace {

using Things = std::shared_ptr<const Figures>;

// The closure copies the shared pointer, the id and the palette, so the figures stay loaded as
// long as a picture needs them. On a canvas 144 wide the scale is 1 and the glow reaches 70; at
// twice the width everything doubles.
Motif figure(const Things& things, std::string id, Palette palette = {}) {
    return [=](Canvas& c, Dice&) {
        const double x = c.width() / 2.0, y = c.height() / 2.0, scale = c.width() / 144.0;
        c.glow(x, y, 70 * scale, {0xfff4d0, 0.55});
        things->draw(c, {{id}}, palette, x, y, scale * 0.94);
    };
}

/// The figure of that kind or the shape that the name speaks of, or else the name's first character.
Motif thing(const Things& things, std::string_view kind, const TableRow& row) {
    const std::string name(row.text("name"));
    // The lookup happens while the list is built. A figure found here wins over the shape and the
    // letter below, which are tried only at painting time.
    if (const std::optional<std::string> id = things->named(kind, name)) return figure(things, *id);
    // Only the name and the quality are copied, so the closure doesn't depend on the table row.
    return [name, quality = row.number("quality")](Canvas& c, Dice&) {
        const double x = c.width() / 2.0, y = c.height() / 2.0, scale = c.width() / 144.0 * 1.1;
        c.glow(x, y, 64 * scale, {0xfff4d0, 0.55});
        // The glow is already on the canvas here, so the shape and the letter get the same light
        // behind them.
        if (!drawThing(c, name, quality, x, y, scale))
            c.letter(firstCharacter(name), x, y, 86 * scale, largeLettering(quality));
    };
}

// The path comes without an ending: equip/5 becomes equip/5_ico.jpg and equip/5.jpg. Both share
// one motif, which therefore must not assume a fixed canvas size.
void addIconAndCard(std::vector<Picture>& pictures, const std::string& path, int quality,
                    const Motif& motif) {
    pictures.push_back(icon(path + "_ico.jpg", quality, motif));
    pictures.push_back(card(path + ".jpg", quality, motif));
}

void addEquipment(std::vector<Picture>& pictures, const Things& things) {
    for (const TableRow* row : ConfigData::table(ConfigData::EQUIP_TXT).sorted())
        addIconAndCard(pictures, "equip/" + std::string(row->text("id")), row->number("quality"),
                       thing(things, "gear-", *row));
}

void addItems(std::vector<Picture>& pictures, const Things& things) {
    // Every gift pack, whatever its quality, shows the icon of one of these and the card of the other.
    constexpr int firstRechargeChest = 210028, brocadeBag = 210006;
    for (const TableRow* row : ConfigData::table(ConfigData::ITEM_TXT).sorted()) {
        const int id = row->number("id"), quality = row->number("quality");
        const std::string path = "items/" + std::to_string(id);
        // These two ids are also above 0, so they have to be tested before the general case. They
        // get the gift figure and quality 0 instead of the row's own quality. Rows with an id of 0
        // or less get no picture.
        if (id == firstRechargeChest || id == brocadeBag)
            addIconAndCard(pictures, path, 0, figure(things, "gift"));
        else if (id > 0)
            addIconAndCard(pictures, path, quality, thing(things, "item-", *row));
    }
}

/// What the points of the rank fight buy, by the numbers of the offers: so many pills at once.
void addExchanges(std::vector<Picture>& pictures, const Things& things) {
    const TableRow& pill = ConfigData::table(ConfigData::ITEM_TXT).row(210004);
    const Motif pills = thing(things, "item-", pill);
    const int quality = pill.number("quality");
    // The paths are items/11.jpg to items/13.jpg, without the _ico of other icons. An item row
    // with one of these ids would give its card the same path.
    for (const auto& [id, label] : {std::pair(11, ""), std::pair(12, "×10"), std::pair(13, "×50")})
        pictures.push_back(icon("items/" + std::to_string(id) + ".jpg", quality,
                                [=, amount = std::string(label)](Canvas& c, Dice& dice) {
                                    pills(c, dice);
                                    // The amount is written after the pills so that it lies over
                                    // them. The first offer has an empty label and shows the pills
                                    // alone.
                                    if (!amount.empty()) c.letter(amount, 94, 116, 40, {.glow = 0.2});
                                }));
}

void addCurrencies(std::vector<Picture>& pictures) {
    // Static, because the closures below keep only a pointer to one of these and are run after the
    // function has returned.
    static const Inks SILVER = {{0xffffff}, {0xb8c4d0}, {0x62707e}},
                      GOLD = {{0xfff6c8}, {0xf0b23c}, {0x9a5a14}};
    struct Currency {
        std::string file;
        const Inks* metal;
        int quality;
    };
    for (const auto& [file, material, quality] : {Currency{"gold", &SILVER, 3}, Currency{"cash", &GOLD, 1}}) {
        const Inks* metal = material;
        // Count 0 stands for the card without a number, such as items/gold.jpg, and still shows
        // one ingot because of the max below. Counts 1 to 3 are icons, items/gold1.jpg to
        // items/gold3.jpg, with as many ingots.
        for (int count = 0; count <= 3; count++) {
            const auto ingots = [count, metal](Canvas& c, Dice&) {
                drawIngots(c, std::max(count, 1), *metal, c.width() / 2.0, c.height() / 2.0,
                           c.width() / 144.0);
            };
            const std::string path = "items/" + file + (count ? std::to_string(count) : "") + ".jpg";
            pictures.push_back(count ? icon(path, quality, ingots) : card(path, quality, ingots));
        }
    }
    pictures.push_back(icon("items/ghost.jpg", 2, [](Canvas& c, Dice&) { drawSoul(c, 72, 72, 1); }));
    pictures.push_back(
        icon("items/prestige.jpg", 2, [](Canvas& c, Dice&) { drawBanner(c, "威", 70, 74, 1); }));
}

/// What a fight shows of the skills: their names, and the signs of what they raise.
void addSkillSigns(std::vector<Picture>& pictures) {
    for (const TableRow* row : ConfigData::table(ConfigData::SKILL_TXT).sorted()) {
        const std::string name(row->text("name")), id(row->text("id"));
        // The size shrinks so that long names fit into about 290 of the 320 pixels. The byte count
        // is divided by 3 because a common Chinese character takes three bytes in UTF-8: four
        // characters give 72.5, capped at 72, and five give 58. A name with Latin letters counts
        // as shorter than it is.
        pictures.push_back(inAllSizes({"skills/skill_name_" + id + ".png", 320, 96, [=](Canvas& c, Dice&) {
                                           const double size =
                                               std::min(72.0, 290.0 / (static_cast<double>(name.size()) / 3));
                                           c.letter(name, 160, 48, size,
                                                    {.fill = {{0xffffff}, {0xffe9a0}, {0xf0a030}},
                                                     .outline = {0x7a1410},
                                                     .glow = 0.12,
                                                     .glowInk = {0xff7020, 0.35}});
                                       }}));
    }
    static constexpr std::pair<std::string_view, std::uint32_t> BUFFS[] = {
        {"智", 0x9a4ad0}, {"攻", 0xe04a30}, {"防", 0x3a80d0}, {"血", 0x3aa860}};
    // The files count from 1 and the array from 0, so the order of BUFFS decides which sign
    // becomes buff1.png to buff4.png.
    for (int i = 0; i < 4; i++)
        pictures.push_back({"skills/buff" + std::to_string(i + 1) + ".png", 120, 120, [i](Canvas& c, Dice&) {
                                const Ink ink = BUFFS[i].second;
                                c.glow(60, 60, 60, ink.fade(0.9));
                                // An arrow pointing up: the tip at y 2, a head from x 24 to 96 and
                                // a shaft 40 wide that ends at y 104. The gradient below runs over
                                // the same height, so both have to change together.
                                c.polygon(
                                    {{60, 2}, {96, 40}, {80, 40}, {80, 104}, {40, 104}, {40, 40}, {24, 40}});
                                c.fillDown({ink.mix({0xffffff}, 0.55), ink.fade(0.1)}, 2, 104);
                                c.letter(BUFFS[i].first, 60, 62, 62);
                            }});
}

Palette coloursOfHorse(std::string_view name) {
    struct Horse {
        std::string_view name;
        Ink coat, mane, blaze;
    };
    static constexpr Horse HORSES[] = {
        {"赤兔", 0xd03820, 0x481410, 0xffd070},       {"的卢", 0xd8d4d0, 0x484450, 0xffffff},
        {"绝影", 0x3c3848, 0x18141c, 0x8c94b8},       {"爪黄飞电", 0xfff4dc, 0xf0b830, 0xf0b830},
        {"照夜玉狮子", 0xf0f6ff, 0xa8c8f0, 0xffffff}, {"大宛良驹", 0xb86434, 0xf4dca8, 0xffffff},
        {"紫骍", 0x8c3c58, 0x301428, 0x8c3c58},       {"黄骠马", 0xd8a450, 0x4c2c18, 0xffffff},
        {"驽马", 0x948878, 0x5c544c, 0x948878},       {"", 0x7c4c2c, 0x241410, 0xffffff}};
    // The search leaves out the last entry, so a name that isn't found yields exactly that one,
    // the brown horse with the empty name. It has to stay last, and new horses go before it.
    const Horse* horse =
        std::find_if(HORSES, std::end(HORSES) - 1, [&](const Horse& h) { return h.name == name; });
    return {{"coat", horse->coat}, {"mane", horse->mane}, {"blaze", horse->blaze}};
}

void addHorses(std::vector<Picture>& pictures, const Things& things) {
    // The name column of this table is spelled with a capital, unlike in the other tables read
    // here.
    for (const TableRow* row : ConfigData::table(ConfigData::HORSEBASE).sorted())
        addIconAndCard(pictures, "horse/" + std::string(row->text("id")), row->number("quality"),
                       figure(things, "horse", coloursOfHorse(row->text("Name"))));
    // Sixteen pieces in four rows of four, numbered from the top left.
    for (int i = 1; i <= 16; i++)
        pictures.push_back(
            {"horse/horse_frag_" + std::to_string(i) + ".jpg", ICON, ICON, [i](Canvas& c, Dice& dice) {
                 c.wash({{0xf4e6c6}, {0xdcc295}});
                 // Each piece shows the horse shifted against its place in the grid. Piece 1, in
                 // column 0 and row 0, moves it by 24 to the right and down, to 100, 102; piece 16
                 // moves it to 52, 54. The row relies on integer division.
                 drawHorse(c, {0x5a3420, 0.4}, 76 + ((i - 1) % 4 - 1.5) * -16, 78 + ((i - 1) / 4 - 1.5) * -16,
                           1.05);
                 // Only the last three bytes are drawn, which is one Chinese character in UTF-8.
                 // The text must end in such a character; with fewer than three bytes substr would
                 // throw.
                 const std::string name = Locales::Get("坐骑残卷" + std::to_string(i));
                 c.letter(name.substr(name.size() - 3), 72, 72, 78,
                          {.fill = {{0x3a1a10}, {0x6a3018}}, .outline = {0xfff4dc, 0.8}, .glow = 0});
                 c.grain(dice, 0.03);
                 drawRim(c);
             }});
    // The travel board lays its pieces over this one: a herd on the move at sunrise.
    pictures.push_back(
        inAllSizes({"horse/horse.jpg", 840, 840, [](Canvas& c, Dice& dice) {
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
                        // Painted in this order, so the last and largest horse stands in front of
                        // the others.
                        const Member herd[] = {{170, 470, 1.3, {0x2a1814}},
                                               {640, 440, 1.2, {0xc89040}},
                                               {690, 620, 2, {0xf4efe6}},
                                               {190, 660, 2.2, {0x241410}},
                                               {430, 540, 3.2, {0xb02a14}}};
                        for (const Member& horse : herd) {
                            // The glow lies near the hooves, 52 units below the horse's point, and
                            // comes first so that the horse covers it.
                            c.glow(horse.x, horse.y + 52 * horse.scale, 64 * horse.scale, {0xf0c890, 0.35});
                            drawHorse(c, horse.coat, horse.x, horse.y, horse.scale);
                        }
                        c.grain(dice, 0.02);
                    }}));
}

/// A star whose points breathe with the time.
void drawStar(Canvas& c, std::string_view character, int quality, double time) {
    const Inks& inks = coloursOf(quality);
    // A whole sine wave fits between time 0 and 1, so an animation that runs through it closes
    // without a jump. At time 0 the breath is 0 and the long points reach 64 units.
    const double middle = c.width() / 2.0, u = c.width() / 144.0,
                 breath = std::sin(time * 2 * std::numbers::pi);
    c.glow(middle, middle, (66 + 5 * breath) * u, inks[0].fade(0.75 + 0.2 * breath));
    // Ring 0 holds the four long points that breathe, ring 1 four shorter ones turned by 45
    // degrees. Ring 1 is filled later and lies on top.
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
    // The circle is traced a second time because the fill has used up the first path.
    c.circle(middle, middle, 33 * u);
    c.strokeDown(GOLD_LINE, 30, 110, 2.4 * u);
    c.letter(character, middle, middle, 44 * u, {.glow = 0});
    // Five sparks a fifth of a turn apart. Each makes one full round while time goes from 0 to 1,
    // so the end meets the start.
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
        // The clamp keeps an unknown type inside the array: 12 would show the last character. The
        // file name below still uses the type as the table has it.
        const std::string_view character = STATS[std::clamp(type, 0, 10)];
        const std::string kind = std::to_string(type) + "_" + std::to_string(quality) + ".png";
        const Picture still = inAllSizes({"generalStar/" + kind, ICON, ICON,
                                          [=](Canvas& c, Dice&) { drawStar(c, character, quality, 0); }});
        pictures.push_back(still);
        const std::string movie = "generalStar/generalStar" + kind;
        // Type 0 and qualities above 2 get the still star under the movie's path as well; the
        // others get an atlas of frames there.
        if (type == 0 || quality > 2)
            pictures.push_back(inAllSizes({movie, ICON, ICON, still.paint}));
        else
            pictures.push_back(inAllSizes(atlas(movie, 5, 2, ICON, [=](Canvas& c, Dice&, double time) {
                drawStar(c, character, quality, time);
            })));
    }
}

}  // namespace

std::vector<Picture> allPictures(const std::filesystem::path& figures) {
    std::vector<Picture> pictures;
    addScenes(pictures);
    addOpening(pictures, figures);
    addHeroes(pictures, figures);
    addEmblems(pictures, figures);
    addBattlefields(pictures, figures);
    // Loaded once and shared by the equipment, the items, the exchanges and the horses.
    const auto things = std::make_shared<const Figures>(figures / "things.svg");
    addEquipment(pictures, things);
    addItems(pictures, things);
    addExchanges(pictures, things);
    addCurrencies(pictures);
    addSkillSigns(pictures);
    addHorses(pictures, things);
    addStars(pictures);
    addEffects(pictures);
    addActivities(pictures, figures);
    addAdverts(pictures, figures);
    return pictures;
}
