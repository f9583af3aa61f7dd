#pragma once

#include <functional>
#include <string>

#include "resources/LoadComplete.h"

namespace game {

// Stands for something that its owner loads, and that may arrive after the owner is gone, has been reused or
// has asked for something else. Only the newest request counts:
//
//   LoadRequest mIcon;  // a member
//   mIcon.Load(this, &Cell::ShowIcon, path, IResExtend::Png);
//   mIcon.Cancel();  // when the cell is reused
//
// Newest does the same for any other callback:
//
//   GameObjectDelegate ready = mGlow.Newest(this, &Cell::KeepGlow, UIEffectManager::DestoryEffect);
class HIDDEN LoadRequest {
 public:
  LoadRequest() = default;
  LoadRequest(LoadRequest&&) = default;
  LoadRequest& operator=(LoadRequest&&) = default;

  // Begins a request and returns its callback, which any delegate without a result takes. That calls
  // `arrived`, an operation of the owner or any callable, or else `outdated`, with what is to be given back.
  template <class Owner, class Arrived, class Outdated = std::nullptr_t>
  auto Newest(Owner* owner, Arrived arrived, Outdated outdated = nullptr) {
    return [=, ticket = Begin(), owner = Ref<Owner>(owner)](auto&&... results) -> void {
      if (!owner || !Redeem(ticket)) {
        if constexpr (!std::is_null_pointer_v<Outdated>) outdated(results...);
      } else if constexpr (std::is_member_function_pointer_v<Arrived>) {
        std::invoke(arrived, *owner, results...);
      } else {
        arrived(results...);
      }
    };
  }

  // IResManager::LoadAsset; `arrived` is called as a LoadComplete. What comes too late goes back to the
  // cache.
  template <class Owner, class Arrived>
  void Load(Owner* owner, Arrived arrived, const std::string& path, const std::string& extend,
            const Value& obj = {}, bool cacheObj = true, bool async = true) {
    Request(path, Newest(owner, arrived, GiveBack{path}), obj, extend, cacheObj, async);
  }

  void Cancel() { mTicket = nullptr; }
  bool IsPending() const { return mTicket && mTicket->pending; }

 private:
  // Lives as long as its request is the newest.
  struct Ticket : Object {
    bool pending = true;
  };

  struct GiveBack {
    std::string path;
    void operator()(const Own<Object>& asset, const Value&) const;
  };

  static void Request(const std::string& path, const LoadComplete& complete, const Value& obj,
                      const std::string& extend, bool cacheObj, bool async);
  Ref<Ticket> Begin();
  static bool Redeem(const Ref<Ticket>& ticket);

  Own<Ticket> mTicket;
};

}  // namespace game
