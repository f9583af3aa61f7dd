#pragma once

#include "engine/assets/Sprite.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

// Shows a sprite, or without one a plain colour.
class Image : public Graphic, public LayoutSource {
 public:
  // Sliced keeps the size of the sprite's borders; tiled repeats the sprite; filled shows a share of it.
  enum class Type { Simple, Sliced, Tiled, Filled };
  enum class Fill { Horizontal, Vertical, Radial90, Radial180, Radial360 };

  READABLE Sprite* GetSprite() const { return mLook.sprite.Get(); }
  void SetSprite(const Own<Sprite>& sprite) { ChangeLayout(mLook.sprite, sprite); }
  // Shown in the sprite's place while there is one. Reading it gives whichever is shown.
  READABLE Sprite* OverrideSprite() const { return (mOverride ? mOverride : mLook.sprite).Get(); }
  void SetOverrideSprite(const Own<Sprite>& sprite) { ChangeLayout(mOverride, sprite); }
  READABLE Type GetType() const { return mLook.type; }
  void SetType(Type type) { ChangeLayout(mLook.type, type); }
  READABLE bool PreserveAspect() const { return mLook.preserveAspect; }
  void SetPreserveAspect(bool preserve) { ChangeMesh(mLook.preserveAspect, preserve); }

  READABLE float FillAmount() const { return mLook.fillAmount; }
  void SetFillAmount(float share);  // kept between 0 and 1
  READABLE Fill FillMethod() const { return mLook.fill; }
  void SetFillMethod(Fill fill) { ChangeMesh(mLook.fill, fill); }
  // Where the fill begins. Horizontal: left, right. Vertical: bottom, top. Radial90: the corners, clockwise
  // from the lower left. Radial180: bottom, left, top, right. Radial360: bottom, right, top, left.
  READABLE int FillOrigin() const { return mLook.fillOrigin; }
  void SetFillOrigin(int origin) { ChangeMesh(mLook.fillOrigin, origin); }
  READABLE bool FillClockwise() const { return mLook.clockwise; }
  void SetFillClockwise(bool clockwise) { ChangeMesh(mLook.clockwise, clockwise); }

  READABLE float PixelsPerUnit() const;  // of the sprite, to a unit of the canvas
  void SetNativeSize();                  // gives the rectangle the sprite's own size

  Texture* MainTexture() const override;
  void OnPopulateMesh(VertexMesh& mesh) override;
  HIDDEN LayoutSize Measure(int axis) override;
  HIDDEN void OnCopied(const Component& original) override;

 private:
  struct Look {
    Own<Sprite> sprite;
    Type type = Type::Simple;
    Fill fill = Fill::Radial360;
    float fillAmount = 1;
    int fillOrigin = 0;
    bool clockwise = true, preserveAspect = false;
  };

  Vector2 NativeSize() const;
  Rectangle Area() const;
  void AddSlices(VertexMesh& mesh, const Sprite& sprite, const Rectangle& uv) const;
  void AddTiles(VertexMesh& mesh, const Rectangle& uv) const;
  void AddStraightFill(VertexMesh& mesh, const Rectangle& uv) const;
  void AddRadialFill(VertexMesh& mesh, const Rectangle& uv) const;

  Look mLook;
  Own<Sprite> mOverride;
};

}  // namespace engine
