# Installs the library into an empty folder, then builds and runs the project beside this file against it.
file(REMOVE_RECURSE ${folder})
execute_process(COMMAND ${CMAKE_COMMAND} --install ${build} --prefix ${folder}/prefix COMMAND_ERROR_IS_FATAL ANY)
execute_process(
  COMMAND ${CMAKE_CTEST_COMMAND} --build-and-test ${CMAKE_CURRENT_LIST_DIR} ${folder}/build
    --build-generator ${generator} --build-run-dir ${CMAKE_CURRENT_LIST_DIR}/../../examples
    --build-options -DCMAKE_PREFIX_PATH=${folder}/prefix -DCMAKE_CXX_COMPILER=${compiler} -DCMAKE_CXX_FLAGS=${flags}
      -DCMAKE_TOOLCHAIN_FILE=${toolchain} -DCMAKE_RUNTIME_OUTPUT_DIRECTORY=${folder}/prefix/bin  # beside the DLL
    --test-command ${emulator} ${folder}/prefix/bin/host${suffix}
  COMMAND_ERROR_IS_FATAL ANY)

if(suffix STREQUAL .exe)
  # Now as Microsoft's compilers would build a host: clang can do that.
  list(TRANSFORM headers PREPEND -isystem)
  execute_process(
    COMMAND clang++ --target=x86_64-pc-windows-msvc -fmsc-version=0 -fno-ms-compatibility -std=c++11
      ${headers} -I${folder}/prefix/include ${CMAKE_CURRENT_LIST_DIR}/microsoft_host.cpp ${folder}/prefix/lib/kelmug.lib
      -nostdlib -fuse-ld=lld -Wl,-entry:main,-subsystem:console -o ${folder}/prefix/bin/microsoft-host.exe
    COMMAND_ERROR_IS_FATAL ANY)
  execute_process(COMMAND ${emulator} ${folder}/prefix/bin/microsoft-host.exe
    WORKING_DIRECTORY ${CMAKE_CURRENT_LIST_DIR}/../../examples COMMAND_ERROR_IS_FATAL ANY)
endif()
