/*
 * Declares engine and game types by name only, so that headers can use pointers and references to
 * them without including the definitions.
 */
#pragma once

namespace engine {
class Button;
class CanvasGroup;
class EventTrigger;
class Image;
class PointerEvent;
class RawImage;
class RectTransform;
class ScrollRect;
class Slider;
class Text;
class Toggle;
class TweenAnimation;
}  // namespace engine

namespace game {
class CustomGrid;
class SmartGrid;
class SmartGridEx;
class UGUIEventListener;
class UGUIImageLoader;
class UGUISpriteName;
}  // namespace game
