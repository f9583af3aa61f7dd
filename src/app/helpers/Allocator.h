#pragma once

#include "engine/core/math/Math.h"

namespace game {

// Makes small values and containers; what isn't given is 0.
class Allocator {
 public:
  static Vector2 CreateVector2(float x = 0, float y = 0);
  static Vector3 CreateVector3(float x = 0, float y = 0, float z = 0);
  static Vector4 CreateVector4(float x = 0, float y = 0, float z = 0, float w = 0);
  static Color CreateColor();  // transparent black
  static Color CreateColor(float r, float g, float b, float a = 1);

  template <class T>
  HIDDEN static T CreateVar() {
    return T();
  }
  template <class T>
  HIDDEN static std::vector<T> CreateArray(int iSize) {
    return std::vector<T>(iSize);
  }
  // Width by height: the first index is the column.
  template <class T>
  HIDDEN static std::vector<std::vector<T>> CreateArray2D(int iwidth, int iheight) {
    return std::vector(iwidth, std::vector<T>(iheight));
  }
  template <class T>
  HIDDEN static std::vector<std::vector<std::vector<T>>> CreateArray3D(int iwidth, int iheight, int depth) {
    return std::vector(iwidth, CreateArray2D<T>(iheight, depth));
  }

  // A capacity below 1 is the container's own.
  template <class T>
  HIDDEN static std::vector<T> CreateList(int capacity = 0) {
    std::vector<T> list;
    list.reserve(std::max(capacity, 0));
    return list;
  }
  template <class T>
  HIDDEN static std::vector<T> CreateList(const std::ranges::range auto& collection) {
    return std::vector<T>(std::begin(collection), std::end(collection));
  }
  template <class T>
  HIDDEN static std::deque<T> CreateQueue(int = 0) {
    return {};
  }
  template <class K, class V>
  HIDDEN static std::unordered_map<K, V> CreateDictionary(int capacity = 0) {
    std::unordered_map<K, V> map;
    map.reserve(std::max(capacity, 0));
    return map;
  }
  // Keys are the same when `comparer` says so; `hash` must agree with it.
  template <class K, class V, class Hash, class Equal>
  HIDDEN static std::unordered_map<K, V, Hash, Equal> CreateDictionary(Hash hash, Equal comparer) {
    return std::unordered_map<K, V, Hash, Equal>(0, hash, comparer);
  }
  template <class K, class V>
  HIDDEN static std::unordered_map<K, V> CreateDictionary(const std::ranges::range auto& dictionary) {
    return std::unordered_map<K, V>(std::begin(dictionary), std::end(dictionary));
  }
};

}  // namespace game
