# Files under assets/ that the program reads as they stand: all but the sources of clips, pictures, tables and texts.
file(GLOB_RECURSE PACKAGED CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} assets/*)
list(FILTER PACKAGED EXCLUDE REGEX "^assets/(clips|figures|tables|texts)/")
list(REMOVE_ITEM PACKAGED assets/sound/skills.tsv)
foreach(file ${PACKAGED})
  configure_file(${CMAKE_SOURCE_DIR}/${file} ${CMAKE_BINARY_DIR}/${file} COPYONLY)
endforeach()

# A skill without a recording of its own has one of the usual sounds.
set(SOUNDS ${CMAKE_SOURCE_DIR}/assets/sound)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${SOUNDS}/skills.tsv)
file(STRINGS ${SOUNDS}/skills.tsv SKILLS REGEX "^[0-9]+\t")
foreach(skill ${SKILLS})
  string(REGEX MATCH "^([0-9]+)\t([a-z]+)" skill "${skill}")
  if(NOT EXISTS ${SOUNDS}/sfx/${CMAKE_MATCH_1}.mp3)
    configure_file(${SOUNDS}/sfx/skill_${CMAKE_MATCH_2}.mp3
                   ${CMAKE_BINARY_DIR}/assets/sound/sfx/${CMAKE_MATCH_1}.mp3 COPYONLY)
    list(APPEND PACKAGED assets/sound/sfx/${CMAKE_MATCH_1}.mp3)
  endif()
endforeach()

# One edition looks for its videos elsewhere.
file(GLOB VIDEOS CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/assets/video assets/video/*)
foreach(file ${VIDEOS})
  configure_file(${CMAKE_SOURCE_DIR}/assets/video/${file} ${CMAKE_BINARY_DIR}/assets/twVideo/${file} COPYONLY)
  list(APPEND PACKAGED assets/twVideo/${file})
endforeach()

# What the last build had and this one hasn't is taken out.
set(PACKAGED_LIST ${CMAKE_BINARY_DIR}/generated/packaged)
set(BEFORE "")
if(EXISTS ${PACKAGED_LIST})
  file(READ ${PACKAGED_LIST} BEFORE)
endif()
if(NOT BEFORE STREQUAL PACKAGED)
  list(REMOVE_ITEM BEFORE ${PACKAGED})
  foreach(file ${BEFORE})
    file(REMOVE ${CMAKE_BINARY_DIR}/${file})
  endforeach()
  file(WRITE ${PACKAGED_LIST} "${PACKAGED}")
endif()
