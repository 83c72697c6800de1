/*
 * Checks how marked-up text is parsed and how a text field measures, wraps, scrolls and edits it.
 * Parsing and measuring work on objects of their own, while taps, keys and focus go through the
 * shared Stage, which passes them on to the field. Where drawing counts, the test opens the Screen
 * headless and closes it at the end. The expected widths rest on a Chinese character being as wide
 * as its size.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <cstdio>
#include <fstream>

#include "runtime/Clock.h"
#include "runtime/Markup.h"
#include "runtime/Screen.h"
#include "runtime/Shape.h"
#include "runtime/TextField.h"

using namespace rt;

namespace {

TextFormat sized(double size) {
    TextFormat format;
    format.size = size;
    return format;
}

struct Ear : Owner {
    int heard = 0;
    void listen(Dispatcher& source, std::string_view event) {
        on(source, event, *this, [this] { ++heard; });
    }
};

}  // namespace

// Broken markup must not lose text. A tag without its closing bracket, an unknown entity and a
// character number out of range stay as written, number 0 becomes the replacement character, and
// closing tags that match nothing vanish.
TEST(Markup, ReadsWhatItKnowsAndShowsTheRest) {
    const struct {
        const char *source, *shown;
    } cases[] = {
        {"<font size ='18' color = '#ffffff'>张飞</font>胜", "张飞胜"},
        {"一<br>二<br/>三\n四", "一\n二\n三\n四"},
        {"<p align='center'>一</p><p>二</p>", "一\n二"},
        {"前<p>中</p>后", "前\n中\n后"},
        {"3 < 5 && 7 > 2", "3 < 5 && 7 > 2"},
        {"&lt;b&gt; &amp;amp; &#21016;&#x5907; &unknown;", "<b> &amp; 刘备 &unknown;"},
        {"<img src='x'>图<a href='event:1'>链</a></i></b>", "图链"},
        {"<font color='#ff0000'>没有结尾", "没有结尾"},
        {"<font color='#ff0000", "<font color='#ff0000"},
        {"<b>粗<u>线</b>平</u>", "粗线平"},
        {"<>&#0;&#xffffffffff;&", "<>\ufffd&#xffffffffff;&"},
    };
    for (const auto& [source, shown] : cases) EXPECT_EQ(Markup::parse(source).text, shown) << source;

    // Two runs for three pieces: 红 takes colour and size, 粗 inherits the size and adds bold, and 白
    // stands outside the tags and gets no run.
    const Markup markup = Markup::parse("<font color='0xff0000' size=30>红<b>粗</b></font>白");
    ASSERT_EQ(markup.runs.size(), 2u);
    EXPECT_EQ(markup.runs[0].color, Color::rgb(0xff0000));
    EXPECT_EQ(markup.runs[1].size, 30);
    EXPECT_TRUE(markup.runs[1].bold && !markup.runs[0].bold);
    EXPECT_EQ(Markup::parse(TextField::escaped("<b>&lt;")).text, "<b>&lt;");
}

TEST(TextField, MeasuresWrapsAndStaysInItsBox) {
    TextField field({0, 0, 100, 60}, sized(20));
    field.setText("桃园三结义");
    EXPECT_NEAR(field.textWidth(), 100, 1);
    EXPECT_EQ(field.lineCount(), 1);

    // Ten characters of 20 need 200 in a box of 100, so without wrapping the line is drawn at half
    // size, and its height shrinks with it.
    field.setText("桃园三结义桃园三结义");
    EXPECT_NEAR(field.textWidth(), 100, 1) << "a long line is drawn smaller";
    EXPECT_NEAR(field.textHeight(), 12, 1);

    field.setWrapping(true);
    EXPECT_EQ(field.lineCount(), 2);
    field.setText("桃园三结义，桃园三结义");
    EXPECT_EQ(field.lineCount(), 3) << "no comma begins a line";

    field.setText("一\n二\n三\n四\n五");
    EXPECT_EQ(field.maxScrollLine(), 3);
    field.setScrollLine(99);
    EXPECT_EQ(field.scrollLine(), 3);

    field.setMarkup("<p align='right'>小<font size='40'>大</font></p>");
    EXPECT_NEAR(field.textHeight(), 40 * TextField::LINE, 0.01);
    field.setText("坏\xff\xfe字");
    EXPECT_EQ(field.lineCount(), 1);
}

TEST(TextField, GivesWordsOnAGroundRoom) {
    const auto measured = [](std::string_view markup) {
        auto field = std::make_shared<TextField>(Rect{0, 0, 200, 200}, sized(20));
        field->setWrapping(true);
        field->setMarkup(markup);
        return field;
    };
    const double room = measured("的<font bgcolor='#000000'>关羽</font>来")->textWidth() - 80;
    EXPECT_GT(room, 6);
    const auto split = measured("的<font bgcolor='#000000'>关<b>羽</b></font>来");
    EXPECT_NEAR(split->textWidth() - 80, room, 1) << "one ground, whatever stands on it";
    EXPECT_EQ(split->text(), "的关羽来");

    const auto below = measured("<font bgcolor='#000000'>关羽</font><br><font size='40'>来</font>");
    EXPECT_NEAR(below->textHeight(), 60 * TextField::LINE, 0.01) << "what follows keeps its size";
    // Ten characters would fill the 200 exactly; the room around the ground pushes the text into a
    // second line.
    EXPECT_EQ(measured("一二三四五六七八<font bgcolor='#000000'>九</font>十")->lineCount(), 2);
}

TEST(TextField, TakesTypedTextWithinItsLimits) {
    Stage& stage = Stage::gi();
    auto& field = stage.make<TextField>(Rect{0, 0, 200, 30}, sized(20));
    Ear changes, focusIn, focusOut, enter;
    changes.listen(field, TextField::CHANGE);
    focusIn.listen(field, TextField::FOCUS_IN);
    focusOut.listen(field, TextField::FOCUS_OUT);
    enter.listen(field, TextField::ENTER);

    stage.press({10, 10}), stage.release({10, 10});
    EXPECT_EQ(stage.focus(), nullptr) << "only a field for typing takes the focus";
    field.setEditable(true);
    // A character beyond 16 bits takes more than one place. At one place each, all four typed
    // below would fit.
    field.setMaxLength(4);
    stage.press({10, 10}), stage.release({10, 10});
    EXPECT_EQ(stage.focus(), &field);
    EXPECT_EQ(focusIn.heard, 1);

    stage.typed("刘备𠮷𠮷");
    EXPECT_EQ(field.text(), "刘备𠮷") << "the second rare character would need half a place too many";
    stage.key(Key::left), stage.key(Key::backspace), stage.typed("关");
    EXPECT_EQ(field.text(), "刘关𠮷");
    // Backspace takes the rare character before the caret, and remove takes 刘 after it. With the
    // two typings and the backspace before, that makes five changes; moving the caret is none.
    stage.key(Key::end), stage.key(Key::backspace), stage.key(Key::home), stage.key(Key::remove);
    EXPECT_EQ(field.text(), "关");
    EXPECT_EQ(changes.heard, 5);

    field.setAllowed("0-9a-f_");
    field.setMaxLength(0);
    field.setText("");
    // The allowed set goes by case, so A is dropped like x, 关 and the line feed.
    stage.typed("xA1_f关9\n");
    EXPECT_EQ(field.text(), "1_f9");
    const double open = field.textWidth();
    field.setPassword(true);
    EXPECT_EQ(field.text(), "1_f9");
    EXPECT_NE(field.textWidth(), open);

    stage.key(Key::enter);
    EXPECT_EQ(enter.heard, 1);
    stage.press({500, 500}), stage.release({500, 500});
    EXPECT_EQ(focusOut.heard, 1);
    stage.typed("1");
    EXPECT_EQ(field.text(), "1_f9");
}

TEST(TextField, CostsNothingWhileNothingChanges) {
    Screen::gi().open({.size = {640, 960}, .headless = true});
    Stage& stage = Stage::gi();
    auto& field = stage.make<TextField>(Rect{0, 0, 200, 30}, sized(20));
    field.setText("元宝 12");
    // Unlike a frame, it leaves nothing for later, however busy the machine is.
    Screen::gi().snapshot();
    field.setText("元宝 12");
    EXPECT_FALSE(Screen::gi().frame(0.016));
    field.setEditable(true);
    stage.setFocus(&field);
    Screen::gi().snapshot();
    int drawn = 0;
    // 61 frames come to just over a second, in which the caret changes twice. The other 59 must
    // report that they drew nothing.
    for (int i = 0; i < 61; ++i) drawn += Screen::gi().frame(1 / 60.0);
    EXPECT_EQ(drawn, 2) << "the caret blinks twice a second";
    Screen::gi().close();
}

TEST(TextField, KeepsTheCaretsLineInView) {
    Stage& stage = Stage::gi();
    auto& field = stage.make<TextField>(Rect{0, 0, 100, 50}, sized(20));
    field.setWrapping(true), field.setEditable(true);
    stage.setFocus(&field);
    stage.typed("一二三四五六七八九十甲乙丙丁戊己庚辛");
    ASSERT_EQ(field.lineCount(), 4);
    EXPECT_EQ(field.scrollLine(), 2);

    // A finger meets the line that it sees.
    stage.press({1, 5}), stage.release({1, 5});
    stage.key(Key::remove);
    EXPECT_EQ(field.text(), "一二三四五六七八九十乙丙丁戊己庚辛");
    stage.key(Key::up);
    EXPECT_EQ(field.scrollLine(), 1);

    field.selectAll();
    stage.typed("零");
    EXPECT_EQ(field.text(), "零");
    EXPECT_EQ(field.scrollLine(), 0);
}

TEST(TextField, BreaksALongWordWithoutAHyphen) {
    TextField line({0, 0, 1000, 50}, sized(20)), broken({}, sized(20));
    line.setText("mmmmm");
    // Room for five letters and a little more. A hyphen would take the place of the fifth, and 15
    // letters would then need four lines.
    broken.setBox({0, 0, line.textWidth() + 1, 200});
    broken.setWrapping(true);
    broken.setText("mmmmmmmmmmmmmmm");
    EXPECT_EQ(broken.lineCount(), 3);
}

TEST(TextField, ShowsTheEndOfTheLongestParagraph) {
    Screen::gi().open({.size = {640, 960}, .headless = true});
    const auto blank = Screen::gi().snapshot();
    std::string words;
    for (int i = 0; i < 3000; ++i) words += "刘关张";
    for (const bool wrapping : {true, false})
        for (const std::string size : {"18", "100"}) {
            SCOPED_TRACE(size + (wrapping ? " wrapped" : " in one line"));
            auto& field = Stage::gi().make<TextField>(Rect{0, 0, wrapping ? 600 : 1e7, 1e7}, sized(18));
            field.setWrapping(wrapping);
            field.setMarkup("<font color='#ff0000' size='" + size + "'>" + words + "</font>");
            // At size 18, 33 characters fit into 600 and give about 273 lines; at size 100 it is 6
            // and 1500. Without wrapping, the tolerance of 300 / 9000 lets nothing but a single
            // line pass.
            const double perLine = wrapping ? std::floor(600 / std::stod(size)) : 9000;
            EXPECT_NEAR(field.lineCount(), 9000 / perLine, 300 / perLine);
            EXPECT_NEAR(field.textWidth(), perLine * std::stod(size), perLine);
            // Puts the end of the text at (600, 900) on the screen and its beginning far outside,
            // so a pixel that differs from the blank screen comes from the last characters.
            field.setPosition({600 - field.textWidth(), 900 - field.textHeight()});
            EXPECT_FALSE(std::ranges::equal(Screen::gi().snapshot()->pixels(), blank->pixels()));
            field.detach();
        }
    Screen::gi().close();
}
