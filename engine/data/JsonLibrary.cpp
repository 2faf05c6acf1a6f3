/*
 * Compiles Boost.JSON's sources here, with object keys hashed by secretHash.
 */
#include "engine/data/Json.h"
#include "engine/data/SecretHash.h"

template <>
std::size_t boost::json::detail::digest(const char* name, const char* end, std::size_t) noexcept {
    return secretHash({name, end});
}

#include <boost/json/src.hpp>
