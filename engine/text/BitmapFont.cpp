/*
 * Turns the text description of a picture font into tables of glyphs, kernings and picture names.
 * parse walks the text row by row, and Line looks up the fields of a row by name, so their order
 * does not matter. file wraps this with a cache that lasts as long as the program, handing the
 * same font to everyone who asks for a name.
 */
#include "engine/text/BitmapFont.h"

#include <algorithm>
#include <charconv>

#include "engine/data/Files.h"
#include "engine/data/Lines.h"
#include "engine/data/Log.h"

namespace {

// A line of the file: a word, then fields such as `id=48` or `file="digits.png"`.
class Line {
public:
    explicit Line(std::string_view text) : fields_(text), word_(takeUntil(fields_, ' ')) {}

    std::string_view word() const { return word_; }
    std::string_view text(std::string_view name) const {
        std::string_view rest = fields_;
        while (!rest.empty()) {
            std::string_view key = takeUntil(rest, '=');
            // Fields may be padded with several spaces. For a rest of nothing but spaces the
            // search finds no position, and min then empties the key instead of cutting too far.
            key.remove_prefix(std::min(key.find_first_not_of(' '), key.size()));
            // A quoted value runs to its closing quote, so a file name may contain spaces.
            bool quoted = rest.starts_with('"');
            if (quoted) rest.remove_prefix(1);
            std::string_view value = takeUntil(rest, quoted ? '"' : ' ');
            if (key == name) return value;
        }
        return {};
    }
    // Fonts hold small whole numbers; anything else counts as 0.
    float number(std::string_view name) const {
        std::string_view value = text(name);
        std::int32_t number = 0;
        // On text without digits, or a number too large for the type, from_chars leaves the 0 in
        // place.
        std::from_chars(value.data(), value.data() + value.size(), number);
        // Whole numbers in this range, up to 2097151, fit a float exactly, so character codes
        // survive the detour through float.
        return number > -65536 && number < 65536 * 32 ? static_cast<float>(number) : 0;
    }
    // Of a picture or a character.
    unsigned id(std::string_view name) const { return static_cast<unsigned>(std::max(0.0f, number(name))); }

private:
    std::string_view fields_;
    std::string_view word_;
};

}  // namespace

BitmapFont BitmapFont::parse(std::string_view text, std::string_view folder) {
    constexpr unsigned maxPictures = 64;
    BitmapFont font;
    while (!text.empty()) {
        std::string_view row = takeUntil(text, '\n');
        if (row.ends_with('\r')) row.remove_suffix(1);
        Line line(row);
        auto number = [&](std::string_view name) { return line.number(name); };
        if (line.word() == "common") {
            font.lineHeight_ = number("lineHeight");
        } else if (line.word() == "page") {
            unsigned id = line.id("id");
            // Keeps one absurd id from growing the list without bound; 0 to 63 pass.
            if (id >= maxPictures) continue;
            // Pages may come in any order; ids that are skipped keep an empty name.
            if (id >= font.pictures_.size()) font.pictures_.resize(id + 1);
            font.pictures_[id] = std::string(folder).append(line.text("file"));
        } else if (line.word() == "char") {
            Glyph glyph;
            glyph.picture = line.id("page");
            glyph.part = {number("x"), number("y"), number("width"), number("height")};
            glyph.offset = {number("xoffset"), number("yoffset")};
            glyph.advance = number("xadvance");
            font.glyphs_[line.id("id")] = glyph;
        } else if (line.word() == "kerning") {
            font.kernings_[{line.id("first"), line.id("second")}] = number("amount");
        }
    }
    return font;
}

std::shared_ptr<const BitmapFont> BitmapFont::file(std::string_view name) {
    static std::map<std::string, std::shared_ptr<const BitmapFont>, std::less<>> known;
    auto found = known.find(name);
    if (found != known.end()) return found->second;
    // Keeps the slash: "common/a.fnt" gives "common/". Without a slash, rfind returns npos, which
    // plus 1 is 0, so the folder is empty.
    std::string_view folder = name.substr(0, name.rfind('/') + 1);
    auto font = std::make_shared<const BitmapFont>(parse(files.read(name).value_or(""), folder));
    // The empty font is cached as well, so this is logged once for each name.
    if (font->glyphs_.empty()) logLine("No bitmap font in " + std::string(name));
    return known.emplace(name, std::move(font)).first->second;
}

const BitmapFont::Glyph* BitmapFont::glyph(char32_t character) const {
    auto found = glyphs_.find(character);
    return found == glyphs_.end() ? nullptr : &found->second;
}

float BitmapFont::kerning(char32_t left, char32_t right) const {
    // The order of the pair matters: left and right swapped is another entry.
    auto found = kernings_.find({left, right});
    return found == kernings_.end() ? 0 : found->second;
}
