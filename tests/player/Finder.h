#pragma once

#include "runtime/Node.h"

/// Finds nodes by what a story calls them: names from the outside in, as "HeroList.row[3].btn_ok".
///
/// Levels may be left out. Of equal names the first is meant, or the one of this number, counted from 0. What
/// the top window has goes before what lies below it.
namespace finder {

/// The visible node of this name; none when there is none.
rt::Node* find(std::string_view path);
/// The same; throws `StepFailed` with the names that are there.
rt::Node& need(std::string_view path);

/// What can be seen of a node: its bounds on the screen without what masks and edges cut off.
rt::Rect seen(const rt::Node& node);
/// The text that a field shows, or those of all fields within the node, with blanks between them.
std::string textOf(const rt::Node& node);
/// Texts on the screen that lose lines or had to shrink a lot, one to a line.
std::string cramped();
/// Names from the outside in.
std::string pathOf(const rt::Node& node);

}  // namespace finder
