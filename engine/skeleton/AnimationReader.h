#pragma once

struct FigureReading;

// Reads the animations of a figure, once everything that they may move is known.
void readAnimations(FigureReading& reading);
