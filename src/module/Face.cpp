/*
 * Creates the one shared `Face` on the first call and hands out that same object from then on.
 */
#include "module/Face.h"

Face& Face::gi() {
    static Face face;
    return face;
}
