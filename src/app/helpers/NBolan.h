#pragma once

#include <string>
#include <vector>

#include "engine/core/Nullable.h"

namespace game {

// Evaluates the arithmetic formulas of the configuration tables: numbers, + - * / % ^ and parentheses. A
// minus sign stands for a negative number only at the very beginning.
class NBolan {
 public:
  static constexpr const char* operators = "+-*/%^";
  static inline Nullable<std::unordered_map<char, int>> priorities;

  static void Init();  // fills the priorities, once

  // The formula's value; -1, with a line in the log, when it can't be evaluated.
  static double Calucate(const std::string& expression);

  // The formula's numbers and operators in postfix order. A parenthesis without its other half spoils it.
  static std::vector<std::string> PreOrderToPostOrder(const std::string& expression);
  static double Compute(double leftNum, double rightNum, char op);
  static bool IsOperator(char op);
  static bool IsLeftAssoc(char op);
};

}  // namespace game
