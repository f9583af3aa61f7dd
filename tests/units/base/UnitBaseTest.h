#pragma once

#include "net/values/VarList.h"
#include "units/UnitTest.h"

namespace game {

// Also tells units at once what the server might, so that a test can fall between two steps of a load.
class UnitBaseTest : public UnitTest {
 protected:
  void TearDown() override;  // nothing has failed on the way

  // They return when the unit has appeared and stands, near the role.
  IUnitObject& Player(int number, const Json& properties = {});
  IUnitObject& Npc(int number, int config, const Json& properties = {});
  // A player whose model has just been asked for.
  IUnitObject& LoadingPlayer(int number, const std::string& resource);

  static void End(IUnitObject& unit) { Units().RemoveObj(unit.Ident()); }
  template <class T>
  static void Set(IUnitObject& unit, const std::string& property, const T& value) {
    Announce(unit, property, VarOf(value));
  }
  static void SendMove(IUnitObject& unit, int mode, const Vector3& to, float speed, float orient = 0);
  static std::string ModelOf(const IUnitObject& unit);  // its file's name; empty without one

 private:
  template <class T>
  static Var VarOf(const T& value) {
    VarList list;
    list.Add(value);
    return list.m_Values.front();
  }
  static void Announce(IUnitObject& unit, const std::string& property, const Var& value);
};

}  // namespace game
