#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace engine {

// The app's typeface, with Latin and Chinese, and the atlas of the glyphs in use. Lengths are in ems and not
// fitted to pixels, so a text breaks into the same lines on every screen.
class HIDDEN Font {
 public:
  static constexpr int kAtlasSize = 2048;
  static constexpr int kLargestPicture = 96;  // pixels to an em; larger text is enlarged from that
  static constexpr float kBoldness = 1 / 24.0f;

  // A glyph as the atlas has it.
  struct Picture {
    Vector2 min{0}, max{0};  // from the pen on the baseline
    Vector2 uvMin{0}, uvMax{0};
  };
  struct Glyph {
    uint32_t index = 0;
    float advance = -1;      // negative until it is read
    Vector2 min{0}, max{0};  // of its ink
    uint32_t lastKey = 0;    // of the picture that was asked for last, which is mostly the next one too
    Picture last;
  };

  static Font& Default();
  static std::filesystem::path DefaultFile();
  explicit Font(const std::filesystem::path& file);
  Font(const Font&) = delete;
  ~Font();

  float Ascent() const { return mAscent; }
  float Descent() const { return mDescent; }  // positive
  Glyph& GlyphOf(char32_t character) {
    const std::unique_ptr<Page>& page = mPages[character / kPageSize];
    if (page && (*page)[character % kPageSize].advance >= 0) return (*page)[character % kPageSize];
    return ReadGlyph(character);
  }
  // Reserves its place in the atlas. A full atlas is emptied, which voids all earlier pictures.
  const Picture& PictureOf(Glyph& glyph, int pixels, bool bold) {
    uint32_t key = glyph.index << 8 | uint32_t(pixels) << 1 | bold;
    return glyph.lastKey == key ? glyph.last : FindPicture(glyph, key);
  }
  static uint32_t TimesEmptied() { return mTimesEmptied; }

  // A byte of coverage for each pixel, the lowest row first; the pixel at (0, 0) is empty. Glyphs are drawn
  // only when this is asked for.
  std::span<const uint8_t> Atlas();
  uint32_t AtlasRevision() const { return mRevision; }  // changes whenever what Atlas would give does

 private:
  static constexpr size_t kPageSize = 256;
  using Page = std::array<Glyph, kPageSize>;
  struct Undrawn {
    uint32_t key;
    glm::ivec2 place, size, origin;  // `origin`: its lower left corner from the pen
  };

  Glyph& ReadGlyph(char32_t character);
  const Picture& FindPicture(Glyph& glyph, uint32_t key);
  glm::ivec2 Reserve(const glm::ivec2& size);
  void EmptyAtlas();
  void Draw(const Undrawn& glyph);

  FT_LibraryRec_* mLibrary = nullptr;
  FT_FaceRec_* mFace = nullptr;
  float mAscent = 0, mDescent = 0;
  std::array<std::unique_ptr<Page>, 0x110000 / kPageSize> mPages;
  std::unordered_map<uint32_t, Picture> mPictures;
  std::vector<Undrawn> mUndrawn;
  std::vector<uint8_t> mAtlas;
  glm::ivec2 mNextPlace{1, 1};
  int mRowHeight = 0;
  uint32_t mRevision = 0;
  static inline uint32_t mTimesEmptied = 0;
};

}  // namespace engine
