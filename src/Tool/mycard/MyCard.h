#pragma once

/// What the game knows of the Taiwan edition's web payment page. This build has no such page.
struct MyCard {
    /// While the page is shown the back key is its own.
    static inline bool isOpen = false;
};
