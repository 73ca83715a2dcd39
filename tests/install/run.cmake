# Installs the library into an empty folder, then builds and runs the project beside this file against it.
file(REMOVE_RECURSE ${folder})
execute_process(COMMAND ${CMAKE_COMMAND} --install ${build} --prefix ${folder}/prefix COMMAND_ERROR_IS_FATAL ANY)
execute_process(
  COMMAND ${CMAKE_CTEST_COMMAND} --build-and-test ${CMAKE_CURRENT_LIST_DIR} ${folder}/build
    --build-generator ${generator} --build-run-dir ${CMAKE_CURRENT_LIST_DIR}/../../examples
    --build-options -DCMAKE_PREFIX_PATH=${folder}/prefix -DCMAKE_CXX_COMPILER=${compiler} -DCMAKE_CXX_FLAGS=${flags}
      -DCMAKE_COMPILE_WARNING_AS_ERROR=${warnings_are_errors} -DCMAKE_TOOLCHAIN_FILE=${toolchain}
      -DCMAKE_RUNTIME_OUTPUT_DIRECTORY=${folder}/prefix/bin  # beside the DLL
    --test-command ${emulator} ${folder}/prefix/bin/host${suffix}
  COMMAND_ERROR_IS_FATAL ANY)

if(suffix STREQUAL .exe)
  # Now as Microsoft's compilers would build hosts: clang can do that. Of their library it takes only what Windows has.
  set(here ${CMAKE_CURRENT_LIST_DIR})
  if(warnings_are_errors)
    set(errors -Werror)
  endif()
  execute_process(COMMAND ${compiler} -print-file-name=libmsvcrt.a
    OUTPUT_VARIABLE runtime OUTPUT_STRIP_TRAILING_WHITESPACE COMMAND_ERROR_IS_FATAL ANY)
  execute_process(
    COMMAND clang --target=x86_64-pc-windows-msvc -ffreestanding -Wall -Wextra ${errors}
      -I${here}/microsoft -I${folder}/prefix/include ${here}/microsoft/host.cpp ${here}/host.c
      ${folder}/prefix/lib/kelmug.lib ${runtime} -nostdlib -fuse-ld=lld -Wl,-entry:main,-subsystem:console
      -o ${folder}/prefix/bin/microsoft-host.exe
    COMMAND_ERROR_IS_FATAL ANY)
  execute_process(COMMAND ${emulator} ${folder}/prefix/bin/microsoft-host.exe
    WORKING_DIRECTORY ${here}/../.. OUTPUT_VARIABLE answer)
  if(NOT answer MATCHES "all is true")  # now and then Wine gives 0 for a program that crashed
    message(FATAL_ERROR "${answer}")
  endif()
endif()
