# cmake -DFOLDER=src/app/views -P cmake/CheckScreens.cmake, in the root of the checkout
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

# No feature includes another, so the compiler does not see two classes of one name either. The linker
# would give both the destructor and the virtual functions of one of them, without a word.
foreach(source ${sources})
  file(STRINGS ${source} lines ENCODING UTF-8 REGEX "^(namespace |}  // namespace|class |struct )")
  set(inNamespace FALSE)
  foreach(line ${lines})
    if(line MATCHES "^namespace ")
      set(inNamespace TRUE)
    elseif(line MATCHES "^}  // namespace")
      set(inNamespace FALSE)
    elseif(NOT inNamespace AND line MATCHES "^(class|struct) ([A-Za-z0-9]+)( final)? [:{]")
      set(name ${CMAKE_MATCH_2})
      if(DEFINED homeOf${name})
        message(SEND_ERROR "${source}: error: ${name} is a class of ${homeOf${name}} already")
      endif()
      set(homeOf${name} ${source})
    endif()
  endforeach()
endforeach()
