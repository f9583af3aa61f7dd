#pragma once

namespace game {

// The base of a plain class that exists once, and is made when it is first asked for:
//
//   class Ledger : public Singleton<Ledger> {
//    public:
//     static Ledger& Instance();  // passes on to the base's, for scripts to call and patch
//   };
template <class T>
class HIDDEN Singleton : public Object {
 public:
  static T& Instance() {
    if (!mInstance) {
      mInstance = Make<T>();
      mInstance->Init();
    }
    return *mInstance;
  }
  static void Release() { mInstance = nullptr; }

  virtual void Init() {}
  virtual void Dispose() {}

 private:
  static inline Own<T> mInstance;
};

// The same for a class with an Init of its own, which isn't run here. The object outlasts the end of the run,
// as whatever ends late may still ask for it.
template <class T>
HIDDEN T& OnlyOne() {
  static const Own<T>& instance = *new Own<T>(Make<T>());
  return *instance;
}

}  // namespace game
