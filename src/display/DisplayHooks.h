#pragma once

// Lets the data models and the gateway reach the screen: tips, overlays, pop-ups, features,
// music. Once, at the start of the program.
void connectDisplay();
