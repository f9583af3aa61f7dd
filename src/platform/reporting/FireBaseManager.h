#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

// Reports the player's milestones to the app's analytics SDK. What comes before that is ready is dropped.
class FireBaseManager : public Component {
 public:
  static inline Ref<FireBaseManager> Instance;

  void OnCreated() override;
  void OnFirstFrame() override;

  void InitFireBase();
  void OnDependenciesChecked(const std::string& status);  // the SDK's answer, by name; "0" is available
  void InitAnalytics();
  void AnalyticsLog(const std::string& eventName);
  void AnalyticsSetUserId(const std::string& userId);

  // These two, and the first payment, are reported once on an installation.
  void Login();
  void ChatOpen();
  void Pay();
  void PayNum(double num);

 private:
  OPEN_TO_SCRIPTS;

  void LogOnce(const std::string& mark, const std::string& eventName);

  Nullable<std::string> mFireBaseApp;  // the name of the SDK's application, once it is ready
};

}  // namespace game
