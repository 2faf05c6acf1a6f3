# cmake -DFOLDER=src/app/views -P CheckScreens.cmake
#
# The long forms of requests, questions, timers and listeners take a bare [this] and would run it
# on a freed view. The compiler cannot tell, so the build refuses them in screens.
file(GLOB_RECURSE sources ${FOLDER}/*.cpp ${FOLDER}/*.h)
foreach(source ${sources})
  file(STRINGS ${source} lines ENCODING UTF-8
    REGEX "^([^/]|/[^/])*(s_httpRequest|confirmView|delayCall|loopCall|addEventListener)\\(")
  if(lines)
    message(SEND_ERROR "${source}: error: a screen uses request, ask, after, every or listen "
      "(src/display/NodeCalls.h) in place of\n${lines}")
  endif()
endforeach()
