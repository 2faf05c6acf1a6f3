#pragma once

// What nearly every screen is written with. A screen's .cpp includes this, the models that it
// shows and the widgets that it uses; its header needs only View.h. Each edit of a header named
// here rebuilds all screens, so what only some of them use stays out.

#include "engine/scene/Action.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "src/common/Formats.h"
#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/display/BoxLabel.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/PopUpParts.h"
#include "src/display/ScreenParts.h"
#include "src/display/ScrollCellTable.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/HelpRow.h"
#include "src/enum/ItemId.h"
