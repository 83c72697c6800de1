# Files under assets/ that the program reads as they stand: all but the sources of clips, tables and texts.
file(GLOB_RECURSE PACKAGED CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} assets/*)
list(FILTER PACKAGED EXCLUDE REGEX "^assets/(clips|tables|texts)/")
foreach(file ${PACKAGED})
  configure_file(${CMAKE_SOURCE_DIR}/${file} ${CMAKE_BINARY_DIR}/${file} COPYONLY)
endforeach()
