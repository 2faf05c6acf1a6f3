#pragma once

struct GuideStep;

// Tells the publisher's analytics how far a newcomer has followed the tutorial. Only the builds
// that RoleReport tracks for send anything.
namespace GuideTracking {

void stepStarted(const GuideStep& step);
void stepTapped(const GuideStep& step);

}  // namespace GuideTracking
