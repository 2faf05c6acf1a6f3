#pragma once

#include <cstddef>
#include <deque>
#include <functional>
#include <string>

#include "engine/data/Value.h"
#include "engine/net/HttpClient.h"
#include "src/common/TimeLiteA3.h"

// Brings the game's data - tables, texts, pictures, sounds, never code - to the version that
// the server has. The server's "project.manifest" lists every file with its size and SHA-256:
//
//     {"version": "10066",
//      "files": {"res/DBConfig/item.json": {"size": 48213, "sha256": "9f86d0..."}}}
//
// What the client has already, from the package or an earlier update, is not fetched again.
// Downloads are checked and collected beside the installed update; only when the last one is
// there do they take their places, the manifest last. So an update that was broken off at any
// moment goes on where it stood, and never leaves a mixture of two versions in use.
class HotUpdate {
public:
    enum class Event {
        Progress,         // with the percentage done
        AlreadyUpToDate,  // like Finished, when there was nothing to fetch
        Finished,
        NoLocalManifest,
        ManifestNotLoaded,
        ManifestNotRead,
        FileFailed,
    };

    // After so many seconds without a byte a download has failed. Tests do not wait that long.
    static inline double longestSilence = 30;

    // `folder` is the update's own; it holds the installed files and the downloads. `address`
    // is where the server's manifest and files lie.
    HotUpdate(std::string folder, std::string address, std::function<void(Event, double)> listener);
    ~HotUpdate();

    void start();

    // Where the installed files lie, as a tree of resources.
    static std::string installed(const std::string& folder) { return folder + "/installed"; }
    // Takes an installed update apart that may be incomplete. Its files count as downloads
    // from then on, so that whatever is right need not be fetched again.
    static void dismantle(const std::string& folder);
    // Removes an update that was laid over another version of the package than today's: it would
    // hide the newer files.
    static void dropIfOutdated(const std::string& folder);

private:
    struct File {
        std::string path;
        std::size_t size = 0;
        std::string sha256;
    };
    struct Download;

    void takeManifest(const HttpReply& reply);
    // Looks for files that are here already, for some milliseconds, then lets a frame pass.
    void compare();
    void fetch();
    void takeFile(const File& file, Download& download, const HttpReply& reply);
    void install();
    // Lets the downloads take their places, for some milliseconds in each frame.
    void place();
    // Removes what the new manifest does not name: the files of a former update, or of one that was
    // broken off.
    void removeUnlisted(const std::string& tree) const;
    bool isHere(const File& file) const;
    std::string download(const File& file) const { return folder_ + "/downloads/" + file.path; }
    void tell(Event event, double value = 0) { listener_(event, value); }

    std::string folder_;
    std::string address_;
    std::function<void(Event, double)> listener_;
    HttpClient http_;
    TimeLiteA3 later_;
    std::string manifest_;
    Value listed_;              // its files
    std::deque<File> unknown_;  // not compared yet
    std::deque<File> missing_;  // to be fetched
    std::deque<File> fetched_;  // waiting among the downloads
    std::size_t all_ = 0;       // bytes
    std::size_t done_ = 0;
    int underWay_ = 0;
    Event end_ = Event::Finished;  // what a success will tell
    bool failed_ = false;
};
