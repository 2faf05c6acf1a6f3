#pragma once

#include <optional>
#include <string_view>

namespace earlier {

// How the header or the bottom bar is shown with a view: moved in, simply there, or not at all.
enum class BarStyle { In, Show, Hide };

// A view of the older town. Its name is unique within its folder only; the hundreds of its id
// are the number of that folder.
struct ViewEntry {
    std::string_view folder;
    std::string_view view;
    int id;
    std::string_view header;  // the layout shown above it
    BarStyle headerStyle;
    BarStyle footerStyle;
};

// Finds the views of the older town by id and by name.
class ViewInfo {
public:
    struct Place {
        std::string_view folder;
        std::string_view view;
        int index;  // the sub-view to select, or 0

        bool operator==(const Place&) const = default;
    };

    // The last digit of an id names a sub-view: 213 is the third of the view 210.
    std::optional<Place> getViewInfoByID(int id = 0) const;
    // Null, with a warning, when there is no such view.
    const ViewEntry* getViewInfo(std::string_view folder, std::string_view view) const;
};

inline ViewInfo* g_viewInfo = nullptr;

}  // namespace earlier
