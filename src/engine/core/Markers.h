#pragma once

// Marks in declarations that the build's description of the classes reads (see docs/architecture.md).

// Scripts read the getter Name as a value, `object.Name`, and assign to it when SetName exists beside it. A
// getter can't be called like the type it returns: then GetTransform is read as `object.Transform`.
#define READABLE [[clang::annotate("property")]]

// Scripts don't see the class or member. A public member that deals with a hidden class needs the mark too,
// and so does a template, which scripts can't instantiate.
#define HIDDEN [[clang::annotate("hidden")]]

// Among a class's private members: scripts see those too, as a patch must. tools/patchable.py writes this
// line.
#define OPEN_TO_SCRIPTS \
  template <class>      \
  friend struct ::engine::description::Described

namespace engine::description {
template <class Unit>
struct Described;
}

// Scripts also call the class's operations as operations of their first argument's type: `object:Show()`.
#define EXTENSIONS [[clang::annotate("extensions")]]

// Scripts can call the class's operations, but not replace them.
#define UNPATCHABLE [[clang::annotate("unpatchable")]]
