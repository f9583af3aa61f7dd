#pragma once

#include <string>

namespace game {

// Follows a container of the server; implemented by an Object. Views and slots are named by their numbers as
// text.
class IDataView {
 public:
  virtual ~IDataView() = default;
  virtual void on_create_view(const std::string& view_id, int capacity) = 0;
  virtual void on_delete_view(const std::string& view_id) = 0;
  virtual void on_view_property(const std::string& view_id, int count) = 0;
  virtual void on_view_add(const std::string& view_id, const std::string& obj_index) = 0;
  virtual void on_view_remove(const std::string& view_id, const std::string& obj_index) = 0;
  virtual void on_view_object_property(const std::string& view_id, const std::string& obj_index,
                                       int count) = 0;
  virtual void on_view_object_property_change(const std::string& view_id, const std::string& obj_index,
                                              const std::string& name) = 0;
};

}  // namespace game
