/*
 * Turns keyed values into the text of a flat JSON object. TextOf runs a whole map through AddParam
 * and End; the two can also be called step by step on one builder.
 */
#include "platform/sdk/ForceParams.h"

#include "engine/core/Log.h"
#include "platform/JsonReply.h"

namespace game {

static std::string ParamText(const Value& value) {
  // Indexed by the number of Value::Kind, so the order must follow that enum.
  constexpr const char* kKinds[] = {"nothing", "bool",   "int",  "float", "double",
                                    "string",  "object", "list", "map",   "struct"};
  if (value.IsNothing()) return "";
  Log::Information(fmt::format("value type = {}", kKinds[int(value.GetKind())]));
  // Only bools need their own spelling: true becomes "1", while an int 2 goes through ToText.
  if (value.GetKind() != Value::Kind::Bool) return value.ToText();
  std::string text = value.AsBool() ? "1" : "0";
  Log::Information("value = " + value.ToText());
  Log::Information("valueString = " + text);
  return text;
}

std::string ForceParams::TextOf(const ValueMap& params) {
  ForceParams builder;
  for (const auto& [key, value] : params) builder.AddParam(key, value);
  return builder.End();
}

void ForceParams::AddParam(const Value& key, const Value& value) {
  PATCHABLE(this, key, value);
  if (!paramsMap.IsThere()) paramsMap.clear();
  if (key.IsNothing()) return Log::Information("参数不能为空");
  // Keys are compared after conversion to text, so an int 1 and a string "1" count as the same
  // key.
  if (!paramsMap.insert({ParamText(key), ParamText(value)}).second)
    throw Error("the parameter \"{}\" is given twice", key.ToText());
}

std::string ForceParams::End() {
  PATCHABLE(this);
  if (!paramsMap.IsThere()) {
    Log::Information("未设置参数");
    return "";
  }
  auto object = nlohmann::ordered_json::object();
  for (const auto& [key, value] : paramsMap) object[key] = value;
  return JsonOf(object);
}

}  // namespace game
