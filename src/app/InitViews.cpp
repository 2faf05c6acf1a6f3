#include "src/app/InitViews.h"

#include "src/display/View.h"

void initViews() {
}
