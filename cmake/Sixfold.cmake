# How a folder becomes a target.
#
# Headers are included by their path from the root ("engine/data/Value.h"), yet a folder may include
# only its own and those of the folders that it names as USES, with what these use in turn. The
# compiler cannot tell, so each build begins with CheckIncludes.cmake.

set(SIXFOLD_WARNINGS -Wall -Wextra -Wpedantic -Wshadow -Wno-missing-field-initializers)

# "SourceRoot.h" tells tests and tools where the checkout lies. As a header it leaves the files
# that do not ask the same in every checkout, for the compiler's cache.
set(SIXFOLD_GENERATED ${CMAKE_BINARY_DIR}/generated)
file(CONFIGURE OUTPUT ${SIXFOLD_GENERATED}/SourceRoot.h
  CONTENT "#pragma once\n\n#define SIXFOLD_ROOT \"${CMAKE_SOURCE_DIR}\"\n" @ONLY)
include_directories(${CMAKE_SOURCE_DIR} ${SIXFOLD_GENERATED})

# Debuggers and failed tests name files from the root, too. The compiler's cache would else name those of
# the checkout that compiled them first.
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/=)

set(SIXFOLD_USES ${CMAKE_BINARY_DIR}/uses.cmake)
file(WRITE ${SIXFOLD_USES} "")
set(checked ${CMAKE_BINARY_DIR}/includes.checked)
add_custom_command(OUTPUT ${checked} DEPFILE ${checked}.d DEPENDS ${SIXFOLD_USES} cmake/CheckIncludes.cmake
  COMMAND ${CMAKE_COMMAND} -DUSES=${SIXFOLD_USES} -DSTAMP=${checked} -P cmake/CheckIncludes.cmake
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Checking the includes" VERBATIM)
add_custom_target(check_includes ALL DEPENDS ${checked})

# sixfold_check_includes(TARGET FOLDER other/folder ...) notes which other folders a folder uses. The
# target waits for the check.
function(sixfold_check_includes name folder)
  file(APPEND ${SIXFOLD_USES} "list(APPEND folders ${folder})\nlist(APPEND usedBy_${folder} ${folder} ${ARGN})\n")
  add_dependencies(${name} check_includes)
endfunction()

# The name of a folder's target: engine/data -> engine_data.
function(sixfold_target_name folder result)
  string(REPLACE "/" "_" name ${folder})
  set(${result} ${name} PARENT_SCOPE)
endfunction()

# Reading the standard headers is a third of the time that a small file takes to compile, so
# the game's folders share one precompiled copy, and the tests another with GoogleTest in it.
function(sixfold_precompiled name)
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_BINARY_DIR}/${name}.cpp)
  target_compile_options(${name} PRIVATE ${SIXFOLD_WARNINGS})
  target_precompile_headers(${name} PRIVATE <algorithm> <any> <array> <cmath> <cstdint> <deque> <functional>
    <map> <memory> <optional> <set> <span> <string> <string_view> <unordered_map> <utility> <vector> ${ARGN})
  # No two such copies are alike byte for byte. The compiler's cache tells them by this file
  # instead, so that checkouts beside each other still share their objects.
  get_target_property(headers ${name} PRECOMPILE_HEADERS)
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.gch.sum
    CONTENT "${headers} ${GTest_VERSION}" @ONLY)
endfunction()
sixfold_precompiled(standard_headers)
sixfold_precompiled(test_headers <filesystem> <gmock/gmock.h> <gtest/gtest.h>)
target_link_libraries(test_headers PRIVATE GTest::gmock)

