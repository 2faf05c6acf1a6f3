/*
 * Makes actions from templates in JSON files. A definitions file lists each action type's
 * parameters in order with their types; a templates file describes actions by those types, nested
 * if need be. Loading checks the templates against the definitions, and create() turns one into a
 * source: it resolves the references, converts the texts, finds the maker by name and binds the
 * arguments. In a value, "#name" stands for something the caller passes in and "@name" for another
 * template. Faults travel as std::invalid_argument and leave the public functions as messages.
 */
#include "src/earlier/services/ActionTemplate.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <stdexcept>

#include "src/earlier/start/Format.h"
#include "src/earlier/start/JsonConfig.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

// Templates that lie deeper than this in each other are taken to lead back to themselves.
constexpr int deepest = 64;

// Ends the loading or making; the public functions turn it into their message.
[[noreturn]] void fail(std::string_view text, const std::vector<Value>& values) {
    throw std::invalid_argument(format(text, values));
}

bool isOneOf(std::string_view type, std::initializer_list<std::string_view> types) {
    return std::ranges::find(types, type) != types.end();
}

// The mark must be followed by at least one character, and by letters and digits only: "#speed1"
// is a reference, while "#" and "#my_speed" are plain text.
bool isReference(const Value& value, std::string_view marks = "#@") {
    const std::string_view text = value.view();
    return text.size() > 1 && marks.find(text.front()) != marks.npos &&
           std::all_of(text.begin() + 1, text.end(), [](unsigned char c) { return std::isalnum(c); });
}

// Where a colour is wanted, "#FF0000" is one, although it has the form of a name.
bool isWebColor(const Value& value, std::string_view type) {
    const std::string_view text = value.view();
    return type == "color" && text.size() == 7 && text.front() == '#' &&
           std::all_of(text.begin() + 1, text.end(), [](unsigned char c) { return std::isxdigit(c); });
}

// Anything that is not a reference comes back whole, so that the messages can quote it.
std::string nameIn(const Value& reference) {
    return isReference(reference) ? std::string(reference.view().substr(1)) : reference.text();
}

// Nested actions have no name of their own, so messages call them by their place: place 0 gives
// "__internal_1".
std::string internalName(std::size_t place) {
    return "__internal_" + std::to_string(place + 1);
}

// The numbers between commas; those that are missing are 0.
std::array<float, 6> numbersIn(std::string_view text) {
    // "10,20" gives 10, 20 and four zeros; parts after the sixth are ignored.
    std::array<float, 6> numbers{};
    const std::vector<std::string> parts = cutText(text, ',');
    for (std::size_t i = 0; i < parts.size() && i < numbers.size(); ++i)
        numbers[i] = static_cast<float>(Value(parts[i]).number());
    return numbers;
}

// Clamped before the cast, because converting a float outside the byte's range is undefined. 300
// gives 255, and 127.9 is cut to 127.
std::uint8_t toByte(float number) {
    return static_cast<std::uint8_t>(std::clamp(number, 0.0f, 255.0f));
}

}  // namespace

// Replaces the earlier definitions. It has to come before loadTemplates(), whose check looks the
// types up here.
void ActionTemplate::loadDefines(std::string_view path) {
    definitions_ = loadJsonFromFile(path);
}

std::optional<std::string> ActionTemplate::loadTemplates(std::string_view path) {
    const Value file = loadJsonFromFile(path);
    if (!file.isMap()) return format("The file '%s' holds no templates!", {path});
    try {
        // All templates are checked before the first is stored, so a file with a fault changes
        // nothing. In a file that passes, a known name takes the place of the older template.
        for (const auto& [name, source] : file.members()) check(name, source);
    } catch (const std::invalid_argument& failure) {
        return failure.what();
    }
    for (const auto& [name, source] : file.members()) templates_[name] = source;
    return std::nullopt;
}

