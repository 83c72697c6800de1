#include "app/brimvale.h"

#include "app/GameMain.h"
#include "runtime/Clock.h"
#include "runtime/Stage.h"

void brimvale::arrived() {
    name = "brimvale";
    rt::Stage::gi().on(rt::Stage::RESIZE, *this, [this] { await(); });
    // The size at the start counts as the first one.
    await();
}

void brimvale::await() {
    rt::Clock::gi().cancel(settled_);
    settled_ = rt::after(*this, 2, [this] {
        rt::Stage::gi().off(rt::Stage::RESIZE, *this);
        add(GameMain::gi().shared_from_this());
    });
}
