#pragma once

#include "net/core.h"

/// One strategy (秘策). Id 0 makes a blank one for previews.
class BuffVo {
public:
    explicit BuffVo(int id);

    int id;
    /// Experience within the level, and what the level takes.
    int boldness = 0, maxBoldness = 0;
    int effectValue = 0;

    /// 1 to 4.
    int type() const { return id % 10; }
    int level() const { return level_; }
    /// Also takes that level's threshold and effect from the tables.
    void setLevel(int level);
    /// Adds experience; it passes as many levels as that is enough for.
    void feed(int amount);
    int openlevel() const { return openlevel_; }
    std::string name() const;
    void setName(std::string_view key) { name_ = key; }
    std::string getIcon() const;

    void apply(const protocol::CheatsData& data);

private:
    int level_ = 0, openlevel_ = 0;
    std::string name_;
};

using BuffPtr = std::shared_ptr<BuffVo>;
