# Compiles content/ into ${CMAKE_BINARY_DIR}/content, which the game and the tests read.
