#include "engine/text/SystemFonts.h"

#include <fontconfig/fontconfig.h>

#include <cstdlib>
#include <string>

namespace {

struct PatternDone {
    void operator()(FcPattern* pattern) const { FcPatternDestroy(pattern); }
};
using Pattern = std::unique_ptr<FcPattern, PatternDone>;

}  // namespace

std::unique_ptr<Face> openSystemFont(std::string_view family, char32_t character) {
    static const bool ready = FcInit() && std::atexit(FcFini) == 0;
    if (!ready) return nullptr;
    Pattern wanted(FcPatternCreate());
    std::string name(family);
    FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(name.c_str()));
    // Many fonts share their Chinese characters between languages and draw them differently.
    FcPatternAddString(wanted.get(), FC_LANG, reinterpret_cast<const FcChar8*>("zh-cn"));
    FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
    if (character) {
        FcCharSet* characters = FcCharSetCreate();
        FcCharSetAddChar(characters, character);
        FcPatternAddCharSet(wanted.get(), FC_CHARSET, characters);
        FcCharSetDestroy(characters);
    }
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result;
    Pattern found(FcFontMatch(nullptr, wanted.get(), &result));
    FcChar8* path = nullptr;
    int index = 0;
    if (!found || FcPatternGetString(found.get(), FC_FILE, 0, &path) != FcResultMatch) return nullptr;
    FcPatternGetInteger(found.get(), FC_INDEX, 0, &index);
    std::unique_ptr<Face> face = Face::open(reinterpret_cast<const char*>(path), index);
    return face && character && !face->glyph(character) ? nullptr : std::move(face);
}
