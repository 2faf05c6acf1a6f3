/*
 * Registers the boss screen and its helper chooser in one call.
 */
#include "src/app/views/StrongestKorvan/StrongestKorvanChooseHelperNode.h"
#include "src/app/views/StrongestKorvan/StrongestKorvanView.h"

void registerStrongestKorvanViews() {
    registerViews<StrongestKorvanView, StrongestKorvanChooseHelperNode>();
}
