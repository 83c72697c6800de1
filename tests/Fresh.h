#pragma once

#include <gtest/gtest.h>

#include <filesystem>

#include "runtime/Files.h"

/// A test with a private storage of its own.
struct Fresh : testing::Test {
    Fresh() {
        std::string pattern = testing::TempDir() + "/brimvale-XXXXXX";
        folder = mkdtemp(pattern.data());
        rt::Files::setStorage(folder + "/private");
    }
    ~Fresh() override { std::filesystem::remove_all(folder); }
    std::string folder;
};
