#pragma once

/// Lets the activities be found in which ingots bring more than they buy: generals, treasures and gifts.
void connectBounties();
