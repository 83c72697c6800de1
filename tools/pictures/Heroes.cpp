/*
 * Queues the pictures of the heroes. Looks turns a row of the hero table into an ordered list of
 * parts, a palette and a seal, and Figures draws these over a ground in the colours of the
 * quality. Heroes listed in BEASTS get a single large head instead. The painters own copies of the
 * look and share the sheet, since they run on their own after the loop has moved on. bustsIn()
 * offers the same busts to other pictures.
 */
#include "Heroes.h"

#include <fstream>

#include "Cards.h"
#include "Figures.h"
#include "Landscape.h"
#include "util/ConfigData.h"

namespace {

/// What a hero's bust is made of.
struct Look {
    std::vector<Figures::Part> parts;  // from the back to the front
    // The keys are the first words of the classes in the sheet, such as "cloth" for "cloth-dark".
    Palette palette;
    std::string seal;
};

/// The table of looks. A hero that it lacks gets each of his features from one of the rows "*1", "*2", ...
class Looks {
public:
    explicit Looks(const std::filesystem::path& file) {
        std::ifstream in(file);
        table_ = TXT(std::string(std::istreambuf_iterator<char>(in), {}), "name");
        // Counting stops at the first gap: with "*1", "*2" and "*4" only two rows are used. The
        // pointers refer to rows in table_, which must therefore not change afterwards.
        while (const TableRow* row = table_.getValue("*" + std::to_string(commoners_.size() + 1)))
            commoners_.push_back(row);
        if (commoners_.empty()) throw std::runtime_error(file.string() + " has no row *1");
    }

    Look of(const TableRow& hero, const Figures& busts) const {
        const auto cell = [&](const std::string& column) { return choice(hero.text("name"), column); };
        Look look;
        look.seal = cell("seal");
        const auto add = [&](const std::string& column, bool back) {
            // A cell "3" in the column "hat" names the parts "hat-3" and "hat-3-back".
            const std::string front = column + "-" + cell(column), behind = front + "-back";
            // A part has one layer or both. With neither, drawing the front one reports it.
            const bool drawn = back ? busts.has(behind) : busts.has(front) || !busts.has(behind);
            if (cell(column) == "-" || !drawn) return;
            // Body and held things stay upright while the parts of the head tilt together.
            const bool onHead = column != "body" && column != "held";
            look.parts.push_back({back ? behind : front, onHead ? std::atof(cell("tilt").c_str()) : 0});
        };
        // The back layers come first, then the front ones from the body outwards. "held" has to
        // stay last, because forIcon() and addHeroes() look for it only at the end of the list.
        for (const char* column : {"held", "body", "hair", "hat"}) add(column, true);
        for (const char* column :
             {"body", "face", "eyes", "mark", "beard", "mouth", "moustache", "hair", "brows", "hat", "held"})
            add(column, false);

        look.palette["hair"] = inkOf(cell("hairColour"));
        // A "-" here stands for the colour of the hero's camp, whereas for a part it means that
        // there is none.
        for (const char* column : {"skin", "cloth", "trim", "cap", "metal"})
            look.palette[column] =
                cell(column) == "-" ? campColour(hero.number("group")) : inkOf(cell(column));
        return look;
    }

private:
    std::string choice(std::string_view name, const std::string& column) const {
        const TableRow* row = table_.getValue(name);
        // A hero with a row of his own takes everything from it. For others the dice are seeded
        // with name and column, so repeated questions about one cell agree while the columns vary
        // independently. A roll of 2.7 picks index 2, the row "*3".
        if (!row)
            row =
                commoners_[std::size_t(Dice(std::string(name) + column).roll(0, double(commoners_.size())))];
        return std::string(row->text(column));
    }

    static Ink campColour(int camp) {
        // Groups outside the table are clamped to its ends, which hold the same brown: a group 7
        // uses the last entry.
        static constexpr Ink COLOURS[] = {0x8a6038, 0x2f5cb0, 0x2c8a54, 0xcc3028, 0x8a6038};
        return COLOURS[std::clamp(camp, 0, 4)];
    }

