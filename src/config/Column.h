#pragma once

#include <tsl/ordered_map.h>

#include "app/tools/DelimitedText.h"
#include "config/binary/TbXml.h"
#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

// A field of a table's row that is read from the attribute of the same name.
#define COLUMN(field) field = ::game::Column(#field)

namespace game {

// What a row's field is read from at the moment when the row is made:
//
//   int64_t COLUMN(ID);                                             the attribute "ID"
//   std::string Title = Column("TitleID");                          one of another name
//   uint8_t COLUMN(AcceptIsTop).Or(1);                              in rows without it; else 0 or empty
//   float COLUMN(Speed).Or("1");                                    as a text: an empty attribute is 0
//   float COLUMN(EffectTime).Initially(3);                          also in a row that a script makes
//   bool COLUMN(NotFindPath).Is(1);                                 a flag kept as a number
//   bool COLUMN(Switch).Is<uint8_t>(1);                             one kept as a byte
//   Vector3 COLUMN(AcceptNpcPos);                                   "1.5,0,-3"
//   std::vector<int64_t> COLUMN(preQuestList).Split(";");           "101;102"
//   std::vector<std::string> COLUMN(Model).Split(",").EvenEmpty();  an empty text is one empty part
//   tsl::ordered_map<int64_t, int> COLUMN(itemList).Split(";,");    "501,2;502,1"
//   Nullable<std::vector<int>> COLUMN(Way).OrNothing();             absent when the text is empty
//   std::vector<int> Costs = NumberedColumns("Cost", 3);            "Cost1", "Cost2" and "Cost3"
//   Nullable<std::string> COLUMN(Path);                             absent in a row that a script makes
//   int64_t COLUMN(ID).Required();                                  a fault here ends the reading
//
// Anything else is plain code: float BreakTime = Column("BreakTime").As<float>() / 1000;
// All other fields of a row that a script makes begin with 0, false or empty.
class HIDDEN Column {
  template <class T>
  static constexpr bool IsNullable = requires {
    requires std::same_as<T, Nullable<typename T::Present>>;
  };

 public:
  template <size_t size>
  explicit Column(const char (&name)[size]) : mName(name, size - 1) {
    if (mElement && !mIsPatched)
      mValue = mElement->ValueAt(mElement->Template().FindColumn(mColumnsRead++, mName));
  }

  static Column Named(std::string_view name);  // a name that is no literal; it has to outlive the column

  // The value in rows without the attribute; a number also stands for an empty text. It has to fit the field.
  template <class Default>
  class WithDefault;
  template <class Default>
  WithDefault<Default> Or(Default value) const {
    return {*this, value, mElement != nullptr};
  }
  template <class Default>
  WithDefault<Default> Initially(Default value) const {
    return {*this, value, true};
  }
  Column& Split(std::string_view separators);
  Column& EvenEmpty();
  Column& Required();
  template <class Number = int>
  bool Is(Number number) const {
    return mElement && As<Number>() == number;
  }

  template <class T>
  T As() const {
    if constexpr (std::is_enum_v<T>) {
      return T(As<std::underlying_type_t<T>>());
    } else if constexpr (IsNullable<T>) {
      return mElement ? T(As<typename T::Present>()) : T();
    } else if (mIsPatched) [[unlikely]] {
      return Ask<T>();
    } else if constexpr (std::is_same_v<T, bool>) {
      return Text() == "true" || Text() == "True";
    } else if constexpr (std::is_same_v<T, std::string>) {
      return std::string(Text());
    } else if constexpr (std::is_arithmetic_v<T>) {
      if (mForm.strict) return ReadParts<T>(Text());
      return mValue ? mValue.Number(T()) : T();
    } else {
      return ReadParts<T>(Text());
    }
  }
  // Not const, so that a std::optional without OrNothing is ambiguous instead of never empty.
  template <class T>
  operator T() {
    return As<T>();
  }

  // For a std::optional or a Nullable: nothing when the text is empty.
  struct Optional;
  Optional OrNothing() const;

  // The element whose row is being made; null outside a table.
  static const TbXmlNode* Element() { return mElement; }
  // As long as it lives, columns are read from its element. Rows may stand within rows.
  class Source {
   public:
    explicit Source(const TbXmlNode& element) : Source(&element, IsAnyReadPatched()) {}
    Source() : Source(nullptr, false) {}  // none: rows begin as those that a script makes
    ~Source() { mElement = mOuterElement, mColumnsRead = mOuterColumnsRead, mIsPatched = mWasPatched; }
    Source(const Source&) = delete;
    Source& operator=(const Source&) = delete;

   private:
    Source(const TbXmlNode* element, bool isPatched)
        : mOuterElement(std::exchange(mElement, element)),
          mOuterColumnsRead(std::exchange(mColumnsRead, 0)),
          mWasPatched(std::exchange(mIsPatched, isPatched)) {}

    const TbXmlNode* mOuterElement;
    size_t mOuterColumnsRead;
    bool mWasPatched;
  };

 private:
  Column() = default;

  static bool IsAnyReadPatched();

  std::string_view Text() const { return mValue ? mValue.Text() : mText; }

