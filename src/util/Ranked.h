#pragma once

/// A record of a ranking with its place, from 1.
template <class Record>
struct Ranked {
    int place;
    Record row;
};

/// Numbers a list that has the best first.
template <class Record>
std::vector<Ranked<Record>> ranked(const std::vector<Record>& records) {
    std::vector<Ranked<Record>> rows;
    for (const Record& record : records) rows.push_back({int(rows.size()) + 1, record});
    return rows;
}
