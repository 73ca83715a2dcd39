// What must hold in every assembly, whoever made it and however it is opened.
#pragma once

namespace kelmug::test {

/// The opened file tells the same of its components in every way that it can be asked: the bill of materials has those of
/// the tree, the list of parts has their files, and the part of each has the reference set that it shows. Trees that
/// nobody could walk through are passed over.
void expect_one_truth_about_components();

}  // namespace kelmug::test
