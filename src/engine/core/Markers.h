#pragma once

// Marks in declarations that the build's description of the classes reads (see docs/architecture.md).

// Scripts read the getter Name as a value, `object.Name`, and assign to it when SetName exists beside it. A
// getter can't be called like the type it returns: then GetTransform is read as `object.Transform`.
#define READABLE [[clang::annotate("property")]]

// Scripts don't see the class or member. `class HIDDEN Name` also hides what deals with the class.
#define HIDDEN [[clang::annotate("hidden")]]

// Scripts also call the class's operations as operations of their first argument's type: `object:Show()`.
#define EXTENSIONS [[clang::annotate("extensions")]]

// Scripts can call the class's operations, but not replace them.
#define UNPATCHABLE [[clang::annotate("unpatchable")]]
