/*
 * Reads a planet's holder and the hold itself from the same server row, the holder through the
 * base class.
 */
#include "src/data/modes/PlanetOccupation.h"

PlanetOccupation::PlanetOccupation(const Value& row)
    : ListedPlayer(row),
      star_id(row["star_id"].integer()),
      universe(toInt(row["universe"])),
      color(row["color"].text()),
      start_time(row["start_time"].integer()),
      end_time(row["end_time"].integer()),
      safe_time(row["safe_time"].integer()) {}
