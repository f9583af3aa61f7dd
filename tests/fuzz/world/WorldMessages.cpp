/*
 * Builds a small scene by hand, decodes the input into one argument list and gives that same list
 * to the handlers for drops, time of day and weather, followed by an update and a frame. Resources
 * come from a loader that answers from memory. The item and unlock tables and the log sink are
 * static, so they are restored at the end and the next input starts without these entries.
 */
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "config/game/UnLockData.h"
#include "config/loading/DataManager.h"
#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "features/items/ItemData.h"
#include "net/values/VarList.h"
#include "resources/IResManager.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUDManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/drops/ItemPickUpManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/weather/BoxRain.h"
#include "world/weather/DayNight.h"
#include "world/weather/SnowEffect.h"
#include "world/weather/WeatherManager.h"

namespace {

using namespace game;

// Has one template for every model and effect, and nothing else.
struct AnyModel : IResManager {
  void OnCreated() override { Instance = this; }
  // Answers before it returns, so callers get their callback within the call itself. An extension
  // other than ".prefab" gets null, which takes them through their path for an asset that did not
  // load.
  void LoadAsset(const std::string&, const LoadComplete& cb, const Value& obj, const std::string& extend,
                 bool, bool) override {
    // Parsed once and kept for the whole process; each prefab request builds its template from
    // this tree.
    static const auto tree = ObjectTree::Parse("<Template><Object name='model'/></Template>", "model");
    cb(extend == ".prefab" ? tree->BuildTemplate() : nullptr, obj);
  }
};

// The ids that get an entry in the item table below; the letter 'm' picks one of them, since
// random bytes would hardly hit either.
constexpr int64_t kFuzzedItems[] = {39999911, 500001};

// The fold adds the components from left to right, so the order of the template arguments is the
// order of creation.
template <class... Components>
void AddToOneObject() {
  SceneObject& object = SceneObject::Create("Launch");
  (object.Add<Components>(), ...);
}

// Each value is a letter for its type and a byte.
void ReadArguments(std::span<const uint8_t> bytes, VarList& args) {
  // Takes two bytes a step; a single byte left at the end is dropped.
  for (; bytes.size() >= 2; bytes = bytes.subspan(2)) {
    int number = int8_t(bytes[1]);
    switch (bytes[0]) {
      case 'i':
        // A digit's character gives its value: the bytes "i5" add the int 5. Other bytes give
        // other numbers, down to -128 - 48 = -176.
        args.AddInt(number - '0');
        break;
      case 'h':
        args.AddInt(number < 0 ? INT32_MIN : INT32_MAX);
        break;
      case 'H':
        args.AddInt64(number < 0 ? INT64_MIN : INT64_MAX);
        break;
      case 'm':
        args.AddInt64(kFuzzedItems[number & 1]);
        break;
      case 'o':
        args.AddObject(ObjID(number - '0', 1));
        break;
      case 'f':
        // A byte of 2 gives 0.5, and zero gives infinity.
        args.AddFloat(1.0f / float(number));
        break;
      default:
        // Takes up to eight bytes after the letter, yet the loop moves on by two only, so the
        // string's tail is read again as further values: "xabc" adds "abc" and then, from "bc",
        // "c".
        args.AddString(std::string(bytes.begin() + 1, bytes.begin() + std::min<size_t>(bytes.size(), 9)));
    }
  }
}

}  // namespace

// The arguments of the custom messages for drops, the time of day and the weather, in a scene that has it
// all.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  constexpr int kWeatherFunction = 31;
  GlobalData::isTrace = false;
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  AddToOneObject<ClientEventManager, TimerManager, AnyModel, DataManager, UnitObjectManager, LoadingManager,
                 GameSceneManager, NavMeshDataManager, HUDManager, ItemPickUpManager, WeatherManager,
                 DayNight>();
  AddToOneObject<BoxRain>();
  AddToOneObject<SnowEffect>();
  // Has to follow the call that adds both components, for it links one instance to the other.
  WeatherManager::Instance->DayNight = DayNight::Instance;
  UnLockData::mUnLockDataDic.Store(kWeatherFunction, Make<UnLockItemData>());
  for (int64_t id : kFuzzedItems) ItemData::mItemDic.Store(id, Make<ItemDataItem>());
  Own<GameSceneObj> mirrored = Make<GameSceneObj>();
  auto& role = SceneObject::Create("Role").Add<RoleObject>();
  role.SetDataObject(mirrored);
  UnitObjectManager::Instance->mRoleObject = &role;
  // Under this id the arguments can name the role: the bytes "o1" give ObjID(1, 1).
  UnitObjectManager::Instance->UnitObjectDic[ObjID(1, 1)] = &role;

  VarList args;
  args.Add(0, 0);  // the count and the id
  ReadArguments({data, size}, args);
  ItemPickUpManager::Instance->OnDropItemMsg(args);
  WeatherManager::Instance->on_daynight_change(args);
  WeatherManager::Instance->on_weather_change(args);
  WeatherManager::Instance->OnUpdate();
  Loop::Frame();

  // From here on the shared state is taken down, after the last frame has used it.
  Loop::Reset();
  UnLockData::mUnLockDataDic.clear();
  ItemData::mItemDic.clear();
  Log::Redirect(std::move(sink));
  return 0;
}
