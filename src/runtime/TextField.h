#pragma once

#include "runtime/Markup.h"
#include "runtime/Node.h"
#include "runtime/Raster.h"
#include "runtime/Stage.h"

namespace rt {

struct TextFormat {
    /// A family name; empty means the device's Chinese font for words.
    std::string font;
    double size = 24;
    Color color;
    bool bold = false;
    enum Align { left, center, right } align = left;
    /// Extra space between lines.
    double leading = 0;
    /// Around the letters; thickness 0 is none.
    Color outline = Color::rgb(0);
    double outlineWidth = 0;
};

/// Text in a box: plain or with simple markup, measured, wrapped by Chinese rules, scrolled by lines, or
/// typed in.
///
/// Lines are as high, and letters stand as deep in them, whatever font the device has.
class TextField : public Node, public TextTaker {
public:
    /// Told while typing, when the focus comes or goes, and for the enter key.
    static constexpr std::string_view CHANGE = "change", FOCUS_IN = "focusIn", FOCUS_OUT = "focusOut",
                                      ENTER = "enterKey";

    /// Of a line, and of the letters' foot below its top, as parts of the font size.
    static constexpr double LINE = 1.2, BASELINE = 0.95;

    TextField() = default;
    TextField(const Rect& box, TextFormat format);

    /// Opens the fonts now, which takes several frames' time.
    static void openFonts();

    void setText(std::string_view text);
    /// font (color, size), b, u, br, p, textformat leading; anything else is ignored.
    void setMarkup(std::string_view markup);
    /// Changes how the parts of the markup look.
    void restyle(const std::function<void(Markup::Run&)>& change);
    /// What is shown, without markup.
    const std::string& text() const { return text_; }
    static std::string escaped(std::string_view plain);

    const TextFormat& format() const { return format_; }
    void setFormat(const TextFormat& format);
    void setColor(Color color);

    /// The box in own coordinates; text starts at its corner and never leaves it.
    const Rect& box() const { return box_; }
    void setBox(const Rect& box);
    /// Without wrapping, a text too long for the box is drawn smaller until it fits.
    void setWrapping(bool on);
    double width() const override { return box_.width * scaleX(); }
    double height() const override { return box_.height * scaleY(); }
    void setWidth(double width) override;
    void setHeight(double height) override;

    double textWidth() const;
    double textHeight() const;
    int lineCount() const;
    /// 1, or how much smaller than asked for the letters are so that they fit.
    double fit() const;
    /// First line shown, from 0.
    int scrollLine() const { return scroll_; }
    int maxScrollLine() const;
    void setScrollLine(int line);

    // Typing
    void setEditable(bool on);
    bool editable() const { return editable_; }
    /// Characters allowed, as in "0-9a-zA-Z"; empty allows all.
    void setAllowed(std::string_view characters) { allowed_ = characters; }
    /// In 16-bit units; 0 is no limit. A character is never cut.
    void setMaxLength(int units) { maxLength_ = units; }
    void setPassword(bool masked);
    bool password() const { return password_; }

    /// What is typed next replaces the whole text.
    void selectAll();
    /// Keeps so many bytes of the text, and the caret where it is.
    void cutTo(size_t bytes);

    void focused(bool on) override;
    void typed(std::string_view text) override;
    bool keyPressed(Key key) override;

protected:
    void paint(Painter& painter) override;
    Rect ownBounds() const override { return box_; }

private:
    struct Layout;
    const Layout& layout() const;
    void relayout();
    void edit(std::string text, size_t caret);
    void moveCaret(size_t caret);
    void moveCaretTo(size_t line, double x);
    void followCaret();
    size_t lastLineFrom(size_t first) const;
    Point scrolledBy() const;
    Raster::Painted letters(size_t first, size_t last, double scale) const;
    void paintLetters(Painter& painter);
    void outdate();
    void pressed(Point own);
    void blink();
    size_t shownCaret() const;

    Rect box_{0, 0, 100, 30};
    TextFormat format_;
    std::string text_, source_, allowed_;
    std::shared_ptr<Markup> markup_;
    bool wrap_ = false, editable_ = false, password_ = false, focused_ = false;
    int maxLength_ = 0, scroll_ = 0;
    /// Byte offset of the caret in the text.
    size_t caret_ = 0;
    bool caretShown_ = false, selected_ = false;
    uint64_t blinking_ = 0;
    mutable std::shared_ptr<const Layout> layout_;
    /// The lines that show, a few to each, so that no frame has to paint a whole page.
    std::map<size_t, Raster> drawn_;
};

}  // namespace rt
