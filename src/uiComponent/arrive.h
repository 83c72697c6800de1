#pragma once

#include "runtime/Node.h"

/// Lets a node come softly; it stands where it belongs and takes taps from the start.
void arrive(rt::Node& node, double delay = 0);
/// Lets the rows of a list come one after the other.
void arriveInTurn(rt::Node& rows);
/// Lights a node up for a moment.
void flash(rt::Node& node);
