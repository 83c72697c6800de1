/*
 * Stretches the background and masks by the given length, moves the OK button down as far, and
 * hides the parts not needed.
 */
#include "commonUI/packer/fitPicker.h"

#include "uiComponent/grow.h"

void fitPicker(View& picker, double longer) {
    for (const auto part : {"ground", "_mask", "_mask1"}) drawOut(picker, part, 0, longer);
    shift(picker, "btn_ok", 0, longer);
    for (const auto part : {"_mask1", "goTravel"}) picker.hide(part);
}
