#pragma once

// Makes every screen known to `display` by its class, so that all of them can open each
// other. Once, at the start of the program.
void initViews();
