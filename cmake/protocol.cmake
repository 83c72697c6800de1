# The wire's messages.
add_library(protocol INTERFACE)
