# Compiles content/ into ${CMAKE_BINARY_DIR}/content, which the game and the tests read.
add_custom_target(content)

# These are read as they are written; a link shows every change at once.
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/content)
foreach(folder pictures templates clips assets.yaml)
  if(EXISTS ${CMAKE_SOURCE_DIR}/content/${folder})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/content/${folder} ${CMAKE_BINARY_DIR}/content/${folder} SYMBOLIC)
  endif()
endforeach()

file(GLOB table_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/tables/*.yaml
  ${CMAKE_SOURCE_DIR}/content/texts/*.yaml ${CMAKE_SOURCE_DIR}/content/assets.yaml)
set(tables_made ${CMAKE_BINARY_DIR}/content/tables.made)
add_custom_command(OUTPUT ${tables_made}
  COMMAND compile_tables ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content/Configs
  COMMAND ${CMAKE_COMMAND} -E touch ${tables_made}
  DEPENDS compile_tables ${table_sources}
  COMMENT "Compiling the tables")
add_custom_target(tables DEPENDS ${tables_made})
add_dependencies(content tables)

# Making music takes seconds, so it is done without sanitizers and only when a recipe changes.
set_source_files_properties(${CMAKE_SOURCE_DIR}/tools/make_sounds.cpp PROPERTIES
  COMPILE_OPTIONS "-O2;-fno-sanitize=all")
file(GLOB sound_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/sounds/*.yaml)
set(sounds_made ${CMAKE_BINARY_DIR}/content/sounds.made)
add_custom_command(OUTPUT ${sounds_made}
  COMMAND make_sounds ${CMAKE_SOURCE_DIR}/content/sounds ${CMAKE_BINARY_DIR}/content/sounds
  COMMAND ${CMAKE_COMMAND} -E touch ${sounds_made}
  DEPENDS make_sounds ${sound_sources}
  COMMENT "Playing the sounds")
add_custom_target(sounds DEPENDS ${sounds_made})
add_dependencies(content sounds)
