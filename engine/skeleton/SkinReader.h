#pragma once

struct FigureReading;

// Reads the skins of a figure with their pictures and meshes, once its bones and slots are known.
void readSkins(FigureReading& reading);
