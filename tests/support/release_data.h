// What each release calls itself and its classes, as found in real files. Builders take it where a test says nothing.
#pragma once

#include <string>
#include <string_view>

namespace kelmug::test {

/// As in the save history: "NX 8.5.0.23".
std::string_view release_text(int version);
/// As in the part header: 2306 and 1700 for NX 2306.1700; 0 for releases that don't store them.
int release_number(int version);
int release_sub_number(int version);

/// A class as the store's table lists it.
struct stored_class {
  std::string name;
  std::string schema;  // names the record layout; several classes can share one
  int version = 1;     // of that layout
  std::string parent;  // empty for none
  int code = 0;        // of the class within its schema; the library doesn't need it
};

/// Releases before version code 25 store short names: "UGS::POINT" is "POINT" there. Others are stored as given.
std::string stored_name(std::string_view name, int version);

/// The schema whose versions count the layouts of a class, by its name since version code 25.
std::string_view schema_of(std::string_view class_name, int version);

/// The class as the release stores it. An unknown one is in version 1 of its schema.
stored_class known_class(std::string_view name, int version, std::string_view default_parent);

}  // namespace kelmug::test
