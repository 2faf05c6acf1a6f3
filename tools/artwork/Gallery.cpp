/*
 * Reads the game's tables and gathers what has to be made: pictures, moving bodies and voices,
 * each with its path and recipe. The skins come first, as the later tables leave out pictures that
 * are already heroes' portraits. A shared set of paths keeps each from being listed twice, and the
 * first to claim a path decides its recipe. Bodies keep just their look, from which build makes a
 * figure when asked.
 */
#include "tools/artwork/Gallery.h"

#include <boost/json.hpp>
#include <cctype>
#include <fstream>
#include <iterator>
#include <set>

#include "tools/artwork/Figure.h"

namespace json = boost::json;

namespace {

// A missing column and a null both give an empty text. Strings come without quotes, other values
// as JSON writes them, so the number 12 gives "12".
std::string column(const json::object& row, std::string_view name) {
    const json::value* value = row.if_contains(name);
    if (!value || value->is_null()) return {};
    if (const json::string* text = value->if_string()) return std::string(*text);
    return json::serialize(*value);
}

std::vector<json::object> readTable(const std::string& file) {
    std::ifstream in(file);
    std::vector<json::object> rows;
    // A table that can't be opened counts as empty, while broken JSON throws.
    if (!in) return rows;
    json::value table = json::parse(std::string{std::istreambuf_iterator<char>(in), {}});
    if (json::array* list = table.if_array())
        for (json::value& row : *list) rows.push_back(std::move(row.as_object()));
    return rows;
}

// Puts the row's columns in for names in braces.
std::string filled(std::string recipe, const json::object& row) {
    for (std::size_t open = 0; (open = recipe.find('{', open)) != std::string::npos;) {
        std::size_t close = recipe.find('}', open);
        std::string value = column(row, std::string_view(recipe).substr(open + 1, close - open - 1));
        recipe.replace(open, close + 1 - open, value);
        // Goes on behind the inserted value, so braces within it stay as they are. With type 3,
        // "disc {type}" becomes "disc 3"; an unknown column leaves nothing.
        open += value.size();
    }
    return recipe;
}

// Large figures speak low, children high, bearded ones like men.
int voicePitch(const std::string& look) {
    // These are plain searches in the look's text, and the first match wins. So the spirit is
    // asked for before beasts in general, and a bearded child still speaks at 330.
    auto has = [&look](const char* word) { return look.find(word) != std::string::npos; };
    if (has("beast=spirit")) return 420;
    if (has("beast=") || has("build=big")) return 78;
    if (has("build=child")) return 330;
    if (has("build=stout") || has("beard=")) return 105;
    if (has("body=dress") || has("hair=long") || has("hair=twin") || has("hair=bob") || has("hair=tail") ||
        has("hair=braids"))
        return 235;
    return 145;
}

}  // namespace

void Gallery::Body::build(Skeleton& skeleton) const {
    Figure(Step(look)).build(skeleton);
    // Some screens with a figure of their own call its animation "play".
    if (path.find("/cardActive/") != std::string::npos)
        skeleton.animation("play") = skeleton.animation("stand");
}

void Gallery::read(const std::string& tables, const Looks& looks, const Rules& rules) {
    std::set<std::string> known;  // rows may share a picture
    auto add = [&](const std::string& folder, const std::string& name, int width, int height,
                   const std::string& recipe) {
        std::string path = folder + '/' + name + ".png";
        // An empty name or "0" stands for no picture. These are tested first, so that such a path
        // doesn't enter the set.
        if (!name.empty() && name != "0" && known.insert(path).second)
            pictures.push_back({path, width, height, recipe});
    };
    auto addBody = [&](const std::string& path, const std::string& look) {
        if (known.insert(path).second) bodies.push_back({path, look});
    };

    // Skins that others point to by checkId. A row may be named by one further down, so the ids
    // are gathered in this pass and used in a second one.
    std::set<std::string> reviewed;
    for (const json::object& row : readTable(tables + "/skin.json")) {
        std::string id = column(row, "id"), look = "hero " + looks.of(id);
        std::string icon = column(row, "icon");
        add("res/commonNo/icon/hero", icon, 86, 86, look + " view=head");
        // Without the test an empty icon would become the name "_appcheck" and pass as a picture.
        add("res/commonNo/icon/hero", icon.empty() ? "" : icon + "_appcheck", 86, 86, look + " view=head");
        add("res/commonNo/heroStatic", column(row, "classStatic"), 450, 560, look);
        add("res/commonNo/effect/skillBanner", column(row, "effectBanner"), 600, 140, look + " view=banner");
        if (std::string name = column(row, "className"); !name.empty())
            addBody("res/commonNo/effect/card/" + name, look);
        // The set holds voices as well, so skins that share a line get one voice, pitched for the
        // first of them.
        if (std::string lines = column(row, "lines"); !lines.empty() && known.insert(lines).second)
            voices.push_back(
                {"voice", "res/sound/" + lines, "head pitch=" + std::to_string(voicePitch(look)), {}});
        reviewed.insert(column(row, "checkId"));
    }
    for (const json::object& row : readTable(tables + "/skin.json"))
        if (reviewed.contains(column(row, "id")))
            addBody("res/checkEft/card/" + column(row, "className"), "hero " + looks.of(column(row, "id")));
    for (const std::string& name : looks.names())
        if (!std::isdigit(static_cast<unsigned char>(name[0])))
            addBody("res/commonNo/effect/cardActive/" + name, "hero " + looks.of(name));
    addBody("res/checkEft/card/hnCard", "hero " + looks.of("11600101"));

    struct Kind {
        const char *table, *column, *folder;
        int width, height;
    };
    // The order counts where tables share a folder, as item and task or skill and skillPassive do:
    // the earlier one keeps a picture that both name.
    for (const Kind& kind : {Kind{"item", "className", "res/commonNo/icon/item", 90, 90},
                             {"equip", "className", "res/commonNo/icon/equip", 86, 86},
                             {"blood", "icon", "res/commonNo/icon/blood", 90, 90},
                             {"skill", "icon", "res/commonNo/icon/skill", 86, 86},
                             {"skillPassive", "icon", "res/commonNo/icon/skill", 86, 86},
                             {"task", "className", "res/commonNo/icon/item", 90, 90},
                             {"buff", "icon", "res/commonNo/icon/buff", 50, 50},
                             {"framePlayer", "className", "res/commonNo/icon/headFrame", 96, 96}}) {
        for (const json::object& row : readTable(tables + '/' + kind.table + ".json")) {
            std::string picture = column(row, kind.column);
            // Some items are shown as a hero's portrait.
            if (known.contains("res/commonNo/icon/hero/" + picture + ".png")) continue;
            // A buff's sign tells its type, whatever it is called.
            const bool byName = row.contains("name_en") && std::string_view(kind.table) != "buff";
            // Rules are sought by the English name where the row has one, otherwise by type. If
            // none fits, the recipe is empty and the row gets no picture.
            std::string recipe = rules.find(kind.table, picture, column(row, byName ? "name_en" : "type"));
            if (!recipe.empty()) add(kind.folder, picture, kind.width, kind.height, filled(recipe, row));
        }
    }
}
