#pragma once

#include "src/data/Price.h"
#include "src/display/View.h"

// Where new seals come from: one draw for an item, and one or ten for diamonds. The single draw for
// diamonds is free from time to time.
class BloodSummonView : public View {
public:
    BloodSummonView();

private:
    struct Offer {
        int draws;
        bool isDiamond;
        Price price;

        bool isFree() const;
    };

    void addOffer(const Offer& offer, const char* picture, float x);
    void summon(const Offer& offer);
};
