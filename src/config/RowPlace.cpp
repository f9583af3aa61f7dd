/*
 * Makes each matching element the source of columns for just the length of its visit, and counts
 * from 1 for the message of an error.
 */
#include "config/RowPlace.h"

namespace game::row_place {

void ForEachElement(const TbXmlNode& parent, std::string_view path,
                    const std::function<void(const TbXmlNode&)>& visit) {
  int number = 0;
  for (const TbXmlNode* element : parent.ElementsAt(path)) {
    ++number;
    try {
      Column::Source source(*element);
      visit(*element);
    } catch (const Error& error) {
      throw Error("{} {}: {}", path, number, error.what());
    }
  }
}

}  // namespace game::row_place
