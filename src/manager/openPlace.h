#pragma once

/// Opens the place to which a notice or an advert leads, 1 to 11; nothing for any other number.
void openPlace(int code);
