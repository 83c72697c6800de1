# Everything the program loads, made from the sources under assets/.
add_custom_target(assets)
include(cmake/packaged.cmake)
include(cmake/data.cmake)
