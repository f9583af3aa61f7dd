#pragma once

#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/ValueConversion.h"
#include "script/Function.h"
#include "script/Table.h"

namespace engine {
class Component;
}  // namespace engine

namespace game {

// A callback that the controller's function of that key fills, in a class that has a member
// `ScriptController mController` before it:
//
//   Delegate<void(bool)> SCRIPT_FUNCTION(mSelect, "onselect");
#define SCRIPT_FUNCTION(field, key) field = mController.Declare(&field, key)

// Binds a panel or a cell to its controller, the script that is named after its object followed by "Ctrl".
// The script is compiled once, and run for each of them in a table of its own that falls back on the globals.
// Errors in it are logged and go no further.
class HIDDEN ScriptController {
 public:
  enum class Self { BeforeChunk, AfterChunk };  // when the table gets "self"

  ScriptController() = default;
  ScriptController(const ScriptController&) = delete;
  ScriptController& operator=(const ScriptController&) = delete;

  // Runs the script in a new `table` and fills the declared callbacks. Nothing happens while scripting is
  // off.
  void Bind(Component& self, Self when, Own<script::Table>& table);
  void DropFunctions();

  // The shared compiled script; null when it doesn't compile. A cell's source is fetched each time.
  static Own<script::Function> Compile(const std::string& chunkName, Self when);

  // Fills a callback that isn't declared; it is empty when the key holds no function.
  template <class R, class... Arguments>
  static void Read(const script::Table* table, const char* key, Delegate<R(Arguments...)>& callback) {
    callback = nullptr;
    Own<script::Function> function = FunctionAt(table, key);
    if (!function) return;
    callback = [function](Arguments... arguments) -> R {
      try {
        return function->template operator()<R>(ForScript(arguments)...);
      } catch (const std::exception& error) {
        Report(error);
        return R();
      }
    };
  }

  template <class Callback>
  Callback Declare(Callback* field, const char* key) {
    mDeclared.push_back({field, key, [](const script::Table* table, const char* name, void* callback) {
                           Read(table, name, *static_cast<Callback*>(callback));
                         }});
    return nullptr;
  }

 private:
  struct Declared {
    void* field;
    const char* key;
    void (*read)(const script::Table* table, const char* key, void* field);
  };

  // An object goes to the script as itself, never as a copy.
  template <class T>
  static decltype(auto) ForScript(const T& argument) {
    if constexpr (std::derived_from<T, Object>) {
      return const_cast<T*>(&argument);
    } else {
      return argument;
    }
  }
  static Own<script::Function> FunctionAt(const script::Table* table, const char* key);
  static void Report(const std::exception& error);

  std::vector<Declared> mDeclared;
};

}  // namespace game
