/*
 * Lets half a second pass, runs load_, then creates main_ before calling ready.
 */
#include "app/Zevovodode.h"

void Zevovodode::arrived() {
    constexpr double greeting = 0.5;
    Document::arrived();
    rt::after(*this, greeting, [this] {
        load_([this] {
            main_ = std::make_shared<brimvale>();
            ready();
        });
    });
}
