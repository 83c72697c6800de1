#include "commonUI/union/LogLine.h"

namespace {

/// As high as its words.
class LogLine : public View {
public:
    LogLine() : View("union_log") { name = "LogLine"; }

    void setData(std::string_view line) {
        if (line.ends_with('\n')) line.remove_suffix(1);
        rt::TextField& words = markup("tf", line);
        words.setHeight(words.textHeight() + 2);
    }
};

}  // namespace

void showLog(View& view, std::string_view path, std::vector<std::string> lines) {
    ScrollContainer& log = view.list(path);
    view.grid(path) = {
        .start = {log.view().x, log.view().y}, .offset = {0, 8}, .first = int(lines.size()), .stacked = true};
    view.list<LogLine>(path, std::move(lines));
    if (const auto& shown = log.getNode().children(); !shown.empty()) log.showItem(*shown.back(), 0);
}
