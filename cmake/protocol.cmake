# The wire's messages: plain structs made from the schema, and the codec that reads and writes them.
# Include them as "net/core.h" and so on, one header for each .proto file.
add_executable(protogen tools/protogen/main.cpp)
target_link_libraries(protogen PRIVATE protobuf::libprotoc protobuf::libprotobuf)
if(SANITIZE)
  target_compile_options(protogen PRIVATE -fno-sanitize=all)
  target_link_options(protogen PRIVATE -fno-sanitize=all)
endif()

set(SCHEMA_DIR ${CMAKE_SOURCE_DIR}/src/net/schema)
set(MESSAGES_DIR ${CMAKE_BINARY_DIR}/generated/net)
set(NEW_MESSAGES_DIR ${CMAKE_BINARY_DIR}/generated/new)
file(MAKE_DIRECTORY ${MESSAGES_DIR} ${NEW_MESSAGES_DIR})
file(GLOB SCHEMA CONFIGURE_DEPENDS ${SCHEMA_DIR}/*.proto)
set(MESSAGE_SOURCES ${MESSAGES_DIR}/messages.cpp)
foreach(file ${SCHEMA})
  get_filename_component(name ${file} NAME_WE)
  list(APPEND MESSAGE_SOURCES ${MESSAGES_DIR}/${name}.cpp)
  list(APPEND MESSAGE_HEADERS ${MESSAGES_DIR}/${name}.h)
endforeach()
string(REPLACE ${MESSAGES_DIR} ${NEW_MESSAGES_DIR} NEW_MESSAGES "${MESSAGE_SOURCES};${MESSAGE_HEADERS}")
add_custom_command(
  OUTPUT ${MESSAGE_SOURCES} ${MESSAGE_HEADERS}
  COMMAND protobuf::protoc --plugin=protoc-gen-structs=$<TARGET_FILE:protogen> -I${SCHEMA_DIR}
    --structs_out=${SCHEMA_DIR}/packets.tsv:${NEW_MESSAGES_DIR} ${SCHEMA}
  # A file that says the same as before keeps its time, so that only what a change concerns is built again.
  COMMAND ${CMAKE_COMMAND} -E copy_if_different ${NEW_MESSAGES} ${MESSAGES_DIR}
  DEPENDS protogen ${SCHEMA} ${SCHEMA_DIR}/packets.tsv
  COMMENT "Making the messages"
  VERBATIM)

file(GLOB CODEC_SOURCES CONFIGURE_DEPENDS src/net/codec/*.cpp)
add_library(protocol STATIC ${CODEC_SOURCES} ${MESSAGE_SOURCES} ${MESSAGE_HEADERS})
target_include_directories(protocol PUBLIC src ${CMAKE_BINARY_DIR}/generated)
use_prelude(protocol)

# Every `src/manager/handlers/XHandlers.cpp` defines `void registerXHandlers(PkgMap& replies)`; this calls them all.
file(GLOB HANDLERS CONFIGURE_DEPENDS src/manager/handlers/*Handlers.cpp)
set(HANDLER_DECLARATIONS "")
set(HANDLER_CALLS "")
foreach(file ${HANDLERS})
  get_filename_component(name ${file} NAME_WE)
  string(APPEND HANDLER_DECLARATIONS "void register${name}(PkgMap& replies);\n")
  string(APPEND HANDLER_CALLS "    register${name}(replies);\n")
endforeach()
set(HANDLER_LIST ${CMAKE_BINARY_DIR}/generated/registerHandler.cpp)
file(CONFIGURE OUTPUT ${HANDLER_LIST} CONTENT "#include \"net/PkgMap.h\"

@HANDLER_DECLARATIONS@
void registerHandler(PkgMap& replies) {
@HANDLER_CALLS@}
" @ONLY)
