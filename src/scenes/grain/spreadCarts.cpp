#include "scenes/grain/spreadCarts.h"

#include "app/GameData.h"

namespace {

using Car = GrainData::Car;

constexpr size_t mostCarts = 30;
constexpr int bands = 10;

/// Where across the road a cart may stand.
struct Slice {
    double from = 0, width = 0;
};

/// How much it matters that two carts keep apart: most when they are level now, less when one will catch up.
double closeness(const Car& a, const Car& b, double cartLength, int now) {
    const auto apart = [&](int time) { return a.process(time) - b.process(time); };
    const double first = apart(now), last = apart(std::min(a.endTime, b.endTime));
    const double level = std::max(0.0, 1 - std::abs(first) / cartLength);
    const bool meet = first * last < 0 || std::min(std::abs(first), std::abs(last)) < cartLength;
    return meet ? 1 + 8 * level : 0;
}

/// The place at which a cart hides the least of the others. One whose slice is at the road's edge, where
/// it might stick out, may also go anywhere else.
double freestPlace(const PlacedCart& cart, Slice slice, const std::vector<PlacedCart>& all,
                   const Roadway& road, int now) {
    constexpr size_t places = 32;
    const double last = road.startX + road.width - road.cartWidth;
    const auto hiddenAt = [&](double x) {
        double hidden = 0;
        for (const PlacedCart& other : all) {
            const double overlap = road.cartWidth - std::abs(other.x - x);
            if (&other != &cart && overlap > 0)
                hidden += overlap * overlap * closeness(cart.car, other.car, road.cartLength, now);
        }
        return hidden;
    };
    // Among equally good places each cart has its favourite, so that it keeps its lane.
    const size_t favourite = std::hash<std::string>()(cart.car.uid);
    double best = road.startX, least = INFINITY;
    const auto search = [&](Slice within) {
        for (size_t i = 0; i < places; i++) {
            const double x = within.from + within.width * double((favourite + i) % places) / (places - 1);
            if (x > last) continue;
            if (const double hidden = hiddenAt(x); hidden < least) least = hidden, best = x;
        }
    };
    search(slice);
    if (slice.from + slice.width > last) search({road.startX, last - road.startX});
    return best;
}

}  // namespace

std::vector<PlacedCart> spreadCarts(const GrainData& grain, const Roadway& road, int now) {
    const auto& all = grain.getCars();
    std::vector<Car> listed(all.begin(), all.begin() + std::ptrdiff_t(std::min(all.size(), mostCarts)));
    std::ranges::stable_sort(listed, {}, [now](const Car& car) { return car.process(now); });
    const auto bandOf = [now](const Car& car) { return int(car.process(now) * bands); };
    std::map<int, int> tally, placed;
    for (const Car& car : listed) tally[bandOf(car)]++;

    std::vector<PlacedCart> carts;
    std::vector<Slice> slices;
    const auto add = [&](const Car& car, Slice slice) {
        carts.push_back({car, slice.from});
        slices.push_back(slice);
    };
    for (const Car& car : listed) {
        if (car.uid == GameData::uid) continue;
        const double width = road.width / tally[bandOf(car)];
        add(car, {road.startX + width * placed[bandOf(car)]++, width});
    }
    if (grain.myCarData()) add(*grain.myCarData(), {road.startX, road.width});

    // Each makes room for the others in turn; a few rounds settle them.
    constexpr int rounds = 4;
    for (int round = 0; round < rounds; round++)
        for (size_t i = 0; i < carts.size(); i++)
            carts[i].x = freestPlace(carts[i], slices[i], carts, road, now);
    return carts;
}
