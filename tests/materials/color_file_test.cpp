// Base colours in XML, which anybody can have written.
#include "materials/color_file.h"

#include <gtest/gtest.h>

#include <ctime>
#include <string>
#include <vector>

namespace kelmug::test {
namespace {

// Repeats a text: 2 and "<a>" give "<a><a>", and a count of 0 gives an empty text.
std::string times(int count, const std::string& text) {
  std::string all;
  for (int i = 0; i < count; ++i) all += text;
  return all;
}

// Puts a value at the depth where the reader looks for a base colour. The element names are part
// of that path.
std::string material(const std::string& value) {
  return "<material><base><Interface><value><ColourShader><Interface>" + value +
         "</Interface></ColourShader></value></Interface></base></material>";
}

// A document and the three parts expected from it, where 9 stands for a part that was left alone.
struct color_case {
  std::string xml;
  double red, green, blue;
};

TEST(color_file, gives_the_parts_of_a_color_that_it_has) {
  // Left open here, as the case that uses it adds the end tag after the material.
  const std::string envelope = "<?xml version=\"1.0\"?>\n<!DOCTYPE boost_serialization>\n<boost_serialization>";
  const std::string parts = "<value version=\"0\"><R>2.5e-01</R><G>0.5</G><B> 0.75</B></value>";
  // Parts are taken in the order red, green, blue, and reading stops at the first one missing:
  // without green, blue stays 9 too. A part that is there but holds no usable number becomes 0,
  // while "0.25x" counts as 0.25. The text cut at 120 characters has all three parts but ends in
  // "</valu", and without a whole end tag nothing is taken.
  for (const color_case& known : std::vector<color_case>{
           {envelope + material(parts) + "</boost_serialization>", 0.25, 0.5, 0.75},
           {material(parts), 0.25, 0.5, 0.75},
           {material("<value R=\"0.25x\" G='0.5' B=\"none\"/>"), 0.25, 0.5, 0},
           {material("<value G=\"0.5\" R=\"0.25\" B=\"0.75\"/>"), 9, 9, 9},
           {material("<value><R>0.25</R><B>0.75</B></value>"), 0.25, 9, 9},
           {material("<value><R>nan</R><G>1e999</G><B/></value>"), 0, 0, 0},
           {material("<Value R=\"0.25\"/>"), 9, 9, 9},
           {material(parts).substr(0, 120), 9, 9, 9},
           {"no XML", 9, 9, 9},
           // What it names isn't followed: an entity could be another file.
           {"<!DOCTYPE material [<!ENTITY r SYSTEM \"/proc/version\">]>" + material(parts), 9, 9, 9},
           {"<!DOCTYPE material SYSTEM \"/proc/version\">" + material("<value R=\"&r;\" G=\"&#48;.5\"/>"), 0, 0, 9},
           {"<a b", 9, 9, 9},
           {"", 9, 9, 9},
       }) {
    // No colour part in the table is 9, so this value shows which parts the reader didn't write.
    double color[] = {9, 9, 9};
    read_base_color(known.xml, color);
    EXPECT_EQ(color[0], known.red) << known.xml;
    EXPECT_EQ(color[1], known.green) << known.xml;
    EXPECT_EQ(color[2], known.blue) << known.xml;
  }
}

// Each would need a stack of many megabytes. Some hide their depth behind ends that are none.
TEST(color_file, survives_whatever_nests_without_end) {
  // The false ends stand in quotes, comments, character data and processing instructions, where
  // they close nothing.
  for (const char* level : {"<a>", "<a x=\"</a>\">", "<a x='/>'>", "<a\"b>", "<a><!--</a>-->", "<a><![CDATA[</a>]]>",
                            "<a><? </a>?>", "<a><?></a>?>", "<a x = \"'\" y='\"></a>'>", "<a><!x </a>>"}) {
    double color[] = {9, 9, 9};
    read_base_color(times(50000, level), color);
    EXPECT_EQ(color[0], 9) << level;
  }
}

TEST(color_file, takes_no_time_for_tags_without_end) {
  const std::clock_t start = std::clock();  // of the processor, so that a busy machine doesn't count
  double color[3];
  // None of these tags is ever closed by ">". Searching the rest of the 900000 characters anew for
  // each tag would take over a hundred billion steps, far beyond the two seconds allowed.
  read_base_color(times(300000, "<a/"), color);
  EXPECT_LT(std::clock() - start, 2 * CLOCKS_PER_SEC);
}

}  // namespace
}  // namespace kelmug::test
