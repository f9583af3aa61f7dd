#pragma once

// The first line of every operation of the client's classes, written by tools/patchable.py. Scripts can
// replace the operation at run time through it.
#define PATCHABLE(...) static_assert(true)
