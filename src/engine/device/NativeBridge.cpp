/*
 * Carries calls from the app to offered functions, and messages from native code to scene objects.
 * A call runs at once on the caller's thread; a message is queued by Send and handed out by
 * Deliver, in order of arrival. The lock guards the queue alone, not the map of classes.
 */
#include "engine/device/NativeBridge.h"

#include "engine/core/Log.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

struct NativeMessage {
  std::string objectName, operation, text;
};

std::map<std::string, NativeBridge::Class, std::less<>> gNativeClasses;
std::mutex gNativeMessagesLock;
std::vector<NativeMessage> gNativeMessages;

// The lock is held only while the queue is swapped out, so a receiver may Send without a deadlock;
// its message waits for the next Deliver.
std::vector<NativeMessage> TakeNativeMessages() {
  std::lock_guard held(gNativeMessagesLock);
  return std::exchange(gNativeMessages, {});
}

}  // namespace

bool NativeBridge::Has(std::string_view className) {
  return gNativeClasses.contains(className);
}

Value NativeBridge::Call(std::string_view className, std::string_view method, const ValueList& arguments) {
  const Class* methods = Lookup(gNativeClasses, className);
  return methods ? (*methods)(method, arguments) : Value();
}

void NativeBridge::Offer(std::string className, Class methods) {
  gNativeClasses[std::move(className)] = std::move(methods);
}

void NativeBridge::Send(std::string objectName, std::string operation, std::string text) {
  std::lock_guard held(gNativeMessagesLock);
  gNativeMessages.push_back({std::move(objectName), std::move(operation), std::move(text)});
}

void NativeBridge::Deliver() {
  for (const NativeMessage& message : TakeNativeMessages()) {
    try {
      SceneObject* object = SceneObject::Find(message.objectName);
      // Thrown to the catch below, so that a missing receiver and one that raises both end in the
      // log, and the next message is still delivered.
      if (!object || !object->Send(message.operation, message.text)) throw Error("nothing receives it");
    } catch (const std::exception& error) {
      Log::Error(
          fmt::format("the phone's message {}.{}: {}", message.objectName, message.operation, error.what()));
    }
  }
}

void NativeBridge::Reset() {
  gNativeClasses.clear();
  TakeNativeMessages();
}

}  // namespace engine
