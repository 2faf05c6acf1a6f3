#pragma once

#include <string>

// Held by the one client that may change an update's folder, where several share a home. The system
// frees it when its client ends, however that happens.
class UpdateLock {
public:
    UpdateLock() = default;
    ~UpdateLock() { release(); }
    UpdateLock(const UpdateLock&) = delete;
    UpdateLock& operator=(const UpdateLock&) = delete;

    // False while another client holds it. True where nothing can be locked, as on a full disk.
    bool take(const std::string& folder);
    void release();

private:
    int file_ = -1;
};
