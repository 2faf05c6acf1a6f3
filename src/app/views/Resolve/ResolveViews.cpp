/*
 * Registers the decomposition window and its chooser as views.
 */
#include "src/app/views/Resolve/ResolveChooseNode.h"
#include "src/app/views/Resolve/ResolveView.h"

void registerResolveViews() {
    registerViews<ResolveView, ResolveChooseNode>();
}
