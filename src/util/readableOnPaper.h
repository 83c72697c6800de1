#pragma once

#include "runtime/TextField.h"

/// The server chooses the colours of its markup without knowing the paper: pale words get a dark plate.
rt::TextField& readableOnPaper(rt::TextField& field);
