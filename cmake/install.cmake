# What `cmake --install` puts in place, so that others write find_package(kelmug) and link kelmug::kelmug.
include(GNUInstallDirs)
include(CMakePackageConfigHelpers)

set(package_dir ${CMAKE_INSTALL_LIBDIR}/cmake/kelmug)
install(TARGETS kelmug EXPORT kelmug INCLUDES DESTINATION ${CMAKE_INSTALL_INCLUDEDIR})
install(DIRECTORY include/kelmug TYPE INCLUDE)
install(EXPORT kelmug NAMESPACE kelmug:: FILE kelmug-targets.cmake DESTINATION ${package_dir})

configure_file(cmake/kelmug-config.cmake.in kelmug-config.cmake @ONLY)
write_basic_package_version_file(kelmug-config-version.cmake COMPATIBILITY SameMajorVersion)
install(FILES ${PROJECT_BINARY_DIR}/kelmug-config.cmake ${PROJECT_BINARY_DIR}/kelmug-config-version.cmake
        DESTINATION ${package_dir})
