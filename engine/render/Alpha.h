#pragma once

// Whether the colours in a picture file are multiplied by their alpha already. Where nobody
// says so, its pixels tell: such a picture has no colour above its alpha.
enum class Alpha { Straight, Multiplied, Unknown };
