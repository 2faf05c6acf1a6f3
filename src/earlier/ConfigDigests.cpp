/*
 * Fills confgMd5 with the entries of ConfigDigests.inc, in their order there.
 */
#include "src/earlier/ConfigDigests.h"

earlier::ConfigDigests earlier::confgMd5{{
#include "ConfigDigests.inc"
}};
