#pragma once

#include <string>
#include <vector>

#include "tools/artwork/Skeleton.h"

// Moving effects, described as sprites that fly along simple tracks (res/art/moving.effects):
//
//     effect res/commonNo/effect/buff/huixue
//     image cross 40x40 motif plus a=lime
//     play 1.2                                     an animation and its length in seconds
//       cross count=6 area=160x40 y=60>-120 fade=0>1>0 wrap
//       event=vebrate1Begin at=0.4
//
// Tracks are values with ">" between them, spread evenly over the sprite's time:
//   x y      where, y downwards        size sizeX sizeY   factors        turn   degrees
//   fade     0 to 1                    from to            when, in seconds
// With count=N the sprite comes several times:
//   area=WxH   scattered in a box      ring=R   around a circle, turned outwards
//   out=R>R    moved along that circle's radius   line=W   side by side
//   begin=D    where the first one stands on it, in degrees from the top
//   flat=F     the circle's height, as a factor   upright   not turned outwards
//   late=S     each S seconds after the one before;  wrap   spread over the loop, endlessly
// "add" paints light instead of colour. slot=NAME names a single sprite, for the game to put
// another picture in its place. "setup IMAGE", before the animations, is what shows while none plays.
struct Effect {
    std::string path;                // without ending
    std::vector<std::string> lines;  // what the file says about it

    std::string text() const;
    void build(Skeleton& skeleton) const;
};

std::vector<Effect> readEffects(const std::string& file);
