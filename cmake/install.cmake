# The programs find their assets beside themselves, so all of it lies in one folder, with links in bin/.
set(GAME_HOME lib/brimvale)
install(TARGETS brimvale practice-server RUNTIME DESTINATION ${GAME_HOME})
install(DIRECTORY ${ASSETS_DIR} DESTINATION ${GAME_HOME} PATTERN "*.stamp" EXCLUDE)

file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/links)
foreach(program brimvale practice-server)
  file(CREATE_LINK ../${GAME_HOME}/${program} ${CMAKE_BINARY_DIR}/links/${program} SYMBOLIC)
endforeach()
install(DIRECTORY ${CMAKE_BINARY_DIR}/links/ DESTINATION bin)
