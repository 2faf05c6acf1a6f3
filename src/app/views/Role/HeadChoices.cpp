/*
 * Lays the ids out in rows of five and gives each a node, which draw fills, and a tap area, which
 * calls choose. The cell function holds copies of current, draw and choose, so the mark stays
 * where it was at construction and moves only when the page is built anew.
 */
#include "src/app/views/Role/HeadChoices.h"

#include "src/display/Kit.h"
#include "src/enum/text/RoleText.h"

namespace {

constexpr Rect place{35, 210, 570, 570};
constexpr float rowHeight = 130;
constexpr float columnWidth = 105;
constexpr std::size_t perRow = 5;

}  // namespace

HeadChoices::HeadChoices(std::vector<std::int64_t> ids, std::int64_t current,
                         std::function<void(Node*, std::int64_t)> draw,
                         std::function<void(std::int64_t)> choose)
    : ScrollCellTable(place, rowHeight, inRows(ids, perRow),
                      [=](Node* cell, const std::vector<std::int64_t>& row) {
                          // The choices of a row stand at x 75, 180, 285, 390 and 495, within the
                          // table's width of 570.
                          float x = 75;
                          for (std::int64_t id : row) {
                              auto* choice = cell->add<Node>();
                              choice->setPosition(x, 12);
                              x += columnWidth;
                              draw(choice, id);
                              if (id == current)
                                  addText(choice, text(Text::inUse), 18, {0, -58}, 0.5f, COLOR_GREEN);
                              addTapArea(choice, {90, 90}, {}, [choose, id] { choose(id); });
                          }
                      }) {
    scrollView()->setInertia(true);
}
