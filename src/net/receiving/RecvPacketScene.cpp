/*
 * Keeps the mirrored scene in step with the server: entering and leaving it, and adding or
 * removing objects. A scene has to be entered before objects can be added, since they go into the
 * client's current scene. New objects are created first, then given their properties from the rest
 * of the message, then placed, and only then announced. Announcements can run code that changes
 * the client or scene, so owning pointers are held and lookups repeated around them.
 */
#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "net/values/OuterDest.h"
#include "net/values/OuterPost.h"
#include "session/mirror/GameClient.h"

namespace game {

namespace {

// The fixed part of an added object, in wire order. The property values follow it, and properties
// says how many there are.
struct AddedObject {
  ObjID object;
  // Still read, because position begins after these bytes.
  Unused<4> unused;
  OuterPost position;
  OuterDest destination;
  int16_t properties;
};

// The object may already be on its way, so the position and the destination are set separately.
void Place(GameSceneObj& object, const AddedObject& added) {
  const auto& [x, y, z, orient] = added.position;
  object.SetLocation(x, y, z, orient);
  const OuterDest& to = added.destination;
  object.SetDestination(to.x, to.y, to.z, to.orient, to.MoveSpeed, to.RotateSpeed, to.JumpSpeed, to.Gravity);
  object.SetMode(to.Mode);
}

}  // namespace

void RecvPacket::recvEntryScene(GlobalServerMsg, Bytes args, int32_t iLen) {
  ObjID player;
  Unused<4> unused;
  int16_t properties;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadField(ar, player)) return;
  Own<GameClient> client(m_gameClient.Get());  // a script may put another in its place meanwhile
  if (!client) {
    LogManager::LogWarning("GameClient is null");
    return;
  }
  // Takes effect before the rest is read, so a message cut short still leaves the new player
  // identity.
  client->SetPlayerIdent(player);
  if (!ReadField(ar, unused)) return;
  // Created before the property count is read; if that or the properties fail, the new scene stays
  // but isn't announced.
  GameScene& scene = client->CreateScene();
  if (!ReadField(ar, properties)) return;
  if (!m_receiver->RecvProperty(&scene, &ar, properties, false)) {
    LogManager::LogWarning("RecvProperty Failed");
    return;
  }
  Announce(SocketEvent::E_ON_ENTRY_SCENE, &IGameMsgHander::OnEntryScene, player, properties);
}

// The scene and its objects stay until the next one is entered.
void RecvPacket::recvExitScene(GlobalServerMsg, Bytes, int32_t) {
  if (!m_gameClient) {
    LogManager::LogWarning("GameClient is null");
    return;
  }
  Announce(SocketEvent::E_ON_EXIT_SCENE, &IGameMsgHander::OnExitScene);
}

void RecvPacket::recvAddObj(GlobalServerMsg, Bytes args, int32_t iLen) {
  AddedObject added;
  StreamByteReader ar(BodyOf(args, iLen));
  // One text for each field in order; the null belongs to the unused bytes.
  if (!ReadFields(ar, added,
                  {"read object failed", nullptr, "initOuterPost failed", "initOuterDest failed",
                   "read nPropCount failed"}))
    return;
  Own<GameScene> scene(m_gameClient ? m_gameClient->GetCurrentScene() : nullptr);
  if (!scene) {
    LogManager::LogWarning(m_gameClient ? "current scene is null" : "client is null");
    return;
  }
  Own<GameSceneObj> object = scene->AddSceneObj(added.object);
  object->SetObjId(added.object);
  // A failure leaves the object in the scene without placing or announcing it, whereas
  // recvAddMoreObject logs it and carries on.
  if (!m_receiver->RecvProperty(object.Get(), &ar, added.properties, false)) {
    LogManager::LogWarning("RecvProperty failed");
    return;
  }
  Place(*object, added);
  Announce(SocketEvent::E_ON_ADD_OBJECT, &IGameMsgHander::OnAddObject, added.object, added.properties);
}

void RecvPacket::recvAddMoreObject(GlobalServerMsg, Bytes args, int32_t iLen) try {
  if (!HasMirror()) return;
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count)) return;
  if (!HasScene()) return;
  for (int16_t i = 0; i < count; ++i) {
    AddedObject added;
    if (!ReadFields(ar, added)) return;
    // Tested again for each entry, since a listener to the previous announcement may have removed
    // the scene.
    if (!HasScene()) return;
    Own<GameScene> scene(m_gameClient->GetCurrentScene());
    Own<GameSceneObj> object = scene->AddSceneObj(added.object);
    if (!m_receiver->RecvProperty(object.Get(), &ar, added.properties, false))
      LogManager::LogWarning("property error");
    Place(*object, added);
    Announce(SocketEvent::E_ON_ADD_OBJECT, &IGameMsgHander::OnAddObject, added.object, added.properties);
  }
  Announce(SocketEvent::E_ON_ADD_MORE_OBJECT, &IGameMsgHander::OnAddMoreObject, count);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvRemoveObj(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    ObjID object;
  } message;
  if (!Read(args, iLen, message) || !HasMirror()) return;
  if (HasScene()) m_gameClient->GetCurrentScene()->RemoveSceneObj(message.object);
  Announce(SocketEvent::E_ON_BEFORE_REMOVE_OBJECT, &IGameMsgHander::OnBeforeRemoveObject, message.object);
  Announce(SocketEvent::E_ON_REMOVE_OBJECT, &IGameMsgHander::OnRemoveObject, message.object);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvRemoveMoreObject(GlobalServerMsg, Bytes args, int32_t iLen) try {
  if (!HasMirror("GameCLient is null")) return;
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count) || !HasScene()) return;
  for (int16_t i = 0; i < count; ++i) {
    ObjID object;
    if (!ReadField(ar, object)) return;
    // An entry is just an identity, so an unknown object can be skipped and the next entry still
    // reads correctly.
    if (!m_gameClient->GetSceneObj(object)) continue;
    // Announced while the object is still in the scene, so listeners can look at it a last time.
    Announce(SocketEvent::E_ON_BEFORE_REMOVE_OBJECT, &IGameMsgHander::OnBeforeRemoveObject, object);
    // Fetched after the announcement above, which may have changed the current scene.
    if (GameScene* scene = m_gameClient->GetCurrentScene()) scene->RemoveSceneObj(object);
    Announce(SocketEvent::E_ON_REMOVE_OBJECT, &IGameMsgHander::OnRemoveObject, object);
  }
  // The count is the one sent: with 4 sent and 1 unknown, three objects are announced but 4 is
  // passed here.
  Announce(SocketEvent::E_ON_REMOVE_MORE_OBJECT, &IGameMsgHander::OnRemoveMoreObject, count);
} catch (...) {
  LogFailure();
}

}  // namespace game
