// Speed as a ratio to a bare reference: machines differ, the ratio stays.
#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

namespace bench {

template <typename Work>
double secondsOf(Work&& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Runs both by turns, so that a busy machine slows both, and prints their medians beside the goal. False only at twice
// the goal: what is a little slower on some machine breaks no build.
template <typename Ours, typename Bare>
bool compare(const std::string& name, double goal, Ours&& ours, Bare&& bare, int runs = 51) {
    std::vector<double> ourSeconds, bareSeconds, ratios;
    for (int i = -3; i < runs; ++i) { // the first ones only warm up
        const double our = secondsOf(ours), reference = secondsOf(bare);
        if (i < 0)
            continue;
        ourSeconds.push_back(our);
        bareSeconds.push_back(reference);
        ratios.push_back(our / reference);
    }
    auto median = [](std::vector<double>& values) {
        std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
        return values[values.size() / 2];
    };
    const double ratio = median(ratios);
    std::printf("%-50s %9.3f ms, bare %9.3f ms: %5.2f times (goal %.2f)%s\n", name.c_str(), median(ourSeconds) * 1000,
                median(bareSeconds) * 1000, ratio, goal, ratio > goal ? "  <-- missed" : "");
    return ratio < 2 * goal;
}

} // namespace bench
