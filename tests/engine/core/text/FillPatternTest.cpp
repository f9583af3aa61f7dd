/*
 * Checks FillPattern against a table of patterns, values and expected texts, covering escapes,
 * missing values, grouping, padding and rounding.
 */
#include "engine/core/text/FillPattern.h"

namespace engine {
namespace {

TEST(FillPattern, FormatsNumbersAndKeepsWhatItCantFill) {
  // Halves round away from zero by the decimal digits as written, so 1.005 gives 1.01 although its
  // binary value lies slightly lower. A result of zero loses its minus sign, and the magnitude of
  // INT64_MIN doesn't fit its own type.
  struct {
    const char* pattern;
    ValueList values;
    const char* text;
  } cases[] = {
      {"{1}-{0}", {"a", 7}, "7-a"},       {"{0}{1} {x} {0:Q}", {"a"}, "a{1} {x} a"},
      {"{{0}} }{", {1}, "{0} }{"},        {"{0}", {2.5f}, "2.5"},
      {"{0:N0}", {1234567}, "1,234,567"}, {"{0:N2}", {-123.456}, "-123.46"},
      {"{0:N1}", {999.95}, "1,000.0"},    {"{0:00}:{1:D2}", {7, 123}, "07:123"},
      {"{0:0.}", {1234.0}, "1234"},       {"{0:0.00}", {12}, "12.00"},
      {"{0:0.00}", {1.005}, "1.01"},      {"{0:F1}", {0.25}, "0.3"},
      {"{0:F1}", {12.3f}, "12.3"},        {"{0:0.0}", {-0.04}, "0.0"},
      {"{0:0.0}", {0.96}, "1.0"},         {"{0:N0}", {INT64_MIN}, "-9,223,372,036,854,775,808"},
      {"{0:00}", {"text"}, "text"},
  };
  for (const auto& [pattern, values, text] : cases) EXPECT_EQ(FillPattern(pattern, values), text) << pattern;
}

}  // namespace
}  // namespace engine
