#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// The guild's wish board. Each member may wish for the fragments of one hero; the others donate,
// and the wisher collects.
struct FamilyGiftModeData {
    static constexpr char refreshWishEvent[] = "refreshWishEvent";

    struct Wish {
        Value id;  // goes back as it came
        std::string role_id;
        std::string role_name;
        std::int64_t wish_item = 0;  // the fragment; 0 for no wish
        int total_num = 0;           // received so far
        int residue_num = 0;         // of myWish: waiting to be collected

        bool isMy() const;
    };
    // How wishes for the fragments of one rarity work.
    struct Rule {
        std::int64_t price = 0;        // of a donation, in guild coins
        std::int64_t mysteryCoin = 0;  // the figure beside that coin on the wish's row
        int target = 0;                // donations end here

        // The fill of a wish's bar, from 0 to 1.
        double progress(const Wish& wish) const;
    };

    Array<Wish> wishList;

    static void join();

    // One without a fragment while the player has none on the board.
    Wish myWish() const;
    const Array<Wish>& getList() const { return wishList; }
    // None for a fragment that cannot be wished for. Such a wish may be on the board all the same.
    static std::optional<Rule> getGiftConfig(std::int64_t item);
    static bool canDonate(const Wish& wish);
    // The fields of "sendWish" for a fragment's id, and of "donate" for a wish's.
    static Record getRequest(std::string_view command, const Value& id);

private:
    void takeWaiting(const Value& wish);
    void takeWishes(const Value& rows);

    // What waits to be collected of the player's wish. It comes with other replies than the list does.
    int myWishNumData_ = 0;
};

extern FamilyGiftModeData familyGiftModeData;