  // By the element's typed reads, of which scripts have patched one.
  template <class T>
  T Ask() const {
    if constexpr (std::is_same_v<T, std::string>) {
      return AskElement(std::string(mText));
    } else if constexpr (std::is_same_v<T, bool>) {
      return AskElement(false);
    } else {
      if constexpr (std::is_arithmetic_v<T>)
        if (!mForm.strict) return AskElement(T());
      return ReadParts<T>(Ask<std::string>());
    }
  }
  std::string AskElement(std::string defaultValue) const;
  bool AskElement(bool defaultValue) const;
  uint8_t AskElement(uint8_t defaultValue) const;
  int16_t AskElement(int16_t defaultValue) const;
  uint16_t AskElement(uint16_t defaultValue) const;
  int32_t AskElement(int32_t defaultValue) const;
  uint32_t AskElement(uint32_t defaultValue) const;
  int64_t AskElement(int64_t defaultValue) const;
  float AskElement(float defaultValue) const;
  double AskElement(double defaultValue) const;

  template <class T>
  T ReadParts(std::string_view text) const {
    DelimitedText parts = mForm;
    parts.text = text;
    try {
      return DelimitedForm<T>::Read(parts);
    } catch (const Error& error) {
      throw Error("{}: {}", mName, error.what());
    }
  }

  std::string_view mName;
  TbXmlValue mValue;
  std::string_view mText;  // without a value
  DelimitedText mForm;     // all but the text itself

  static inline const TbXmlNode* mElement = nullptr;
  static inline size_t mColumnsRead = 0;
  static inline bool mIsPatched = false;  // one of the element's typed reads
};

// Whether a default suits a field: a text what is read from a text or a number, a bool a bool, a whole number
// any number.
template <class Default, class Field>
concept DefaultFor = std::is_same_v<Default, Field> ||
                     (std::is_convertible_v<Default, std::string_view> && !std::is_same_v<Field, bool> &&
                      requires { sizeof(DelimitedForm<Field>); }) ||
                     (std::is_arithmetic_v<Default> && !std::is_same_v<Default, bool> &&
                      !std::is_same_v<Field, bool> &&
                      (std::is_floating_point_v<Field> ||
                       (std::is_integral_v<Field> && std::is_integral_v<Default>)));

template <class Default>
class HIDDEN Column::WithDefault {
 public:
  WithDefault(const Column& column, Default value, bool counts)
      : mColumn(column), mDefault(value), mCounts(counts) {}

  template <class T>
  requires DefaultFor<Default, T> T As()
  const {
    if (!mCounts) return T();
    if constexpr (std::is_enum_v<T>) {
      using Number = std::underlying_type_t<T>;
      return T(WithDefault<Number>(mColumn, Number(mDefault), true).template As<Number>());
    } else if constexpr (std::is_convertible_v<Default, std::string_view> && std::is_arithmetic_v<T>) {
      if (mIsPatched) return ParseNumber<T>(mColumn.AskElement(std::string(mDefault)));
      return ParseNumber<T>(mColumn.mValue ? mColumn.Text() : mDefault);
    } else if constexpr (std::is_class_v<T>) {
      Column column = mColumn;
      column.mText = mDefault;
      return column.As<T>();
    } else {
      if constexpr (std::is_integral_v<T> && !std::is_same_v<T, Default>)
        if (!std::in_range<T>(mDefault)) throw Error("{}: its field can't hold {}", mColumn.mName, mDefault);
      if (mIsPatched) return mColumn.AskElement(T(mDefault));
      bool given = mColumn.mValue && (std::is_same_v<T, bool> || !mColumn.Text().empty());
      return given ? mColumn.As<T>() : T(mDefault);
    }
  }
  bool Is(int number) const { return mCounts && As<int>() == number; }
  template <class T>
  requires DefaultFor<Default, T>
  operator T() const { return As<T>(); }

 private:
  Column mColumn;
  Default mDefault;
  bool mCounts;
};

struct Column::Optional {
  Column column;

  template <class T>
  operator std::optional<T>() const {
    return column.As<std::optional<T>>();
  }
  template <class T>
  operator Nullable<T>() const {
    return std::optional<T>(*this);
  }
};

inline Column::Optional Column::OrNothing() const {
  return {*this};
}

// For a list with a column for each entry: the name with 1, with 2 and so on.
struct HIDDEN NumberedColumns {
  NumberedColumns(std::string_view name, int count) : name(name), count(count) {}

  template <class T>
  operator Nullable<std::vector<T>>() const {
    if (Column::Element()) return std::vector<T>(*this);
    return {};
  }
  template <class T>
  operator std::vector<T>() const {
    std::vector<T> values;
    for (int number = 1; number <= count; ++number)
      values.push_back(Column::Named(fmt::format("{}{}", name, number)).As<T>());
    return values;
  }

  std::string_view name;
  int count;
};

// Makes the row of the element that is being read. A row whose class depends on the element says so in an
// operation MakeRow.
template <class Row>
Own<Row> NewRow() {
  if constexpr (requires { Row::MakeRow(); }) {
    return Row::MakeRow();
  } else {
    return Make<Row>();
  }
}

template <class Row>
Own<Row> ReadRow(const TbXmlNode& element) {
  Column::Source source(element);
  return NewRow<Row>();
}

}  // namespace game
