/*
 * Holds the words that describe figures and the rules that give a table's row its recipe.
 * Looks::read must come before of and withFigures, which draw on the lines it stored. Rules::read
 * keeps the order of the lines, and find depends on it.
 */
#include "tools/artwork/Looks.h"

#include <fnmatch.h>

#include <sstream>

#include "tools/artwork/Recipe.h"

void Looks::read(const std::string& file) {
    for (const std::string& line : readLines(file)) {
        std::istringstream in(line);
        std::string name, word;
        in >> name;
        // Later words replace earlier ones of the same kind, wherever they come from.
        std::map<std::string, std::string> words;
        // The key is the part before "=", so "hair=red" gives way to a later "hair=blue"; a word
        // without "=" is its own key.
        auto take = [&words](const std::string& each) { words[each.substr(0, each.find('='))] = each; };
        while (in >> word) {
            if (word == "<") {
                in >> word;
                // at() throws for an unknown name, so a base must be read before the lines that
                // use it.
                std::istringstream base(words_.at(word));
                while (base >> word) take(word);
            } else {
                take(word);
            }
        }
        std::string& all = words_[name];
        for (const auto& [kind, text] : words) all += (all.empty() ? "" : " ") + text;
        names_.push_back(name);
    }
}

std::string Looks::of(const std::string& name) const {
    if (auto found = words_.find(name); found != words_.end()) return found->second;
    unsigned hash = 5381;
    for (char c : name) hash = hash * 33 + static_cast<unsigned char>(c);
    return words_.at(names_[hash % names_.size()]);
}

std::string Looks::withFigures(std::string recipe) const {
    for (std::size_t at = 0; (at = recipe.find("figure ", at)) != std::string::npos;) {
        std::size_t name = at + 7, end = std::min(recipe.find_first_of(" |", name), recipe.size());
        // Words of the step itself come later and count more.
        std::string hero = "hero " + of(recipe.substr(name, end - name)) + " view=here";
        recipe.replace(at, end - at, hero);
        // Goes on behind the inserted text, which is not searched again.
        at += hero.size();
    }
    return recipe;
}

void Rules::read(const std::string& file) {
    std::string table;
    for (const std::string& line : readLines(file)) {
        std::size_t equals = line.find(" = ");
        if (equals == std::string::npos)
            table = line;
        else
            rules_.push_back(
                {table, line.substr(0, line.find_last_not_of(' ', equals) + 1), line.substr(equals + 3)});
    }
}

std::string Rules::find(std::string_view table, const std::string& picture, const std::string& name) const {
    std::string more;
    for (const Rule& rule : rules_) {
        auto fits = [&rule](const std::string& text) {
            return fnmatch(rule.pattern.c_str(), text.c_str(), 0) == 0;
        };
        if (rule.table != table || !(fits(picture) || fits(name))) continue;
        if (rule.recipe[0] != '+') return rule.recipe + more;
        more += rule.recipe.substr(1);
    }
    // Additions alone make no recipe, so `more` is dropped here.
    return {};
}
