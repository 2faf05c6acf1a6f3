# cmake -DUSES=FILE -DSTAMP=FILE -P cmake/CheckIncludes.cmake, in the root of the checkout
#
# The compiler finds every header by its path from the root. A folder may include its own, those of the
# folders that its CMakeLists.txt names as USES, and what these use in turn. The file USES repeats them all.
cmake_minimum_required(VERSION 3.25)
include(${USES})

# What a folder sees, as a regular expression for the start of a path.
function(find_visible folder)
  set(next ${folder})
  while(next)
    list(POP_FRONT next used)
    if(NOT used IN_LIST visible)
      list(APPEND visible ${used})
      list(APPEND next ${usedBy_${used}})
    endif()
  endwhile()
  list(JOIN visible "|" visible)
  set(visibleFrom_${folder} "${visible}" PARENT_SCOPE)
endfunction()

list(TRANSFORM folders REPLACE "/.*" "" OUTPUT_VARIABLE roots)
list(REMOVE_DUPLICATES roots)
foreach(root ${roots})
  file(GLOB_RECURSE found RELATIVE ${CMAKE_SOURCE_DIR} ${root}/*.cpp ${root}/*.h)
  list(APPEND sources ${found})
endforeach()
list(JOIN roots "|" roots)

foreach(source ${sources})
  set(folder ${source})
  while(folder AND NOT DEFINED usedBy_${folder})
    cmake_path(GET folder PARENT_PATH folder)
  endwhile()
  if(NOT folder)
    message(FATAL_ERROR "${source}: error: no folder above it is a target of ours")
  endif()
  if(NOT DEFINED visibleFrom_${folder})
    find_visible(${folder})
  endif()
  # A path with ".." would lead past the rules.
  file(STRINGS ${source} wrong ENCODING UTF-8 REGEX "^ *# *include *[\"<](${roots}|\\.\\.)/")
  list(FILTER wrong EXCLUDE REGEX "[\"<](${visibleFrom_${folder}})/")
  foreach(line ${wrong})
    execute_process(COMMAND grep -nFm1 "${line}" ${source} OUTPUT_VARIABLE place)
    string(REGEX REPLACE "^([0-9]+):[^\"<]*([\"<][^\">]*[\">]).*" "\\1: error: \\2" place "${place}")
    message("${CMAKE_SOURCE_DIR}/${source}:${place} is in no folder that ${folder} uses")
    set(failed TRUE)
  endforeach()
endforeach()
if(failed)
  message(FATAL_ERROR "What a folder uses stands in its CMakeLists.txt or the next one above.")
endif()

# The next check is due when a source has changed.
list(TRANSFORM sources PREPEND "${CMAKE_SOURCE_DIR}/")
list(JOIN sources " " sources)
file(WRITE ${STAMP}.d "${STAMP}: ${sources}\n")
file(TOUCH ${STAMP})
