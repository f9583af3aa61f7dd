#pragma once

#include "app/export/CShapeToLuaBase.h"

namespace game {

// The base of the exporters, which exist once each:
//
//   class RankTransfer : public CShapeToLua<RankTransfer> { ... };
//   RankTransfer::Instance().m_bNeedGenerate = true;
template <class T>
class CShapeToLua : public CShapeToLuaBase {
 public:
  static T& Instance() {
    if (!m_instance) m_instance = std::make_unique<T>();
    return *m_instance;
  }
  static void Release() { m_instance = nullptr; }

 private:
  static inline std::unique_ptr<T> m_instance;
};

}  // namespace game
