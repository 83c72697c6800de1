#pragma once

#include "uiComponent/View.h"

/// One thing that has happened, as high as its words.
class LogLine : public View {
public:
    explicit LogLine(std::string_view symbol = "union_log") : View(symbol) { name = "LogLine"; }

    void setData(std::string_view words);
};

/// The same on the paper of the war's news.
struct NewsLine : LogLine {
    NewsLine() : LogLine("unionfight_news") {}
};

/// Fills a list with what has happened in the league, as markup; the latest comes last and is seen.
void showLog(View& view, std::string_view path, std::vector<std::string> lines);
