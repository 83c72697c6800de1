#pragma once

/// What can be made as new, to be used again.
class IRecycle {
public:
    virtual void recycle() = 0;

protected:
    ~IRecycle() = default;
};
