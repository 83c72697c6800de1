# The tables, the language file and the lists of words, packed as the program reads them.
set(DATA_VERSION 1)  # raise it when a table changes in a release

# What the tools need to read tables as the game does.
set(TABLE_READER src/util/ConfigData.cpp src/util/TXT.cpp src/util/TableFile.cpp
  src/runtime/Files.cpp src/runtime/Clock.cpp src/runtime/Report.cpp src/runtime/SafetyNet.cpp)

add_executable(pack tools/pack/main.cpp ${TABLE_READER})
target_include_directories(pack PRIVATE src)
target_link_libraries(pack PRIVATE PkgConfig::DATA)
use_prelude(pack)

file(GLOB DATA_SOURCES CONFIGURE_DEPENDS assets/tables/*.tsv assets/texts/*)
add_custom_command(
  OUTPUT ${CMAKE_BINARY_DIR}/assets/data.stamp
  COMMAND pack ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR}/assets ${DATA_VERSION}
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/assets/data.stamp
  DEPENDS pack ${DATA_SOURCES} ${PACKAGED_LIST}  # a real file that has gone may have lain over a packed one
  COMMENT "Packing the tables")
add_custom_target(data DEPENDS ${CMAKE_BINARY_DIR}/assets/data.stamp)
add_dependencies(assets data)

# Pictures that the game asks for by path, painted from the tables. They are many, so the painter is always built
# for speed; it paints only what is missing or older than itself and the tables.
file(GLOB PAINTER_SOURCES CONFIGURE_DEPENDS tools/pictures/*.cpp)
add_executable(pictures ${PAINTER_SOURCES} ${TABLE_READER} src/util/Locales.cpp src/util/Json.cpp)
target_include_directories(pictures PRIVATE src)
target_link_libraries(pictures PRIVATE PkgConfig::SDL_IMAGE PkgConfig::PANGO PkgConfig::RSVG PkgConfig::DATA Threads::Threads)
target_compile_options(pictures PRIVATE -O2 -fno-sanitize=all)
target_link_options(pictures PRIVATE -fno-sanitize=all)
use_prelude(pictures)

file(GLOB FIGURES CONFIGURE_DEPENDS assets/figures/*.svg assets/figures/*.tsv)
add_custom_command(
  OUTPUT ${CMAKE_BINARY_DIR}/assets/pictures.stamp
  COMMAND pictures ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR}/assets
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/assets/pictures.stamp
  DEPENDS pictures ${FIGURES} ${CMAKE_SOURCE_DIR}/assets/clips/bosses.svg ${CMAKE_BINARY_DIR}/assets/data.stamp
    ${PACKAGED_LIST}  # a real picture comes in a painted one's place, or gives it back
  COMMENT "Painting the pictures")
add_custom_target(paint DEPENDS ${CMAKE_BINARY_DIR}/assets/pictures.stamp)
add_dependencies(assets paint)
