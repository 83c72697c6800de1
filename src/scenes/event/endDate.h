#pragma once

/// Tells when a limited activity ends, from the "year/month/day" of `EventData`; "" before that is known.
std::string endDate(std::string_view day);
