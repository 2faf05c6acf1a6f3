#pragma once

// To be included in place of <boost/json.hpp>. JsonLibrary.cpp builds the library with a hash of our own,
// for by its own anybody can choose names that all fall into one slot: a reply of 1.8 MB with 131,072 of
// them in one map stopped the client for 22 seconds.

#include <boost/json/detail/config.hpp>
#include <boost/json/detail/digest.hpp>

template <>
std::size_t boost::json::detail::digest(const char* name, const char* end, std::size_t) noexcept;

#include <boost/json.hpp>
