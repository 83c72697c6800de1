#pragma once

/// A wait that the server has told in seconds. It passes on the server's clock, whichever screen is shown.
class Wait {
public:
    Wait() = default;
    explicit Wait(int seconds);

    /// The seconds that are left; 0 when it is over.
    int left() const;

private:
    std::int64_t end_ = 0;
};
