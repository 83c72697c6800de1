#pragma once

#include "scenes/union/UnionScene.h"

class JoinChooseItem;

/// The leagues that the player can join: browsed page by page, or searched.
class UnionJion : public UnionScene {
public:
    UnionJion();

protected:
    void shown() override;

private:
    void search();
    void makeList();

    std::shared_ptr<JoinChooseItem> choices_;
};
