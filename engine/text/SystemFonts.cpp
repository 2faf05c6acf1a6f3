#include "engine/text/SystemFonts.h"

#include <fontconfig/fontconfig.h>

#include <cstdlib>
#include <string>
#include <vector>

namespace {

struct PatternDone {
    void operator()(FcPattern* pattern) const { FcPatternDestroy(pattern); }
};
using Pattern = std::unique_ptr<FcPattern, PatternDone>;

bool isReady() {
    static const bool ready = FcInit() && std::atexit(FcFini) == 0;
    return ready;
}

Pattern wish(const std::string& family) {
    Pattern wanted(FcPatternCreate());
    FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(family.c_str()));
    // Many fonts share their Chinese characters between languages and draw them differently.
    FcPatternAddString(wanted.get(), FC_LANG, reinterpret_cast<const FcChar8*>("zh-cn"));
    FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    return wanted;
}

std::unique_ptr<Face> open(FcPattern* font) {
    FcChar8* path = nullptr;
    int index = 0;
    if (!font || FcPatternGetString(font, FC_FILE, 0, &path) != FcResultMatch) return nullptr;
    FcPatternGetInteger(font, FC_INDEX, 0, &index);
    return Face::open(reinterpret_cast<const char*>(path), index);
}

// All fonts of the device, the most suitable first. Asking anew for each character that a text
// lacks takes milliseconds, and players write thousands of them.
class AllFonts {
public:
    AllFonts() {
        FcResult result;
        set_ = FcFontSort(nullptr, wish({}).get(), FcFalse, nullptr, &result);
        if (set_) fonts_.assign(set_->fonts, set_->fonts + set_->nfont);
    }
    ~AllFonts() {
        if (set_) FcFontSetDestroy(set_);
    }
    AllFonts(const AllFonts&) = delete;
    AllFonts& operator=(const AllFonts&) = delete;

    std::unique_ptr<Face> openWith(char32_t character) {
        for (FcPattern*& font : fonts_) {
            FcCharSet* characters = nullptr;
            if (!font || FcPatternGetCharSet(font, FC_CHARSET, 0, &characters) != FcResultMatch ||
                !FcCharSetHasChar(characters, character))
                continue;
            std::unique_ptr<Face> face = open(font);
            if (face && face->glyph(character)) return face;
            if (!face) font = nullptr;  // one of pictures, perhaps, which is of no use for any character
        }
        return nullptr;
    }

private:
    FcFontSet* set_ = nullptr;
    std::vector<FcPattern*> fonts_;
};

}  // namespace

std::unique_ptr<Face> openSystemFont(const std::string& family) {
    if (!isReady()) return nullptr;
    FcResult result;
    Pattern found(FcFontMatch(nullptr, wish(family).get(), &result));
    return open(found.get());
}

std::unique_ptr<Face> openSystemFontWith(char32_t character) {
    if (!isReady()) return nullptr;
    static AllFonts fonts;
    return fonts.openWith(character);
}
