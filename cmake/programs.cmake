# Every tools/<name>.cpp is a program of its own, with the files in tools/<name>/ if it has more; main/corvane.cpp holds the game's entry point.
file(GLOB tool_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/*.cpp)
foreach(source ${tool_sources})
  get_filename_component(name ${source} NAME_WE)
  file(GLOB more CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/${name}/*.cpp)
  add_executable(${name} ${source} ${more})
  set_target_properties(${name} PROPERTIES UNITY_BUILD OFF)  # the content waits for them, and they are small
  target_include_directories(${name} PRIVATE ${CMAKE_SOURCE_DIR}/tools)
  target_link_libraries(${name} PRIVATE host)
  if(TARGET config AND NOT name STREQUAL make_sounds)  # a row of a table is no reason to play all sounds again
    target_link_libraries(${name} PRIVATE config)
  endif()
endforeach()
# They play the game itself.
if(TARGET port_game AND TARGET features)
  target_link_libraries(port_game PRIVATE features)
endif()
if(TARGET economy AND TARGET start)
  target_link_libraries(economy PRIVATE start)
endif()

# It makes vehicles drive through the worlds.
if(TARGET view_template AND TARGET ui)
  target_link_libraries(view_template PRIVATE ui)
endif()

if(EXISTS ${CMAKE_SOURCE_DIR}/main/corvane.cpp)
  add_executable(corvane ${CMAKE_SOURCE_DIR}/main/corvane.cpp)
  if(TARGET start)
    target_link_libraries(corvane PRIVATE start)
  else()
    target_link_libraries(corvane PRIVATE host)
  endif()
endif()
