#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

// Makes files, several at a time, and only those that are missing or whose making
// changed. Each job names what it depends on as text; a list of these, kept beside the
// results, tells on the next run what still holds.
class Workshop {
public:
    // `basis` stands for what every job depends on: the program itself.
    Workshop(std::string folder, std::uint64_t basis);

    // `files` are relative to the folder; `make` gets the full path of the first. It runs
    // in any thread and may throw.
    void add(std::vector<std::string> files, const std::string& recipe,
             std::function<void(const std::string&)> make);

    // Runs what is due and removes results that no job makes any more. With `only`, runs
    // just the jobs whose first file's name holds that text, whether due or not.
    // Gives the number of jobs that failed; each has been reported.
    int run(int threads, const std::string& only = {});

private:
    struct Job {
        std::vector<std::string> files;
        std::uint64_t key;
        std::function<void(const std::string&)> make;
    };

    std::string folder_;
    std::uint64_t basis_;
    std::vector<Job> jobs_;
};

std::uint64_t fingerprint(std::string_view text, std::uint64_t basis = 14695981039346656037ull);
// All files of the folder with one of the endings, names and contents.
std::uint64_t fingerprintFolder(const std::string& folder, const std::vector<std::string>& endings);
