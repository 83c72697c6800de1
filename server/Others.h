#pragma once

namespace practice {

/// A player of the same game who is only told about.
struct Other {
    std::string uid, name;
    int level;
    std::vector<int> heroes;  // the first one leads
};

/// One of each level from 60 down to 2.
const std::vector<Other>& others();
/// None for an id that nobody has.
const Other* other(std::string_view uid);

/// A league that others lead.
struct OtherLeague {
    int id;
    std::string name;
    int level;
    const Other* leader;
};

const std::vector<OtherLeague>& leagues();

}  // namespace practice
