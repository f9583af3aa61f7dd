#include "app/helpers/NBolan.h"

#include "app/log/LogManager.h"
#include "engine/core/Error.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

namespace game {

namespace {

int Priority(char op) {
  auto found = NBolan::priorities.find(op);
  if (found == NBolan::priorities.end()) throw Error("'{}' has no priority", op);
  return found->second;
}

// Whether the operator on the stack is applied before the one that follows it in the formula.
bool AppliesBefore(char stacked, char next) {
  if (!NBolan::IsOperator(stacked)) return false;
  return NBolan::IsLeftAssoc(next) ? Priority(next) <= Priority(stacked) : Priority(next) < Priority(stacked);
}

double TakeTop(std::vector<double>& numbers) {
  if (numbers.empty()) throw Error("an operator lacks an operand");
  double top = numbers.back();
  numbers.pop_back();
  return top;
}

double Evaluate(const std::string& expression) {
  std::vector<double> numbers;
  for (const std::string& token : NBolan::PreOrderToPostOrder(expression)) {
    if (NBolan::IsOperator(token[0])) {
      double right = TakeTop(numbers);
      double left = TakeTop(numbers);
      numbers.push_back(NBolan::Compute(left, right, token[0]));
    } else {
      numbers.push_back(ParseText<double>(Trimmed(token)));
    }
  }
  return TakeTop(numbers);
}

}  // namespace

void NBolan::Init() {
  PATCHABLE();
  if (!priorities.empty()) return;
  priorities = {{'#', -1}, {'(', -1}, {')', -1}, {'+', 0}, {'-', 0}, {'*', 1}, {'/', 1}, {'%', 1}, {'^', 2}};
}

double NBolan::Calucate(const std::string& expression) {
  PATCHABLE(expression);
  Init();
  try {
    return Evaluate(expression);
  } catch (const Error&) {
    LogManager::LogError("表达式格式错误:", expression);
    return -1;
  }
}

std::vector<std::string> NBolan::PreOrderToPostOrder(const std::string& expression) {
  PATCHABLE(expression);
  if (priorities.empty()) Init();
  std::string infix = expression.starts_with('-') ? "0" + expression : expression;
  std::vector<std::string> output;
  std::string stack = "#";  // of operators and open parentheses, on a marker
  auto pop_to_output = [&] {
    output.emplace_back(1, stack.back());
    stack.pop_back();
  };

  for (size_t i = 0; i < infix.size(); ++i) {
    char character = infix[i];
    if (stack.empty()) throw Error("')' without '('");
    if (character == '(') {
      stack.push_back(character);
    } else if (IsOperator(character)) {
      while (!stack.empty() && AppliesBefore(stack.back(), character)) pop_to_output();
      stack.push_back(character);
    } else if (character == ')') {
      while (!stack.empty() && stack.back() != '(') pop_to_output();
      if (!stack.empty()) stack.pop_back();
    } else {
      size_t end = std::min(infix.find_first_not_of("0123456789.", i + 1), infix.size());
      output.push_back(infix.substr(i, end - i));
      i = end - 1;
    }
  }
  while (stack.size() > 1) pop_to_output();
  return output;
}

double NBolan::Compute(double leftNum, double rightNum, char op) {
  PATCHABLE(leftNum, rightNum, op);
  switch (op) {
    case '+':
      return leftNum + rightNum;
    case '-':
      return leftNum - rightNum;
    case '*':
      return leftNum * rightNum;
    case '/':
      return leftNum / rightNum;
    case '%':
      return std::fmod(leftNum, rightNum);
    case '^':
      return std::pow(leftNum, rightNum);
    default:
      return 0;
  }
}

bool NBolan::IsOperator(char op) {
  PATCHABLE(op);
  return std::string_view(operators).find(op) != std::string_view::npos;
}

bool NBolan::IsLeftAssoc(char op) {
  PATCHABLE(op);
  return std::string_view("+-*/%").find(op) != std::string_view::npos;
}

}  // namespace game
