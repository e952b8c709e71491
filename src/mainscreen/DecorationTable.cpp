/*
 * A fixed table of the decorations, searched by type. A type that isn't listed gets a substitute
 * row, so callers needn't check for a miss.
 */
#include "mainscreen/DecorationTable.h"

#include <algorithm>

namespace {

// clang-format off
constexpr DecorationRow rows[] = {
    {DecorationViewTypeBountyBoard, "sb_upgrade_bounty_board", "Misc/SecretBase/board_lvl_%i.png",     {10, -330}, true},
    {DecorationViewTypeWardrobe,    "sb_upgrade_wardrobe",     "Misc/SecretBase/skins_lvl_%i.png",     {-295, -33}},
    {DecorationViewTypeShop,        "sb_upgrade_shop",         "Misc/SecretBase/shop_lvl_%i.png",      {290, -132}},
    {DecorationViewTypeTable,       "sb_upgrade_table",        "Misc/SecretBase/table_lvl_%i.png",     {-160, -112}},
    {DecorationViewTypeBriefcase,   "sb_upgrade_briefcase",    "Misc/SecretBase/briefcase_lvl_%i.png", {300, -50}},
    {DecorationViewTypeLamp,        "sb_upgrade_lamp",         "Misc/SecretBase/lamp_lvl_%i.png",      {10, -180}, true},
};
// Its type is merely the zero value, so a miss can't be told by it. The picture has no %i and is
// the same at any level.
constexpr DecorationRow unknown{{}, "unknown", "Misc/bullet.png", {}};
// clang-format on

}  // namespace

// The reference stays valid for the whole run, as the rows are constants.
const DecorationRow& decorationRow(DecorationViewType type) {
    const auto* found = std::ranges::find(rows, type, &DecorationRow::type);
    return found == std::end(rows) ? unknown : *found;
}
