#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// Makes files, several at a time, and only those that are missing or whose making
// changed. Each job names what it depends on as text; a list of these, kept beside the
// results, tells on the next run what still holds.
class Workshop {
public:
    explicit Workshop(std::string folder) : folder_(std::move(folder)) {}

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
    std::vector<Job> jobs_;
};

// The files below a folder that have one of the endings, in order.
std::vector<std::string> filesEnding(const std::string& folder, const std::vector<std::string>& endings);
// A short text that is another one as soon as any of the files' names or contents is.
std::string fingerprintOf(const std::vector<std::string>& files);
