#pragma once

namespace Text {

constexpr int dailyTasks = 40203;
constexpr int mainTasks = 40204;
constexpr int tasks = 40206;
constexpr int daysLeft = 40445;  // Days left: %d

}  // namespace Text
