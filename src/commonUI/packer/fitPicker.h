#pragma once

#include "uiComponent/View.h"

/// Makes the drawing that the pickers share (`xuanze_dizi`) so much longer, with the plain list alone.
void fitPicker(View& picker, double longer);
