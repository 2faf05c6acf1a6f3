#pragma once

#include <string>

// Copies one face out of a font collection (.ttc) into a font file of its own, which
// every reader opens without being told a face number.
void extractFace(const std::string& collection, unsigned face, const std::string& file);
