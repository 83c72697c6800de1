# The tables, the language file and the lists of words, packed as the program reads them.
set(DATA_VERSION 1)  # raise it when a table changes in a release

add_executable(pack tools/pack/main.cpp src/util/ConfigData.cpp src/util/TXT.cpp src/util/TableFile.cpp
  src/runtime/Files.cpp)
target_include_directories(pack PRIVATE src)
target_link_libraries(pack PRIVATE PkgConfig::DATA)
use_prelude(pack)

file(GLOB DATA_SOURCES CONFIGURE_DEPENDS assets/tables/*.tsv assets/texts/*)
add_custom_command(
  OUTPUT ${CMAKE_BINARY_DIR}/assets/data.stamp
  COMMAND pack ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR}/assets ${DATA_VERSION}
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/assets/data.stamp
  DEPENDS pack ${DATA_SOURCES}
  COMMENT "Packing the tables")
add_custom_target(data DEPENDS ${CMAKE_BINARY_DIR}/assets/data.stamp)
add_dependencies(assets data)
