/*
 * Fills the shared digest list from an included table at start-up.
 */
#include "src/earlier/start/ConfigDigests.h"

earlier::ConfigDigests earlier::confgMd5{{
#include "ConfigDigests.inc"
}};
