/*
 * Runs the real bake program on small drawings and checks its exit code and its messages. A case
 * hands over the inside of an SVG; the fixture writes it into its folder, bakes it, lists the
 * symbols of the result and returns what both runs printed. The program is started as ./bake, so
 * the working directory must hold it.
 */
#include <sys/wait.h>

#include <fstream>

#include "Fresh.h"

namespace {

struct Answer {
    int code;
    std::string words;
};

struct Bake : Fresh {
    /// Bakes one drawing with this content after its first line, then lists its symbols.
    Answer bake(const std::string& content) const {
        const std::string drawing = folder + "/drawing";
        std::ofstream(drawing + ".svg") << "<svg xmlns='http://www.w3.org/2000/svg'>\n"
                                        << content << "</svg>\n";
        // The listing runs only after a successful bake; otherwise the code is that of the bake.
        // The brackets send the errors of both into the pipe.
        const std::string command = "(./bake " + drawing + ".svg " + folder + " && ./bake --index " + folder +
                                    " " + drawing + ".tree) 2>&1";
        FILE* pipe = popen(command.c_str(), "r");
        std::string words;
        // An int holds EOF apart from all byte values.
        for (int c; (c = std::fgetc(pipe)) != EOF;) words += char(c);
        const int status = pclose(pipe);
        return {WEXITSTATUS(status), words};
    }
};

TEST_F(Bake, namesEveryMistakeWithItsLine) {
    const struct {
        std::string_view content, words;
    } cases[] = {
        {"<g id='a'>\n<g data-name='x'/>\n<g data-name='x'/>\n</g>", "drawing.svg:4: 'x' stands twice"},
        {"<g id='a'/>\n<g data-name='a'/>", "drawing.svg:3: a second symbol 'a'"},
        {"<g id='a'>\n<rect id='a'/></g>", "drawing.svg:3: a second id 'a'"},
        {"<g id='a' data-nmae='b'/>", "drawing.svg:2: unknown mark 'data-nmae'"},
        {"<g id='a'>\n<rect width='9' height='9' fill='url(#gold)'/></g>",
         "drawing.svg:3: nothing has the id 'gold'"},
        {"<g id='a'>\n\n<use href='kit.svg#nobody'/></g>", "drawing.svg:4: no drawing has a symbol 'nobody'"},
        {"<g id='a'><g data-name='in'><use href='#a'/></g></g>",
         "drawing.svg:2: the symbol 'a' would contain itself"},
        {"<g id='a'><text data-name='tf'>x</text></g>", "drawing.svg:2: the text 'tf' needs a data-box"},
        {"<g id='a' data-slice='9'/>", "drawing.svg:2: a group with data-slice needs its data-size"},
        {"<rect width='9' height='9'/>", "drawing.svg:2: only groups may stand at the top"},
        {"<g id='a'>\n</h>", "drawing.svg:3: "},
    };
    for (const auto& [content, words] : cases) {
        const Answer answer = bake(std::string(content));
        EXPECT_EQ(answer.code, 1) << content;
        EXPECT_NE(answer.words.find(words), std::string::npos) << answer.words;
    }
}

// A name must be unique only among the same parent and frame: here 'x' stands on two frames,
// inside another 'x' and inside 'y'.
TEST_F(Bake, theSameNameMayStandOnOtherFramesAndInOtherGroups) {
    const Answer answer = bake(R"(<g id='a'>
        <g data-frame='1'><g data-name='x'/></g>
        <g data-frame='open'><g data-name='x'><g data-name='x'/></g></g>
        <g data-name='y'><g data-name='x'/></g></g>)");
    EXPECT_EQ(answer.code, 0) << answer.words;
}

}  // namespace
