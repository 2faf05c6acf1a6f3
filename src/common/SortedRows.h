#pragma once

#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// All rows of a table in the order of their ids, whatever the order of its file.
Array<Value> rowsById(std::string_view table);
