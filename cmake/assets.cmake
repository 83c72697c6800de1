# Everything the program loads, made from the sources under assets/.
set(ASSETS_DIR ${CMAKE_BINARY_DIR}/assets)

# The drawings: each becomes a tree and its painted pictures, and an index names all symbols.
file(GLOB BAKE_SOURCES CONFIGURE_DEPENDS tools/bake/*.cpp)
add_executable(bake ${BAKE_SOURCES} src/runtime/Geometry.cpp)
target_include_directories(bake PRIVATE src)
# A tool of the build: always quick.
target_compile_options(bake PRIVATE -O2 -fno-sanitize=all)
target_link_options(bake PRIVATE -fno-sanitize=all)
target_link_libraries(bake PRIVATE PkgConfig::RSVG PkgConfig::DATA)
use_prelude(bake)

set(CLIPS_DIR ${ASSETS_DIR}/clips)
file(MAKE_DIRECTORY ${CLIPS_DIR})
file(GLOB DRAWINGS CONFIGURE_DEPENDS assets/clips/*.svg)

# The effects of a fight move too much to be drawn by hand.
add_executable(effects tools/effects/main.cpp)
target_compile_options(effects PRIVATE -fno-sanitize=all)
target_link_options(effects PRIVATE -fno-sanitize=all)
use_prelude(effects)
set(EFFECTS ${CMAKE_BINARY_DIR}/generated/effects.svg)
add_custom_command(OUTPUT ${EFFECTS} COMMAND effects ${EFFECTS} DEPENDS effects VERBATIM)
list(APPEND DRAWINGS ${EFFECTS})
foreach(drawing ${DRAWINGS})
  get_filename_component(name ${drawing} NAME_WE)
  add_custom_command(
    OUTPUT ${CLIPS_DIR}/${name}.tree
    COMMAND bake ${drawing} ${CLIPS_DIR}
    DEPENDS bake ${drawing}
    COMMENT "Baking ${name}.svg"
    VERBATIM)
  list(APPEND TREES ${CLIPS_DIR}/${name}.tree)
endforeach()
add_custom_command(
  OUTPUT ${CLIPS_DIR}/index
  COMMAND bake --index ${CLIPS_DIR} ${TREES}
  DEPENDS bake ${TREES}
  COMMENT "Listing the symbols"
  VERBATIM)
add_custom_target(assets DEPENDS ${CLIPS_DIR}/index)
include(cmake/packaged.cmake)
include(cmake/data.cmake)

# Draws clips on one picture, to look at them.
add_executable(clipsheet EXCLUDE_FROM_ALL tools/clipsheet/main.cpp)
target_link_libraries(clipsheet PRIVATE runtime)
use_prelude(clipsheet)
add_dependencies(clipsheet assets)

# Names what the code asks for and no drawing has.
add_executable(clipcheck tools/clipcheck/main.cpp)
target_link_libraries(clipcheck PRIVATE runtime)
use_prelude(clipcheck)
add_dependencies(clipcheck assets)
