#pragma once

namespace rt {

/// Unpacks a JPEG from the top down, as many rows at a time as are asked for.
class Jpeg {
public:
    /// None when the bytes don't begin like a colour or grey JPEG. They must outlive the reader.
    static std::unique_ptr<Jpeg> open(std::string_view bytes);
    ~Jpeg();

    int width() const;
    int height() const;
    /// The next whole rows (bytes R, G, B, A); from a damaged place on they are left as they are.
    void read(std::span<uint32_t> rows);

private:
    struct State;

    Jpeg();

    std::unique_ptr<State> state_;
};

}  // namespace rt