    TXT table_;
    std::vector<const TableRow*> commoners_;
};

/// A mark that would lie beyond the icon's edge may have a closer drawing; without one, the hand is left out.
std::vector<Figures::Part> forIcon(std::vector<Figures::Part> parts, const Figures& busts) {
    for (Figures::Part& part : parts)
        if (busts.has(part.id + "-icon")) part.id += "-icon";
    // Needs at least one part in the list. A held thing stays only if the loop above found its
    // icon drawing.
    if (parts.back().id.starts_with("held") && !parts.back().id.ends_with("-icon")) parts.pop_back();
    return parts;
}

/// A disc of light over far mountains, in the colours of the quality.
void drawHeroGround(Canvas& c, Dice& dice, int quality) {
    const Inks& inks = coloursOf(quality);
    const double w = c.width(), h = c.height();
    Landscape scene;
    // The sky runs from the third ink at the top to the lightened first one at the horizon.
    scene.sky = {inks[2], inks[1].mix(inks[2], 0.3), inks[1], inks[0].mix({0xfff0d0}, 0.35)};
    scene.far = inks[0].mix(inks[1], 0.35);
    scene.near = inks[2].mix({0x000000}, 0.25);
    scene.mist = inks[0].mix({0xfff4e0}, 0.6);
    scene.sun = inks[0].mix({0xfff6dc}, 0.7);
    scene.sunX = 0.5;
    scene.sunY = 0.37;
    scene.sunSize = 0.38;
    scene.horizon = 0.8;
    scene.ranges = 4;
    scene.river = scene.pavilion = scene.boat = scene.branch = scene.birds = false;
    drawLandscape(c, scene, dice);
    if (quality == 1) drawRays(c, w / 2, h * 0.37, h, 20, {0xffe8a8, 0.13});
    // The ring shares its centre with the sun of the scene and is slightly wider, 0.405 of the
    // width against 0.38. Move both together.
    c.circle(w / 2, h * 0.37, w * 0.405);
    c.strokeDown(GOLD_LINE, h * 0.1, h * 0.7, w * 0.006);
}

/// The world bosses fight with the heads that their pages show.
struct Beast {
    int id;
    // The id of a group in the drawing of the bosses.
    std::string_view head;
    Inks sky;
};
const Beast BEASTS[] = {{110401, "elephant", {{0xf8b050}, {0xc83c18}, {0x48100c}}},
                        {110402, "wolf", {{0xb4dcff}, {0x3460a8}, {0x0c1430}}}};

void addBeast(std::vector<Picture>& pictures, const Beast& beast, const std::filesystem::path& drawings) {
    const auto heads = std::make_shared<const Figures>(drawings);
    // The painter keeps a reference to the beast, so the beast must outlive the picture. The
    // entries of BEASTS do, as they last as long as the program.
    const auto paint = [heads, &beast](Canvas& c, Dice&) {
        // A head is drawn around this point; so much of its width is shown.
        constexpr double x = 300, y = 250, width = 480;
        // Shifts the origin so that the point lands in the middle. On a canvas 240 wide the scale
        // is 0.5 and the origin lies at 120 - 150 = -30, which brings 300 to 120.
        const double scale = c.width() / width;
        c.wash(beast.sky);
        heads->draw(c, {{std::string(beast.head)}}, {}, c.width() / 2.0 - x * scale,
                    c.height() * 0.47 - y * scale, scale);
    };
    const std::string path = "heros/" + std::to_string(beast.id);
    pictures.push_back(inAllSizes({path + "_ico.jpg", ICON, ICON, paint}));
    pictures.push_back(inAllSizes({path + ".jpg", CARD_WIDTH, CARD_HEIGHT, paint}));
}

}  // namespace

DrawBust bustsIn(const std::filesystem::path& figures) {
    // Both files are read once here and then shared by all calls of the returned function.
    const auto busts = std::make_shared<const Figures>(figures / "busts.svg");
    const auto looks = std::make_shared<const Looks>(figures / "looks.tsv");
    return [busts, looks](Canvas& c, int hero, double x, double y, double scale) {
        const Look look = looks->of(ConfigData::table(ConfigData::HERO_TXT).row(hero), *busts);
        busts->draw(c, look.parts, look.palette, x, y, scale);
    };
}

void addHeroes(std::vector<Picture>& pictures, const std::filesystem::path& figures) {
    const auto busts = std::make_shared<const Figures>(figures / "busts.svg");
    const Looks looks(figures / "looks.tsv");
    for (const TableRow* row : ConfigData::table(ConfigData::HERO_TXT).sorted()) {
        if (const Beast* beast = std::ranges::find(BEASTS, row->number("id"), &Beast::id);
            beast != std::end(BEASTS)) {
            // The drawing lies beside the folder, not in it. The path must not end in a slash,
            // since parent_path() would then only strip the slash.
            addBeast(pictures, *beast, figures.parent_path() / BOSS_DRAWINGS);
            continue;
        }
        const int quality = row->number("quality");
        const std::string id(row->text("id"));
        const Look look = looks.of(*row, *busts);
        // Of what the hand holds, a narrow picture would show only a sliver.
        std::vector<Figures::Part> head = look.parts;
        // Relies on "held" being the last part, as Looks::of() arranges.
        if (head.back().id.starts_with("held")) head.pop_back();

        pictures.push_back(inAllSizes({"heros/" + id + "_ico.jpg", ICON, ICON, [=](Canvas& c, Dice& dice) {
                                           drawGround(c, dice, quality);
                                           c.glow(72, 60, 120, coloursOf(quality)[0].mix({0xffffff}, 0.3));
                                           busts->draw(c, forIcon(look.parts, *busts), look.palette, 72, 78,
                                                       0.66);
                                       }}));
        // Screens crop the card to a square or a narrow strip and write name and camp themselves.
        pictures.push_back(
            inAllSizes({"heros/" + id + ".jpg", CARD_WIDTH, CARD_HEIGHT, [=](Canvas& c, Dice& dice) {
                            drawHeroGround(c, dice, quality);
                            busts->draw(c, look.parts, look.palette, 210, 240, 1.28);
                            // Darkens the lower part of the card, from nothing at 470 to 0.55 at
                            // 560, over the bust and under the stamp.
                            c.wash({{0x100408, 0}, {0x100408, 0.55}}, 470, 560);
                            drawStamp(c, look.seal, 38, 140, 38, {0xb42c1c});
                        }}));
        if (quality <= 2 && row->number("display") == 1)
            pictures.push_back(inAllSizes({"tutorial/" + id + ".png", 300, 600, [=](Canvas& c, Dice&) {
                                               c.circle(150, 195, 144);
                                               // The colours span exactly the disc: 195 - 144 = 51
                                               // and 195 + 144 = 339.
                                               c.fillDown({{0xfff0d0}, coloursOf(quality)[0]}, 51, 339);
                                               busts->draw(c, head, look.palette, 150, 234, 1.26);
                                               // From here on, painting erases in proportion to its
                                               // opacity, whatever its colour. The bust thus fades
                                               // out between 495 and 600, so this step has to come
                                               // last.
                                               cairo_set_operator(c.pen(), CAIRO_OPERATOR_DEST_OUT);
                                               c.wash({{0x000000, 0}, {0x000000}}, 495, 600);
                                           }}));
    }
}
