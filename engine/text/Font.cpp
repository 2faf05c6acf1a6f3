#include "engine/text/Font.h"

#include <filesystem>
#include <map>
#include <utility>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/text/SystemFonts.h"

namespace {

bool isFontFile(std::string_view name) {
    return name.ends_with(".ttf") || name.ends_with(".otf") || name.ends_with(".ttc");
}

// Characters that steer others and show nothing themselves.
bool isInvisible(char32_t c) {
    return c < ' ' || (c >= 0x7f && c < 0xa0) || (c >= 0x200b && c <= 0x200f) ||
           (c >= 0x2028 && c <= 0x202e) || (c >= 0x2060 && c <= 0x206f) || (c >= 0xfe00 && c <= 0xfe0f) ||
           c == 0xfeff;
}

// Several names may lead to one file, and a large font takes a while to open.
std::shared_ptr<Face> openFile(const std::string& path) {
    // An update may have put another file in the place of one that is open.
    using File = std::pair<std::string, std::filesystem::file_time_type>;
    static auto* faces = new std::map<File, std::shared_ptr<Face>>;
    std::error_code none;
    std::shared_ptr<Face>& face = (*faces)[{path, std::filesystem::last_write_time(path, none)}];
    if (!face) face = Face::open(path);
    return face;
}

}  // namespace

Font& Font::named(std::string_view name) {
    // Never freed: labels may outlive everything else that is static.
    static auto* fonts = new std::map<std::string, std::unique_ptr<Font>, std::less<>>;
    auto found = fonts->find(name);
    if (found == fonts->end()) found = fonts->emplace(name, std::unique_ptr<Font>(new Font(name))).first;
    return *found->second;
}

void Font::open() {
    if (std::exchange(opened_, true)) return;
    std::shared_ptr<Face> face;
    if (isFontFile(name_)) {
        std::string path = files.find(name_);
        if (!path.empty()) face = openFile(path);
        if (!face) logLine("Font " + name_ + (path.empty() ? ": no such file" : ": broken file"));
    }
    if (!face) face = openSystemFont(name_);
    if (!face) return;
    ascent_ = face->ascent();
    lineHeight_ = face->lineHeight();
    faces_.push_back(std::move(face));
}

float Font::ascent() {
    open();
    return ascent_;
}

float Font::lineHeight() {
    open();
    return lineHeight_;
}

const Font::Glyph& Font::glyph(char32_t character) {
    auto found = glyphs_.find(character);
    if (found == glyphs_.end()) found = glyphs_.emplace(character, find(character)).first;
    return found->second;
}

Font::Glyph Font::find(char32_t character) {
    if (character == '\t') character = ' ';
    if (isInvisible(character)) return {};
    open();
    for (const auto& face : faces_) {
        if (unsigned index = face->glyph(character)) return {face.get(), index, face->advance(index)};
    }
    if (std::unique_ptr<Face> face = openSystemFontWith(character)) {
        faces_.push_back(std::move(face));
        return find(character);
    }
    // The box that fonts keep for what they do not know.
    return faces_.empty() ? Glyph{} : Glyph{faces_.front().get(), 0, faces_.front()->advance(0)};
}
