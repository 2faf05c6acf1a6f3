/*
 * Defines the one launcher record that the program's code shares.
 */
#include "src/common/Launcher.h"

Launcher launcher;
