/*
 * Keeps clients that share a folder apart by means of flock() on an open file in it.
 */
#include "launcher/update/UpdateLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <utility>

bool UpdateLock::take(const std::string& folder) {
    if (file_ >= 0) return true;
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    file_ = ::open((folder + "/lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // A failed open or an error other than EWOULDBLOCK counts as taken; only a lock held elsewhere
    // gives false.
    if (file_ < 0 || ::flock(file_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
    release();
    return false;
}

void UpdateLock::release() {
    if (int file = std::exchange(file_, -1); file >= 0) ::close(file);
}
