// Runs each test in a process of its own, as the client's modules keep what one test has told them: the one test that
// is asked for by its whole name here, several of them one after the other.
#include <cstdio>
#include <cstdlib>
#include <gtest/gtest.h>
#include <string>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

namespace {

using Words = std::vector<std::string>;

// The same program again, with more arguments. Its output goes to "output" where that is asked for.
int runSelf(Words words, const std::string& more, std::string* output = nullptr) {
    int ends[2];
    if (output && pipe(ends) != 0)
        return EXIT_FAILURE;
    words.push_back(more);
    std::fflush(nullptr);
    pid_t child = fork();
    if (child == 0) {
        if (output)
            dup2(ends[1], STDOUT_FILENO);
        std::vector<char*> arguments;
        for (std::string& word : words)
            arguments.push_back(word.data());
        arguments.push_back(nullptr);
        execv("/proc/self/exe", arguments.data());
        _exit(EXIT_FAILURE);
    }
    if (output) {
        close(ends[1]);
        char buffer[4096];
        for (ssize_t size; (size = read(ends[0], buffer, sizeof buffer)) > 0;)
            output->append(buffer, static_cast<size_t>(size));
        close(ends[0]);
    }
    int status = 0;
    return child > 0 && waitpid(child, &status, 0) == child && WIFEXITED(status) ? WEXITSTATUS(status) : EXIT_FAILURE;
}

// From what --gtest_list_tests prints: "Suite." and, indented below it, its tests; both may have a comment behind them.
Words testsIn(const std::string& list) {
    Words tests;
    std::string suite;
    for (size_t start = 0, end; (end = list.find('\n', start)) != std::string::npos; start = end + 1) {
        std::string line = list.substr(start, end - start);
        std::string name = line.substr(0, line.find("  #"));
        if (name.starts_with("  "))
            tests.push_back(suite + name.substr(2));
        else if (name.ends_with("."))
            suite = name;
    }
    return tests;
}

} // namespace

int main(int count, char** arguments) {
    Words words(arguments, arguments + count);
    testing::InitGoogleTest(&count, arguments);
    if (GTEST_FLAG_GET(list_tests) || GTEST_FLAG_GET(filter).find_first_of("*?:-") == std::string::npos)
        return RUN_ALL_TESTS();

    std::string list;
    runSelf(words, "--gtest_list_tests", &list);
    Words failed;
    for (const std::string& test : testsIn(list))
        if (runSelf(words, "--gtest_filter=" + test) != EXIT_SUCCESS)
            failed.push_back(test);
    for (const std::string& test : failed)
        std::printf("FAILED: %s\n", test.c_str());
    return failed.empty() ? EXIT_SUCCESS : EXIT_FAILURE;
}