ActionTemplate::Result ActionTemplate::create(std::string_view name,
                                              const std::optional<NamedValues>& named) const {
    try {
        auto found = templates_.find(name);
        if (found == templates_.end()) fail("The template %s is not existed!", {name});
        // The source is called inside the try as well, because the makers throw only then if an
        // argument is missing or of the wrong kind.
        return {instantiate(found->second, {named, std::string(name)})(), {}};
    } catch (const std::invalid_argument& failure) {
        return {nullptr, failure.what()};
    }
}

Value ActionTemplate::definitionOf(const Value& source) const {
    const Value definition = definitions_[source["type"].text()];
    if (!definition.present()) fail("The action type '%s' is not defined!", {source["type"]});
    return definition;
}

// What a plain text means as a parameter of that type. All else stays as it is.
ActionArgument ActionTemplate::convert(const Value& value, std::string_view type) const {
    // This comes before the test for references, which "#FF0000" would pass too.
    if (isWebColor(value, type)) return {colorFromWeb(value.view())};
    if (!value.isText() || isReference(value) || isOneOf(type, {"node", "action", "func", "array"}))
        return {value};
    const std::string_view text = value.view();
    if (isOneOf(type, {"number", "int", "float", "double"})) {
        const double number = value.number(NAN);
        // A text that is no number becomes an empty Value, the same as a missing argument.
        return {std::isnan(number) ? Value() : Value(number)};
    }
    // Every text but "false" and "0" counts as true.
    if (type == "bool") return {Value(text != "false" && text != "0")};
    if (type == "animation") {
        auto found = animations.find(text);
        return found == animations.end() ? ActionArgument() : ActionArgument{found->second};
    }
    const std::array<float, 6> n = numbersIn(text);
    if (isOneOf(type, {"point", "point2", "vector2"})) return {Vec2{n[0], n[1]}};
    if (isOneOf(type, {"point3", "vector3"})) return {Vec3{n[0], n[1], n[2]}};
    if (type == "size") return {Size{n[0], n[1]}};
    if (type == "rect") return {Rect{n[0], n[1], n[2], n[3]}};
    if (type == "bezier") return {Bezier{{{n[0], n[1]}, {n[2], n[3]}, {n[4], n[5]}}}};
    // The types above have all returned by now, so whatever is left and is not a colour is
    // unknown. check() relies on this to find bad types while loading.
    if (type != "color") fail("The params type '%s' is not supported!", {type});
    // With commas the colour is three numbers, as "255,128,0"; without them it is read in web
    // form.
    if (text.find(',') == text.npos) return {colorFromWeb(text)};
    return {Color{toByte(n[0]), toByte(n[1]), toByte(n[2])}};
}

// Finds at loading what can be found wrong without the caller's values.
void ActionTemplate::check(const std::string& name, const Value& source) const {
    // What a reference means is known only in create(): the caller's values come then, and the
    // template it names may be loaded later.
    if (isReference(source)) return;
    const Value params = definitionOf(source)["params"];
    for (std::size_t place = 0; place < params.size(); ++place) {
        const Value param = params.at(place);
        const Value value = source[param["name"].text()];
        const std::string_view type = param["type"].view();
        if (!value.isList() && !value.isMap()) {
            // The result is dropped; the call is made for the exception it may throw.
            convert(value, type);
        } else if (type == "action") {
            check(internalName(place), value);
        } else if (type == "array") {
            for (std::size_t i = 0; i < value.size(); ++i) {
                if (param["childType"].view() == "action")
                    check(internalName(i), value.at(i));
                else
                    convert(value.at(i), param["childType"].view());
            }
        } else if (!param["optional"].boolean()) {
            fail("The template '%s' has no param '%s'", {name, param["name"]});
        }
    }
}

// Only "#" references are accepted, since the value must come from the caller. The text in `where`
// follows the template's name in the message and tells which array element is meant.
const ActionArgument& ActionTemplate::Making::required(const Value& reference,
                                                       const std::string& where) const {
    if (!named || !isReference(reference, "#") || !named->contains(nameIn(reference)))
        fail("Lack of the named '%s' params in template %s%s", {nameIn(reference), name, where});
    return named->at(nameIn(reference));
}

