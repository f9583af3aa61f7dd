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

}  // namespace game
