#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "src/earlier/services/ActionMakers.h"

namespace earlier {

// Builds actions from templates in JSON. A file of definitions says which maker builds each type
// of action, and from which parameters; files of templates give those their values:
//
//     {"Move": {"creator": "moveBy", "params": [{"name": "time", "type": "float"},
//                                               {"name": "way", "type": "point"}]}}
//     {"hop": {"type": "Move", "time": "#time", "way": "0,80"}}
//
//     node->run(templates.create("hop", NamedValues{{"time", {0.3}}}).action);
//
// "#name" stands for a value that the caller gives, "@name" for another template. Whatever is
// wrong with a template comes back as a message.
class ActionTemplate {
public:
    using NamedValues = std::map<std::string, ActionArgument, std::less<>>;

    // The action, or else the message.
    struct Result {
        ActionPtr action;
        std::string message;
    };

    // Replaces all definitions.
    void loadDefines(std::string_view path);
    // Adds all templates of the file, or none and gives the message.
    std::optional<std::string> loadTemplates(std::string_view path);
    Result create(std::string_view name, const std::optional<NamedValues>& named = {}) const;

    // The frame animations that parameters of the type "animation" name.
    std::map<std::string, ActionSource, std::less<>> animations;

private:
    // One call of create(), as it goes down into the templates.
    struct Making {
        const std::optional<NamedValues>& named;
        std::string name;  // of the template in hand
        int depth = 0;

        Making inside(std::string inner) const { return {named, std::move(inner), depth + 1}; }
        const ActionArgument& required(const Value& reference, const std::string& where = {}) const;
    };

    Value definitionOf(const Value& source) const;
    ActionArgument convert(const Value& value, std::string_view type) const;
    void check(const std::string& name, const Value& source) const;
    ActionSource instantiate(const Value& source, const Making& making) const;
    ActionArgument resolve(const Value& value, std::string_view type, const Making& making) const;
    ActionArgument array(const Value& value, std::string_view childType, std::size_t place,
                         const Making& making) const;

    Value definitions_;
    std::map<std::string, Value, std::less<>> templates_;
};

}  // namespace earlier
