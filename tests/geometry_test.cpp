/*
 * Checks that a point sent through a matrix and then its inverse comes back, within rounding.
 */
#include "runtime/Geometry.h"

#include <gtest/gtest.h>

using namespace rt;

TEST(Geometry, AMatrixAndItsInverseCancelOut) {
    const Matrix m = Matrix::of({30, -12}, 2, 0.5, 37);
    const Point p = m.inverted() * (m * Point{7, 9});
    EXPECT_NEAR(p.x, 7, 1e-9);
    EXPECT_NEAR(p.y, 9, 1e-9);
}
