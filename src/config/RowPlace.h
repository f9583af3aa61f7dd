#pragma once

#include "config/Column.h"
#include "config/Repeated.h"

// How the elements of a table get into a place of any shape: maps within maps, and in the innermost a row, a
// value or a list of either. ConfigFile and ChildRows are what tables use.
namespace game::row_place {

template <class T>
concept Map = requires {
  typename T::mapped_type;
};
template <class T>
concept List = std::ranges::range<T> && !Map<T> && !std::is_same_v<T, std::string>;

// The class of a place's rows; Object when it holds plain values.
template <class Place>
struct RowOf : std::type_identity<Object> {};
template <class Row>
struct RowOf<Own<Row>> : std::type_identity<Row> {};
template <Map Place>
struct RowOf<Place> : RowOf<typename Place::mapped_type> {};
template <List Place>
struct RowOf<Place> : RowOf<typename Place::value_type> {};

// The row of the element that is being read. It is made when it is first asked for, so that a key which is no
// field of it is read before its columns.
template <class Row>
class HIDDEN NextRow {
 public:
  const Own<Row>& Get() {
    if (!mRow) mRow = NewRow<Row>();
    return mRow;
  }

 private:
  Own<Row> mRow;
};

// The row itself, or what a key picks: an attribute by its name, a field, or a function's result.
template <class T, class Row>
T Pick(NextRow<Row>& row) {
  return row.Get();
}
template <class T, class Row, class Key>
T Pick(NextRow<Row>& row, const Key& key) {
  if constexpr (std::is_convertible_v<Key, std::string_view>) {
    return Column::Named(key).template As<T>();
  } else {
    return T(std::invoke(key, *row.Get()));
  }
}

template <class Find>
using Found = std::remove_reference_t<std::invoke_result_t<Find>>;

// `find` gives the place. It is asked only when all columns have been read, as a script that has replaced a
// read may change the table meanwhile.
template <class Find, class Row, class... Keys>
requires(!Map<Found<Find>>) void Put(const Find& find, NextRow<Row>& row, const Repeated&,
                                     const Keys&... keys) {
  using Place = Found<Find>;
  if constexpr (List<Place>) {
    auto entry = Pick<typename Place::value_type>(row, keys...);
    Place& list = find();
    list.insert(list.end(), std::move(entry));
  } else {
    auto entry = Pick<Place>(row, keys...);
    BuryFormer(std::exchange(find(), std::move(entry)));
  }
}
template <class Find, class Row, class Key, class... Keys>
requires(Map<Found<Find>>) void Put(const Find& find, NextRow<Row>& row, const Repeated& repeated,
                                    const Key& first, const Keys&... keys) {
  using Entry = typename Found<Find>::mapped_type;
  auto key = Pick<typename Found<Find>::key_type>(row, first);
  if constexpr (Map<Entry> || List<Entry>) {
    Put([&]() -> Entry& { return find()[key]; }, row, repeated, keys...);
  } else {
    auto entry = Pick<Entry>(row, keys...);
    repeated.Store(find(), key, std::move(entry));
  }
}

// Visits the elements at a path, while columns are read from each. An Error comes back with the place.
void ForEachElement(const TbXmlNode& parent, std::string_view path,
                    const std::function<void(const TbXmlNode&)>& visit);

// `arguments` are the keys, and may end with a Repeated.
template <class Place, class... Arguments>
void Fill(Place& place, const TbXmlNode& parent, std::string_view path, const Arguments&... arguments) {
  if constexpr ((std::is_same_v<Arguments, Repeated> || ...)) {
    using Row = typename RowOf<Place>::type;
    constexpr size_t kKeys = sizeof...(Arguments) - 1;
    auto all = std::tie(arguments...);
    auto put = [&]<size_t... key>(std::index_sequence<key...>) {
      NextRow<Row> row;
      Put([&]() -> Place& { return place; }, row, std::get<kKeys>(all), std::get<key>(all)...);
    };
    ForEachElement(parent, path, [&](const TbXmlNode&) { put(std::make_index_sequence<kKeys>()); });
  } else {
    Fill(place, parent, path, arguments..., Repeated::kReplaces);
  }
}

template <class Place>
void Empty(Place& place) {
  if constexpr (requires { place.clear(); }) {
    if (!place.empty()) BuryFormer(std::move(place));
    place.clear();
  } else {
    BuryFormer(std::exchange(place, Place()));
  }
}

}  // namespace game::row_place
