# Refuses what the rasteriser draws differently at each load or not at all: cmake -DPICTURES=DIR -P check_pictures.cmake
file(GLOB_RECURSE pictures ${PICTURES}/*.svg)
foreach(picture ${pictures})
  file(READ ${picture} text)
  if(text MATCHES "stroke-dasharray|<(text|use|image|filter|mask|clipPath|style|pattern)[ >]")
    message(SEND_ERROR "${picture} has ${CMAKE_MATCH_0}: draw it as paths (content/README.md)")
  endif()
endforeach()