# sixfold_library(engine/data USES other/folder ... LINK Boost::json ... EXCEPT sub ...)
# makes a static library of all sources in the folder and the folders below it.
# USES names folders of ours, visible to everybody who uses this one; LINK names
# outside libraries, visible to this folder's own sources only; EXCEPT names
# sub-folders that are targets of their own.
function(sixfold_library folder)
  cmake_parse_arguments(ARG "" "" "USES;LINK;EXCEPT" ${ARGN})
  sixfold_target_name(${folder} name)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}
    ${CMAKE_SOURCE_DIR}/${folder}/*.cpp ${CMAKE_SOURCE_DIR}/${folder}/*.h)
  foreach(sub ${ARG_EXCEPT})
    list(FILTER sources EXCLUDE REGEX "^${folder}/${sub}/")
  endforeach()
  list(TRANSFORM sources PREPEND ${CMAKE_SOURCE_DIR}/)

  if(NOT sources MATCHES "\\.cpp")
    add_library(${name} INTERFACE)
    set(kind INTERFACE)
  else()
    add_library(${name} STATIC ${sources})
    target_compile_options(${name} PRIVATE ${SIXFOLD_WARNINGS})
    target_link_libraries(${name} PRIVATE ${ARG_LINK})
    if(folder MATCHES "^(src|server|tests)")
      target_precompile_headers(${name} REUSE_FROM standard_headers)
    endif()
    set(kind PUBLIC)
  endif()
  sixfold_check_includes(${name} ${folder} ${ARG_USES})
  foreach(used ${ARG_USES})
    sixfold_target_name(${used} usedName)
    target_link_libraries(${name} ${kind} ${usedName})
  endforeach()
endfunction()

# sixfold_program(name SOURCES a.cpp ... USES folder ... LINK lib ...). It sees the folders of its
# sources, too.
function(sixfold_program name)
  cmake_parse_arguments(ARG "" "" "SOURCES;USES;LINK" ${ARGN})
  add_executable(${name} ${ARG_SOURCES})
  target_compile_options(${name} PRIVATE ${SIXFOLD_WARNINGS})
  target_link_libraries(${name} PRIVATE ${ARG_LINK})
  set(folders "")
  foreach(source ${ARG_SOURCES})
    cmake_path(ABSOLUTE_PATH source NORMALIZE)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR})
    cmake_path(GET source PARENT_PATH folder)
    list(APPEND folders ${folder})
  endforeach()
  list(REMOVE_DUPLICATES folders)
  sixfold_check_includes(${name} ${folders} ${ARG_USES})
  foreach(used ${ARG_USES})
    sixfold_target_name(${used} usedName)
    target_link_libraries(${name} PRIVATE ${usedName})
  endforeach()
endfunction()

# sixfold_tests(tests/engine/data USES engine/data ... LINK lib ...) makes one program
# of all sources in the folder and registers every case of it with CTest.
function(sixfold_tests folder)
  cmake_parse_arguments(ARG "" "TIMEOUT" "USES;LINK" ${ARGN})
  sixfold_target_name(${folder} name)
  file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.cpp ${CMAKE_SOURCE_DIR}/${folder}/*.h)
  if(NOT ARG_TIMEOUT)
    set(ARG_TIMEOUT 600)  # a test that hangs; the sanitizers make a sound one several times slower
  endif()
  sixfold_program(${name} SOURCES ${sources} USES ${ARG_USES}
    LINK ${ARG_LINK} test_surroundings GTest::gmock GTest::gtest_main)
  target_precompile_headers(${name} REUSE_FROM test_headers)
  # Parameters stay out of the names: a struct would be printed there as its bytes.
  gtest_discover_tests(${name} TEST_PREFIX ${folder}/ DISCOVERY_MODE PRE_TEST NO_PRETTY_VALUES
    DISCOVERY_TIMEOUT 60 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} PROPERTIES TIMEOUT ${ARG_TIMEOUT})
endfunction()

# Adds every folder below the current one that describes itself, however deep it lies.
function(sixfold_folders_below)
  file(GLOB_RECURSE descriptions CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} */CMakeLists.txt)
  list(SORT descriptions)
  foreach(file ${descriptions})
    get_filename_component(folder ${file} DIRECTORY)
    add_subdirectory(${folder})
  endforeach()
endfunction()

# sixfold_digests(FOLDER FILE) writes the MD5 digests of the folder's tables, a row of C++
# for each: {"config/NAME.json", "DIGEST"}. It follows every change.
function(sixfold_digests folder file)
  file(GLOB tables CONFIGURE_DEPENDS ${folder}/*.json)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${tables})
  set(rows "")
  foreach(table ${tables})
    get_filename_component(name ${table} NAME)
    file(MD5 ${table} digest)
    string(APPEND rows "{\"config/${name}\", \"${digest}\"},\n")
  endforeach()
  file(CONFIGURE OUTPUT ${file} CONTENT "${rows}" @ONLY)
endfunction()

include(GoogleTest)
