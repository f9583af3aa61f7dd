#pragma once

#include "app/export/CShapeToLuaBase.h"

namespace game {

// The base of the exporters, which exist once each:
//
//   class RankTransfer : public CShapeToLua<RankTransfer> {
//    public:
//     using CShapeToLua::Instance;  // opens it to scripts
//   };
//   RankTransfer::Instance().m_bNeedGenerate = true;
template <class T>
class HIDDEN CShapeToLua : public CShapeToLuaBase {
 public:
  static T& Instance() {
    if (!m_instance) m_instance = Make<T>();
    return *m_instance;
  }
  static void Release() { m_instance = nullptr; }

 private:
  static inline Own<T> m_instance;
};

}  // namespace game
