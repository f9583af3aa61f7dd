#pragma once

#include <array>
#include <cstddef>
#include <memory>
#include <vector>

#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/ValueType.h"

namespace engine {

// What none becomes where an operation wants a text or bytes: it can tell it from an empty one. Null for
// other types.
void* AbsentOf(const ValueType& type);

// Room for the arguments and the result of one call of a described operation, on the stack as a rule. What
// was made in it ends with it.
class CallFrame : public Call {
 public:
  static constexpr int kMostArguments = 32;

  CallFrame() { arguments = mArguments; }
  CallFrame(const CallFrame&) = delete;
  CallFrame& operator=(const CallFrame&) = delete;
  ~CallFrame() {
    for (int i = mMade; i-- > 0;)
      if (mToEnd[i].type) mToEnd[i].type->destroy(mToEnd[i].value);
  }

  [[gnu::always_inline]] void* Reserve(size_t size) {
    size = (size + 15) & ~size_t(15);
    if (mUsed + size > sizeof(mSpace)) [[unlikely]]
      return ReserveMore(size);
    return mSpace + std::exchange(mUsed, mUsed + size);
  }
  // Call it once `value` has been made.
  void EndWithFrame(const ValueType& type, void* value) {
    if (type.destroy) mToEnd[mMade++] = {&type, value};
  }

  // Makes an argument of a value. Raises an Error when it doesn't fit.
  void Take(int index, const ValueType& type, const Value& value);
  // Calls the operation and hands out its result.
  Value Run(const OperationInfo& operation);

 private:
  struct Made {
    const ValueType* type;
    void* value;
  };

  struct More {  // what finds no room on the stack
    std::unique_ptr<std::max_align_t[]> space;
    std::unique_ptr<More> next;
  };
  void* ReserveMore(size_t size);

  size_t mUsed = 0;
  int mMade = 0;
  std::unique_ptr<More> mMore;
  void* mArguments[kMostArguments];
  Made mToEnd[2 * kMostArguments + 1];
  alignas(16) std::byte mSpace[256];
};

// The object, once it is sure that it is of the class that `type` wants.
Object* CheckedObject(const ValueType& type, Object* object);

}  // namespace engine
