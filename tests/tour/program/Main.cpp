// Walks the tour (tests/tour/Tour.h) and fails on what it finds.
//
//     tour FEATURE MODE [--sheets] [STOP ...]
//
// The modes are cn, tw, en, review and faults. Screenshots go to screenshots/tour/MODE/ in the
// build folder, contact sheets to screenshots/sheets/. Names of stops leave the others out.

#include <cstdio>

#include "engine/render/SavePng.h"
#include "tests/game/PictureSheet.h"
#include "tests/tour/Sights.h"
#include "tests/tour/Tourist.h"

namespace {

// Without stops, main prints the usage and walks nothing. The flag whole is true when no stops
// were named.
struct Order {
    std::string feature;
    std::string mode;
    bool sheets = false;
    std::vector<Stop> stops;
    bool whole = true;
};

// One test that walks all chosen stops, so a flaw at one stop is recorded and the walk goes on to
// the next. It keeps a reference to the order, which must outlive it.
class Walk : public testing::Test {
public:
    explicit Walk(const Order& order) : order_(order) {}

private:
    void TestBody() override {
        // Only cn and tw are languages as well as modes; en, review and faults are all played in
        // English.
        const bool translated = order_.mode == "cn" || order_.mode == "tw";
        Tourist tourist({.language = translated ? order_.mode : "en", .review = order_.mode == "review"});
        Sights sights(order_.feature);
        for (const Stop& stop : order_.stops) {
            if (!tourist.visits(stop)) continue;
            // Before the walk, so that a crash has a name.
            std::printf("-> %s\n", stop.name.c_str());
            // Output that is still in the buffer would be lost in a crash, and the name with it.
            std::fflush(stdout);
            // In the mode faults nothing is drawn to disk: screenshots and sheets come from look
            // alone.
            const std::vector<Flaw> flaws =
                order_.mode == "faults" ? tourist.harass(stop) : look(tourist, stop);
            for (const Flaw& flaw : flaws) ADD_FAILURE() << stop.name << ": " << flaw;
            sights.tickOff(tourist);
        }
        // A walk over some of the stops would naturally leave views unseen, so only a whole one is
        // held to this, and only in en.
        if (order_.whole && order_.mode == "en") {
            for (const std::string& view : sights.unseen()) ADD_FAILURE() << "No stop shows " << view;
        }
        // Saves the last sheet, which is seldom full.
        saveSheet();
    }

    // Inspects first, so the screenshot shows the screen as the stop leaves it. Shrunk texts are
    // only printed and don't fail the walk.
    std::vector<Flaw> look(Tourist& tourist, const Stop& stop) {
        const std::vector<Flaw> flaws = tourist.inspect(stop);
        for (const std::string& text : shrunkTexts())
            std::printf("   shrunk under 16 points: %s\n", text.c_str());
        Image screen = tourist.app().screenshot();
        EXPECT_TRUE(savePng(
            screen, Harness::screenshotPath("tour/" + order_.mode + "/" + order_.feature + "-" + stop.name)));
        // Moves the image away, so the single screenshot has to be saved before this.
        if (order_.sheets) sheet_.add(stop.name, std::move(screen), flaws);
        if (sheet_.size() == PictureSheet::room) saveSheet();
        return flaws;
    }

    // Puts an empty sheet in the place of the saved one, so the next stop starts a new page. The
    // number goes up before use: the first file ends in -1. An empty sheet is not saved and takes
    // no number.
    void saveSheet() {
        if (sheet_.size() == 0) return;
        const std::string path = Harness::screenshotPath("sheets/" + order_.feature + "-" + order_.mode +
                                                         "-" + std::to_string(++sheets_));
        EXPECT_TRUE(std::exchange(sheet_, {}).save(path));
        std::printf("sheet: %s\n", path.c_str());
    }

    const Order& order_;
    PictureSheet sheet_;
    int sheets_ = 0;
};

// Without stops when the words make no sense.
Order orderOf(std::vector<std::string> words) {
    const std::set<std::string> modes{"cn", "tw", "en", "review", "faults"};
    // Takes the flag out wherever it stands, so that the feature and the mode are the first two
    // words afterwards.
    const bool sheets = std::erase(words, "--sheets") > 0;
    if (words.size() < 2 || !modes.contains(words[1])) return {};
    Order order{words[0], words[1], sheets, Tour::all()[words[0]]};
    // Everything after the mode is the name of a stop. With "Arena en ladder" only ladder is kept
    // and whole becomes false. Names that match nothing are passed over, and if none matches, the
    // order has no stops.
    const std::set<std::string> chosen(words.begin() + 2, words.end());
    order.whole = chosen.empty();
    if (!order.whole)
        std::erase_if(order.stops, [&](const Stop& stop) { return !chosen.contains(stop.name); });
    return order;
}

}  // namespace

int main(int count, char** arguments) {
    // Removes GoogleTest's own flags from the arguments, so it must come before orderOf, which
    // would take them for names of stops.
    testing::InitGoogleTest(&count, arguments);
    const Order order = orderOf({arguments + 1, arguments + count});
    if (order.stops.empty()) {
        std::puts("No such stops. Usage: tour FEATURE cn|tw|en|review|faults [--sheets] [STOP ...]");
        return 2;
    }
    // Registered at run time so that the test bears the feature and mode as its name. GoogleTest
    // deletes the Walk that the factory returns; the order is borrowed and lives until main ends.
    testing::RegisterTest(order.feature.c_str(), order.mode.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [&]() -> testing::Test* { return new Walk(order); });
    return RUN_ALL_TESTS();
}
