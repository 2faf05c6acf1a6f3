/*
 * Keeps a folder of made files up to date. Each job's recipe is hashed to a key, and run()
 * compares it with the key stamped for the job's files in `stamps`, makes what differs or is
 * missing on several threads, and in a full run removes stamped files that no job claims. Jobs
 * must be added before run(), which holds the folder's lock from reading the stamps until its
 * threads have ended. The threads share a job counter, a failure counter and the stamp list, which
 * a mutex guards.
 */
#include "tools/artwork/Workshop.h"

#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <map>
#include <mutex>
#include <set>
#include <stdexcept>
#include <thread>

#include <fcntl.h>

namespace fs = std::filesystem;

namespace {

std::uint64_t hash(std::string_view text, std::uint64_t basis = 14695981039346656037ull) {
    for (char c : text) basis = (basis ^ static_cast<unsigned char>(c)) * 1099511628211ull;
    // The closing 0xff marks where a text ends, so that chained hashes tell "ab", "c" from "a",
    // "bc".
    return (basis ^ 0xff) * 1099511628211ull;
}

// Two builds may share the folder; the second waits and then finds the work done.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder)
        : file_(open((folder + "/.lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644)) {
        if (file_ < 0 || flock(file_, LOCK_EX) != 0) throw std::runtime_error("cannot lock " + folder);
    }
    // Closing the file also gives up the lock, so run() keeps the object to its end.
    ~FolderLock() { close(file_); }
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file_;
};

// A later line for a file replaces an earlier one, so a job that was begun but not finished reads
// as 0. Without a list there are no stamps, and a full run makes everything.
std::map<std::string, std::uint64_t> readStamps(const std::string& file) {
    std::map<std::string, std::uint64_t> stamps;
    std::ifstream in(file);
    std::uint64_t key;
    std::string path;
    while (in >> std::hex >> key && std::getline(in >> std::ws, path)) stamps[path] = key;
    return stamps;
}

}  // namespace

std::vector<std::string> filesEnding(const std::string& folder, const std::vector<std::string>& endings) {
    std::vector<std::string> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (std::find(endings.begin(), endings.end(), entry.path().extension()) != endings.end())
            files.push_back(entry.path());
    // Folders are walked in no fixed order; sorting keeps the fingerprint of unchanged files the
    // same.
    std::sort(files.begin(), files.end());
    return files;
}

std::string fingerprintOf(const std::vector<std::string>& files) {
    std::uint64_t all = hash("");
    for (const std::string& file : files) {
        std::ifstream in(file, std::ios::binary);
        std::string text{std::istreambuf_iterator<char>(in), {}};
        all = hash(text, hash(fs::path(file).filename().string(), all));
    }
    // The space keeps the number apart from whatever text a recipe puts behind it.
    return std::to_string(all) + ' ';
}

void Workshop::add(std::vector<std::string> files, const std::string& recipe,
                   std::function<void(const std::string&)> make) {
    jobs_.push_back({std::move(files), hash(recipe), std::move(make)});
}

int Workshop::run(int threads, const std::string& only) {
    fs::create_directories(folder_);
    FolderLock lock(folder_);
    std::string stampFile = folder_ + "/stamps";
    auto stamps = readStamps(stampFile);

    std::set<std::string> wanted;
    std::vector<const Job*> due;
    for (const Job& job : jobs_) {
        bool holds = true;
        for (const std::string& file : job.files) {
            if (!wanted.insert(file).second) throw std::runtime_error("two recipes for " + file);
            auto stamp = stamps.find(file);
            // One file with another key, or gone from the disk, makes the whole job due.
            holds = holds && stamp != stamps.end() && stamp->second == job.key &&
                    fs::exists(folder_ + '/' + file);
        }
        if (only.empty() ? !holds : job.files[0].find(only) != std::string::npos) due.push_back(&job);
    }
    if (only.empty())
        for (auto stamp = stamps.begin(); stamp != stamps.end();) {
            if (!wanted.contains(stamp->first)) {
                fs::remove(folder_ + '/' + stamp->first);
                stamp = stamps.erase(stamp);
            } else {
                ++stamp;
            }
        }

    // A job is noted when it begins and when it is done: one that fails, or is ended with the build, may
    // leave a new file or half a one, which no earlier recipe may take for its own.
    std::ofstream out(stampFile + ".new");
    std::mutex mutex;
    // Flushing each line keeps it even if the program is ended right after.
    auto note = [&](const std::vector<std::string>& files, std::uint64_t key) {
        std::lock_guard guard(mutex);
        for (const std::string& file : files) out << std::hex << key << ' ' << file << std::endl;
    };
    for (const auto& [file, key] : stamps) note({file}, key);
    // The stream stays open across the renaming, so later notes go to the end of the new list.
    fs::rename(stampFile + ".new", stampFile);

    auto begin = std::chrono::steady_clock::now();
    std::atomic<std::size_t> next{0};
    std::atomic<int> failed{0};
    auto work = [&] {
        // The atomic counter hands each index to one thread only.
        for (std::size_t i = next++; i < due.size(); i = next++) {
            const Job& job = *due[i];
            try {
                fs::create_directories(fs::path(folder_ + '/' + job.files[0]).parent_path());
                note(job.files, 0);
                job.make(folder_ + '/' + job.files[0]);
                note(job.files, job.key);
            } catch (const std::exception& error) {
                ++failed;
                std::lock_guard guard(mutex);
                std::cerr << job.files[0] << ": " << error.what() << '\n';
            }
        }
    };
    std::vector<std::thread> helpers;
    // This thread works too: 8 threads with 3 due jobs start 2 helpers.
    for (int i = 1; i < std::min<int>(threads, static_cast<int>(due.size())); ++i) helpers.emplace_back(work);
    work();
    for (std::thread& helper : helpers) helper.join();

    if (!due.empty()) {
        std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
        std::cout << "artwork: " << due.size() << " of " << jobs_.size() << " made in "
                  << std::round(taken.count() * 10) / 10 << " s\n";
    }
    return failed;
}
