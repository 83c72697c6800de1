# Files under assets/ that the program reads as they stand: all but the sources of clips and tables.
file(GLOB_RECURSE PACKAGED CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} assets/*)
list(FILTER PACKAGED EXCLUDE REGEX "^assets/(clips|tables)/")
foreach(file ${PACKAGED})
  configure_file(${CMAKE_SOURCE_DIR}/${file} ${CMAKE_BINARY_DIR}/${file} COPYONLY)
endforeach()
