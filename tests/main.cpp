// Singletons live as long as the process, so each case runs in a process of its own.

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

std::vector<std::string> chosenCases(const testing::UnitTest& tests) {
    std::vector<std::string> names;
    for (int s = 0; s < tests.total_test_suite_count(); s++) {
        const testing::TestSuite& suite = *tests.GetTestSuite(s);
        for (int c = 0; c < suite.total_test_count(); c++)
            if (const testing::TestInfo& test = *suite.GetTestInfo(c); test.should_run())
                names.push_back(std::string(suite.name()) + "." + test.name());
    }
    return names;
}

bool passesAlone(const std::string& name) {
    const std::string filter = "--gtest_filter=" + name;
    const pid_t child = ::fork();
    if (child == 0) {
        ::execl("/proc/self/exe", "unit-tests", filter.c_str(), "--gtest_brief=1", nullptr);
        ::_exit(1);
    }
    int status = 1;
    ::waitpid(child, &status, 0);
    return status == 0;
}

/// When more than one case is chosen, starts the program once for each instead of running them.
struct OneProcessEach : testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest& tests) override {
        const std::vector<std::string> names = chosenCases(tests);
        if (names.size() < 2) return;
        std::vector<std::string> failed;
        std::ranges::remove_copy_if(names, std::back_inserter(failed), passesAlone);
        for (const std::string& name : failed) std::printf("failed: %s\n", name.c_str());
        std::printf("%zu passed, %zu failed\n", names.size() - failed.size(), failed.size());
        std::exit(failed.empty() ? 0 : 1);
    }
};

}  // namespace

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new OneProcessEach);
    return RUN_ALL_TESTS();
}
