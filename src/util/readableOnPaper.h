#pragma once

/// The server chooses the colours of its markup without knowing the paper: pale words get a dark plate.
std::string readableOnPaper(std::string_view markup);
