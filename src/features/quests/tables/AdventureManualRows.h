#pragma once

#include "config/Column.h"

namespace game {

// A task of the manual.
class AdventureManualItem : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(ProxyID);  // the quest that it stands for
  std::string COLUMN(Name);
  int COLUMN(Type);  // 1: for a promotion
  int COLUMN(Level);
  std::string COLUMN(Describe);
  std::string COLUMN(Content);
  int COLUMN(Time);
  std::string COLUMN(Principal);
  std::string COLUMN(RewardStr);  // groups of "HEAD;ITEM,COUNT[,BOUND];...", separated by ":"
};

class AdventureManualJobInfoItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Job);
  std::string COLUMN(Interest);
  std::string COLUMN(Rumors);
  std::string COLUMN(RoleIcon);
};

// A rank.
class AdventureManualNinjaLevelItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(Name);
  int COLUMN(Prestige);
  int COLUMN(S_task);
  int COLUMN(A_task);
  int COLUMN(B_task);
  int COLUMN(C_task);
  int COLUMN(D_task);
  int COLUMN(Color);
  std::string COLUMN(Prop);
  std::string COLUMN(IconName);
  std::string COLUMN(Rumors);
  int COLUMN(LimitTask);
  int COLUMN(LimitTaskType);
  std::string COLUMN(TitleIconName);  // on the label
};

class AdventureManualGlobalItem : public Object {
 public:
  std::string COLUMN(ID);
  std::string COLUMN(Value);
};

// What a player of one level may offer for a task.
class Adventure_book_offer_reward_config : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Level);
  int COLUMN(MinAmount);
  int COLUMN(MaxAmount);
  int COLUMN(MinCapitalValue);
  int COLUMN(MaxCapitalValue);
};

}  // namespace game
