/*
 * Registers ReportView, the only view of its group.
 */
#include "src/app/views/Report/ReportView.h"

void registerReportViews() {
    registerViews<ReportView>();
}
