# Paths in flags are relative to the build folder, so that all checkouts share the compiler cache.
file(RELATIVE_PATH ROOT ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
string(REGEX REPLACE "/$" "" ROOT ${ROOT})

# What it takes to read our code. __cpp_impl_coroutine: clang 14 has coroutines, but the standard library asks for
# the macro. -fwrapv: peers and stored files rely on integer arithmetic that wraps.
set(LANGUAGE_FLAGS -std=c++20 -fwrapv -I${ROOT}/src -I${ROOT}/tests -iquote${ROOT}
    -D__cpp_impl_coroutine=201902L -DGLM_FORCE_CTOR_INIT -DASIO_STANDALONE -DASIO_NO_DEPRECATED -DFMT_SHARED
    -DGTEST_HAS_PTHREAD=1 -DAPP_VERSION="${PROJECT_VERSION}")
foreach(library lua5.3 recastnavigation bullet freetype2)
  list(APPEND LANGUAGE_FLAGS -isystem/usr/include/${library})
endforeach()

# -fno-strict-float-cast-overflow: scripts and peers hand over any number. One that is too large for an integer becomes
# the nearest that there is, and NaN becomes 0, so there is nothing left in such a cast for a sanitizer to find.
set(COMPILE_FLAGS ${LANGUAGE_FLAGS} -fno-strict-float-cast-overflow -fPIE -Wall -Wextra -Werror -Wno-missing-field-initializers
    -Wno-potentially-evaluated-expression -gline-tables-only -fdebug-compilation-dir=. -fno-omit-frame-pointer
    -ferror-limit=10 -fshow-overloads=best)
if(VARIANT STREQUAL fast)
  list(APPEND COMPILE_FLAGS -O2)
elseif(NOT VARIANT STREQUAL plain)
  # clang 14 can't check the types of called functions where they are coroutines.
  list(APPEND COMPILE_FLAGS -fsanitize=${VARIANT} -fno-sanitize-recover=all
      -fno-sanitize=function,float-cast-overflow)
  add_link_options(-fsanitize=${VARIANT})
  if(VARIANT MATCHES address)
    list(APPEND COMPILE_FLAGS -O1 -fsanitize=fuzzer-no-link)
  endif()
endif()
add_compile_options(${COMPILE_FLAGS})
add_link_options(-fuse-ld=mold)

# Runs a command once one of the machine's cores is free.
set(IN_TURN ${CMAKE_SOURCE_DIR}/tools/build/in_turn)

string(JOIN "\n" flags ${COMPILE_FLAGS})
file(CONFIGURE OUTPUT flags.txt CONTENT "@flags@\n" ESCAPE_QUOTES)  # for tools/syntax
