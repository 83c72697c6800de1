/*
 * Registers the escort page and hooks up the window for a grain car.
 */
#include "scenes/event/grain/connectGrain.h"

#include "module/Face.h"
#include "scenes/event/grain/GrainTab.h"
#include "window/grain/CarInfoWindow.h"

void connectGrain() {
    EventTabs::add<GrainTab>("GrainTab");
    Face::gi().grainCar = CarInfoWindow::open;
}
