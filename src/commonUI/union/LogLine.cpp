/*
 * Sizes each line to its words and fills a list with such lines.
 */
#include "commonUI/union/LogLine.h"

#include "util/Locales.h"

void LogLine::setData(std::string_view words) {
    if (words.ends_with('\n')) words.remove_suffix(1);
    rt::TextField& field = markup("tf", words);
    field.setHeight(field.textHeight() + 2);
    // Leaves the same margin below as above: y 5 and height 20 give 30.
    if (rt::Node* ground = find("ground")) ground->setHeight(2 * field.y() + field.height());
}

void showLog(View& view, std::string_view path, std::vector<std::string> lines) {
    ScrollContainer& log = view.list(path);
    log.sayWhenEmpty(Locales::Get("暂无记录"));
    view.grid(path) = {
        .start = {log.view().x, log.view().y}, .offset = {0, 5}, .first = int(lines.size()), .stacked = true};
    // Moves the lines away, so their number had to be read before this.
    view.list<LogLine>(path, std::move(lines));
    log.showEnd();
}
