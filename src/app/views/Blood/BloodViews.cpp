/*
 * Hands the seal screens to registerViews in one call, and includes their headers so that the
 * types are complete here.
 */
#include "src/app/views/Blood/BloodChooseView.h"
#include "src/app/views/Blood/BloodDrawSummonView.h"
#include "src/app/views/Blood/BloodInfoView.h"
#include "src/app/views/Blood/BloodPkgView.h"
#include "src/app/views/Blood/BloodSummonView.h"
#include "src/app/views/Blood/BloodUpView.h"
#include "src/app/views/Blood/BloodView.h"

void registerBloodViews() {
    registerViews<BloodView, BloodChooseView, BloodInfoView, BloodUpView, BloodSummonView,
                  BloodDrawSummonView, BloodPkgView>();
}
