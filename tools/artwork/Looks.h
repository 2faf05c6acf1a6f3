#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Lines of "name words…" from a *.look file, where "name < other words…" takes another
// line's words and changes some of them. Used for the heroes, by skin id, and for the figures
// of single screens, by name.
class Looks {
public:
    void read(const std::string& file);
    // The words of that name, or those of a stand-in that is always the same for a name.
    std::string of(const std::string& name) const;
    const std::vector<std::string>& names() const { return names_; }
    // A recipe with every step "figure NAME" turned into that figure, standing at x y.
    std::string withFigures(std::string recipe) const;

private:
    std::map<std::string, std::string> words_;
    std::vector<std::string> names_;
};

// Rules that choose a recipe for what a table's row shows, the first match counts:
//
//     item
//     item_1010001  = motif diamond a=sky      by the picture's name
//     *Chest        = motif chest a=wood       or by the row's English name
//
//     *Silver*      = + b=silver               words added to the rule that matches later
//
// A word alone on its line begins the rules of that table. {rare} and other columns in
// braces are put in from the row.
class Rules {
public:
    void read(const std::string& file);
    // Empty when no rule matches.
    std::string find(std::string_view table, const std::string& picture, const std::string& name) const;

private:
    struct Rule {
        std::string table, pattern, recipe;
    };
    std::vector<Rule> rules_;
};
