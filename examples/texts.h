// What things look like on the screen. Nothing here is needed to use kelmug: that is in show.cpp.
#pragma once

#include <kelmug/kelmug.h>

#include <cstdint>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

/// What a part lists. Faces and edges aren't here: they are reached through their bodies.
extern const std::vector<std::pair<UG_TYPE, const char*>> kinds;

void show_swatches();  ///< from now on, for somebody who looks at a terminal with colours

// Texts of files come from anybody, so nothing in them reaches the terminal that could steer it.
std::string text(const char* stored);
std::string text(const std::filesystem::path& path);
std::string text(double number, int places = 3);
std::string text(const double* point);
std::string text(const UG_DATE& date);
std::string text(UG_COLOR* color);
std::string text(const UG_OBJECT_ATTRIBUTE& attribute);  ///< its value with the unit; empty when it has none

std::string title(const char* stored);                              ///< "CBORE_HOLE" as "Cbore Hole"
std::string file_name(const char* stored);                          ///< without the folder, whatever system wrote it
std::string ranges(std::vector<std::uint32_t> numbers);             ///< as in "1-10, 61"
std::string counted(int count, const char* one, const char* many);  ///< as in "1 body" and "2 bodies"
std::string release_series(int file_version);  ///< what `KELMUG::GetFileVersion` gives, as in "NX 12"
