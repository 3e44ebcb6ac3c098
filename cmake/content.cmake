# Compiles content/ into ${CMAKE_BINARY_DIR}/content, which the game and the tests read.
add_custom_target(content)

file(GLOB_RECURSE picture_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/pictures/*.svg)
set(pictures_checked ${CMAKE_BINARY_DIR}/content/pictures.checked)
add_custom_command(OUTPUT ${pictures_checked}
  COMMAND ${CMAKE_COMMAND} -DPICTURES=${CMAKE_SOURCE_DIR}/content/pictures -P ${CMAKE_SOURCE_DIR}/cmake/check_pictures.cmake
  COMMAND ${CMAKE_COMMAND} -E touch ${pictures_checked}
  DEPENDS ${CMAKE_SOURCE_DIR}/cmake/check_pictures.cmake ${picture_sources}
  COMMENT "Checking the pictures")
add_custom_target(pictures DEPENDS ${pictures_checked})
add_dependencies(content pictures)

# These are read as they are written; a link shows every change at once. The folders `made` beside them are written by
# the build.
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/content)
foreach(folder pictures templates)
  set(linked ${CMAKE_BINARY_DIR}/content/${folder})
  if(IS_SYMLINK ${linked})
    file(REMOVE ${linked})
  endif()
  file(MAKE_DIRECTORY ${linked})
  file(GLOB entries LIST_DIRECTORIES true CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/${folder}/*)
  foreach(entry ${entries})
    get_filename_component(name ${entry} NAME)
    file(CREATE_LINK ${entry} ${linked}/${name} SYMBOLIC)
  endforeach()
endforeach()
foreach(entry SDKBundle clips assets.yaml styles.yaml)
  file(CREATE_LINK ${CMAKE_SOURCE_DIR}/content/${entry} ${CMAKE_BINARY_DIR}/content/${entry} SYMBOLIC)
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

file(GLOB world_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/worlds/*.yaml
  ${CMAKE_SOURCE_DIR}/content/pictures/world_*/*.svg ${CMAKE_SOURCE_DIR}/content/pictures/producers/*.svg
  ${CMAKE_SOURCE_DIR}/content/pictures/goods/*.svg ${CMAKE_SOURCE_DIR}/content/pictures/collection/*.svg)
set(worlds_made ${CMAKE_BINARY_DIR}/content/worlds.made)
add_custom_command(OUTPUT ${worlds_made}
  COMMAND make_worlds ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
  COMMAND ${CMAKE_COMMAND} -E touch ${worlds_made}
  DEPENDS make_worlds ${world_sources} ${table_sources}
  COMMENT "Building the worlds")
add_custom_target(worlds DEPENDS ${worlds_made})
add_dependencies(content worlds)
