#pragma once

namespace practice {

/// The archive for editions that ship without their assets: the packaged texts and tables, under their paths.
std::string assetPackage();

}  // namespace practice