// Everything is resolved once, here; the source that comes back only runs the maker, so it can be
// called repeatedly for new actions.
ActionSource ActionTemplate::instantiate(const Value& source, const Making& making) const {
    // A template that refers to itself would otherwise recurse until the stack runs out.
    if (making.depth > deepest) fail("The template %s leads back to itself!", {making.name});
    if (isReference(source)) {
        // A template may be a bare reference to another action. Whatever it resolves to must be a
        // source, as no other kind can be run.
        const ActionArgument meant = resolve(source, {}, making);
        if (const auto* action = std::get_if<ActionSource>(&meant.held)) return *action;
        fail("Lack of the named '%s' params in template %s", {nameIn(source), making.name});
    }
    const Value definition = definitionOf(source);
    // A definition without a creator uses its type's own name as the maker's.
    const std::string creator = definition["creator"].text(source["type"].text());
    const ActionMaker maker = findActionMaker(creator);
    if (!maker) fail("The action creator '%s' is not existed!", {creator});

    ActionArgument::List arguments;
    for (const Value& param : definition["params"]) {
        const Value value = source[param["name"].text()];
        const std::string_view type = param["type"].view();
        // Nodes and functions cannot be written in a file, so they have to be among the caller's
        // values, as does an array given by reference.
        if (isOneOf(type, {"node", "func", "action"}) || (type == "array" && isReference(value)))
            arguments.push_back(making.required(value));
        else if (type == "array")
            arguments.push_back(array(value, param["childType"].view(), arguments.size() + 1, making));
        else
            arguments.push_back(resolve(value, type, making));
    }
    // Optional parameters that are left out at the end are not passed at all.
    while (!arguments.empty()) {
        // Only the end is trimmed; a gap in the middle stays as an empty Value, so that later
        // arguments keep their places. The makers notice the shorter list: "scaleTo" left with 0.5
        // and 2 takes 2 for both directions.
        const Value* last = std::get_if<Value>(&arguments.back().held);
        if (!last || !last->isAbsent()) break;
        arguments.pop_back();
    }
    return [maker, arguments] { return maker(arguments); };
}

// The argument for a value that may be a reference of either kind.
ActionArgument ActionTemplate::resolve(const Value& value, std::string_view type,
                                       const Making& making) const {
    // "@" is dealt with first, so that from here on a reference can only be a "#" one.
    if (isReference(value, "@")) {
        auto found = templates_.find(nameIn(value));
        if (found == templates_.end()) fail("The ref template '%s' is not existed", {nameIn(value)});
        return {instantiate(found->second, making.inside(found->first))};
    }
    if (!isReference(value)) return convert(value, type);
    // A value from the caller wins over a colour of the same spelling. If there is neither, the
    // parameter counts as left out when the caller passed named values, and is a fault when none
    // were passed at all.
    if (making.named && making.named->contains(nameIn(value))) return making.required(value);
    if (isWebColor(value, type)) return convert(value, type);
    return making.named ? ActionArgument() : making.required(value);
}

ActionArgument ActionTemplate::array(const Value& value, std::string_view childType, std::size_t place,
                                     const Making& making) const {
    if (isOneOf(childType, {"rect", "node", "func", "color", "bezier", "size", "array"}))
        fail("The array of '%s' is not supported on %dth param of the template %s",
             {childType, place, making.name});
    if (!value.isList() && !value.isMap())
        fail("The %dth param of the template %s is not an array!", {place, making.name});
    ActionArgument::List elements;
    for (const Value& element : value) {
        if (isReference(element))
            elements.push_back(making.required(element, format("'s %dth child!", {elements.size() + 1})));
        else if (childType == "action")
            elements.push_back({instantiate(element, making.inside(internalName(elements.size())))});
        else
            elements.push_back(convert(element, childType));
    }
    return {elements};
}

}  // namespace earlier
