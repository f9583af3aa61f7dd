#pragma once

#include <tsl/ordered_map.h>

#include "config/binary/TbXml.h"
#include "engine/core/Object.h"
#include "engine/core/text/DelimitedText.h"

// A field of a table's row that is read from the attribute of the same name.
#define COLUMN(field) field = ::game::Column(#field)

namespace game {

// What a row's field is read from at the moment when the row is made:
//
//   int64_t COLUMN(ID);                                             the attribute "ID"
//   std::string Title = Column("TitleID");                          one of another name
//   uint8_t COLUMN(AcceptIsTop).Or(1);                              in rows without it; else 0 or empty
//   bool COLUMN(NotFindPath).Is(1);                                 a flag kept as a number
//   Vector3 COLUMN(AcceptNpcPos);                                   "1.5,0,-3"
//   std::vector<int64_t> COLUMN(preQuestList).Split(";");           "101;102"
//   std::vector<std::string> COLUMN(Model).Split(",").EvenEmpty();  an empty text is one empty part
//   tsl::ordered_map<int64_t, int> COLUMN(itemList).Split(";,");    "501,2;502,1"
//   std::optional<std::vector<int>> COLUMN(Way).OrNothing();        nothing when the text is empty
//   int64_t COLUMN(ID).Required();                                  a fault here ends the reading
//
// Anything else is plain code: float BreakTime = Column("BreakTime").As<float>() / 1000;
// A row that is made outside a table has the values of a row without attributes.
class HIDDEN Column {
 public:
  template <size_t size>
  explicit Column(const char (&name)[size]) : mName(name, size - 1) {
    if (mElement) mValue = mElement->ValueAt(mElement->Template().FindColumn(mColumnsRead++, mName));
  }

  Column& Or(double number);  // also for an empty text
  Column& Or(std::string_view text);
  Column& Split(std::string_view separators);
  Column& EvenEmpty();
  Column& Required();
  bool Is(int number) const { return As<int>() == number; }

  template <class T>
  T As() const {
    if constexpr (std::is_enum_v<T>) {
      return T(As<std::underlying_type_t<T>>());
    } else if constexpr (std::is_same_v<T, bool>) {
      return mValue ? Text() == "true" || Text() == "True" : mNumber != 0;
    } else if constexpr (std::is_same_v<T, std::string>) {
      return std::string(Text());
    } else if constexpr (std::is_arithmetic_v<T>) {
      if (mForm.strict) return ReadParts<T>();
      return mValue ? mValue.Number(T(mNumber)) : T(mNumber);
    } else {
      return ReadParts<T>();
    }
  }
  // Not const, so that a std::optional without OrNothing is ambiguous instead of never empty.
  template <class T>
  operator T() {
    return As<T>();
  }

  // For a std::optional: nothing when the text is empty.
  struct Optional;
  Optional OrNothing() const;

  // The element whose row is being made; null outside a table.
  static const TbXmlNode* Element() { return mElement; }
  // As long as it lives, columns are read from its element. Rows may stand within rows.
  class Source {
   public:
    explicit Source(const TbXmlNode& element)
        : mOuterElement(std::exchange(mElement, &element)),
          mOuterColumnsRead(std::exchange(mColumnsRead, 0)) {}
    ~Source() { mElement = mOuterElement, mColumnsRead = mOuterColumnsRead; }
    Source(const Source&) = delete;
    Source& operator=(const Source&) = delete;

   private:
    const TbXmlNode* mOuterElement;
    size_t mOuterColumnsRead;
  };

 private:
  std::string_view Text() const { return mValue ? mValue.Text() : mText; }

  template <class T>
  T ReadParts() const {
    DelimitedText parts = mForm;
    parts.text = Text();
    try {
      return DelimitedForm<T>::Read(parts);
    } catch (const Error& error) {
      throw Error("{}: {}", mName, error.what());
    }
  }

  std::string_view mName;
  TbXmlValue mValue;
  // Without a value:
  std::string_view mText;
  double mNumber = 0;
  DelimitedText mForm;  // all but the text itself

  static inline const TbXmlNode* mElement = nullptr;
  static inline size_t mColumnsRead = 0;
};

struct Column::Optional {
  Column column;

  template <class T>
  operator std::optional<T>() const {
    if (column.Text().empty()) return std::nullopt;
    return column.As<T>();
  }
};

inline Column::Optional Column::OrNothing() const {
  return {*this};
}

// Makes the row of an element. A row whose class depends on the element says so in an operation MakeRow.
template <class Row>
Own<Row> ReadRow(const TbXmlNode& element) {
  Column::Source source(element);
  if constexpr (requires { Row::MakeRow(); }) {
    return Row::MakeRow();
  } else {
    return Make<Row>();
  }
}

}  // namespace game
