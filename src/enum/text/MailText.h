/*
 * Ids of the mail list's texts, with its read and unread marks.
 */
#pragma once

namespace Text {

constexpr int mail = 40056;
constexpr int date = 40058;
constexpr int mailRead = 40059;
constexpr int mailUnread = 40060;

}  // namespace Text
