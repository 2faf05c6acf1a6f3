/*
 * Holds the shared hooks, each empty until a function is assigned.
 */
#include "src/common/ClientHooks.h"

ClientHooks hooks;
