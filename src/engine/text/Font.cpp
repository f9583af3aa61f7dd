/*
 * Reads the measures of glyphs from a FreeType face and packs their pictures into one square
 * atlas. ReadGlyph fills in the measures of a character, FindPicture reserves a place for a glyph
 * at one size and weight and queues it, and Atlas draws the queue. A picture's key joins the
 * steps: the glyph's index from bit 8 up, the pixels in bits 1 to 7, and boldness in bit 0.
 */
#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "engine/core/Error.h"
#include "engine/storage/AppPaths.h"

namespace engine {

namespace {

constexpr int kSubpixels = 64;  // FreeType's outlines are in 64ths of a pixel

// Glyph 5 at 20 pixels in bold has the key 1280 + 40 + 1 = 1321, and 1321 >> 1 & 0x7F is 20 again.
// Seven bits are enough for kLargestPicture.
int PixelsOfKey(uint32_t key) {
  return int(key >> 1 & 0x7F);
}

}  // namespace

Font& Font::Default() {
  static Font font(DefaultFile());
  return font;
}

std::filesystem::path Font::DefaultFile() {
  return AppPaths::BesideTheProgram("fonts") / "Default.ttc";
}

Font::Font(const std::filesystem::path& file) {
  // FreeType returns 0 on success, so the face is only opened once the library is there. The
  // destructor doesn't run when a constructor throws, hence the release below.
  if (FT_Init_FreeType(&mLibrary) || FT_New_Face(mLibrary, file.c_str(), 0, &mFace)) {
    FT_Done_FreeType(mLibrary);
    throw Error("the font {} can't be read", file.string());
  }
  mAscent = float(mFace->ascender) / mFace->units_per_EM;
  mDescent = -float(mFace->descender) / mFace->units_per_EM;
}

Font::~Font() {
  // This releases the face too, as it belongs to the library.
  FT_Done_FreeType(mLibrary);
}

Font::Glyph& Font::ReadGlyph(char32_t character) {
  std::unique_ptr<Page>& page = mPages[character / kPageSize];
  if (!page) page = std::make_unique<Page>();
  Glyph& glyph = (*page)[character % kPageSize];
  // No longer negative, so GlyphOf won't come here again for a character that is unseen or can't
  // be loaded.
  glyph.advance = 0;
  bool unseen = character < ' ' || (character >= 0x200B && character <= 0x200F) || character == 0xFEFF ||
                (character >= 0xFE00 && character <= 0xFE0F);
  glyph.index = FT_Get_Char_Index(mFace, character == '\t' ? ' ' : character);
  if ((unseen && character != '\t') || FT_Load_Glyph(mFace, glyph.index, FT_LOAD_NO_SCALE)) return glyph;
  FT_BBox ink;
  FT_Outline_Get_CBox(&mFace->glyph->outline, &ink);
  float em = mFace->units_per_EM;
  glyph.advance = float(mFace->glyph->metrics.horiAdvance) / em * (character == '\t' ? 4 : 1);
  glyph.min = Vector2(ink.xMin, ink.yMin) / em;
  glyph.max = Vector2(ink.xMax, ink.yMax) / em;
  return glyph;
}

const Font::Picture& Font::FindPicture(Glyph& glyph, uint32_t key) {
  auto known = mPictures.find(key);
  if (known == mPictures.end()) {
    auto pixels = float(PixelsOfKey(key));
    // The rim of a pixel keeps neighbours apart when the atlas is sampled between pixels.
    glm::ivec2 origin = glm::ivec2(glm::floor(glyph.min * pixels)) - 1;
    // Ink from 0.125 to 0.5 em at 16 pixels covers pixels 2 to 8; the origin is 1 and the size 8,
    // which leaves a pixel free on either side.
    glm::ivec2 size = glm::ivec2(glm::ceil((glyph.max + (key & 1 ? kBoldness : 0)) * pixels)) + 1 - origin;
    glm::ivec2 place = Reserve(size);
    ++mRevision;
    mUndrawn.push_back({key, place, size, origin});
    Picture picture{Vector2(origin) / pixels, Vector2(origin + size) / pixels,
                    Vector2(place) / float(kAtlasSize), Vector2(place + size) / float(kAtlasSize)};
    known = mPictures.emplace(key, picture).first;
  }
  glyph.lastKey = key;
  return glyph.last = known->second;
}

glm::ivec2 Font::Reserve(const glm::ivec2& size) {
  // The next row begins past the tallest picture of the last one.
  if (mNextPlace.x + size.x > kAtlasSize) mNextPlace = {1, mNextPlace.y + std::exchange(mRowHeight, 0)};
  if (mNextPlace.y + size.y > kAtlasSize) EmptyAtlas();
  mRowHeight = std::max(mRowHeight, size.y);
  return std::exchange(mNextPlace, {mNextPlace.x + size.x, mNextPlace.y});
}

void Font::EmptyAtlas() {
  // PictureOf trusts lastKey without a look at mPictures, so it has to be forgotten along with
  // them.
  for (const std::unique_ptr<Page>& page : mPages)
    if (page)
      for (Glyph& glyph : *page) glyph.lastKey = 0;
  mPictures.clear();
  mUndrawn.clear();
  mAtlas.clear();
  mNextPlace = {1, 1};
  mRowHeight = 0;
  ++mTimesEmptied;
}

std::span<const uint8_t> Font::Atlas() {
  // Changes nothing while the atlas is in use; after EmptyAtlas it gives zeroed pixels.
  mAtlas.resize(kAtlasSize * kAtlasSize);
  for (const Undrawn& glyph : mUndrawn) Draw(glyph);
  mUndrawn.clear();
  return mAtlas;
}

void Font::Draw(const Undrawn& glyph) {
  int pixels = PixelsOfKey(glyph.key);
  if (FT_Set_Pixel_Sizes(mFace, 0, FT_UInt(pixels)) ||
      FT_Load_Glyph(mFace, glyph.key >> 8, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP))
    return;
  FT_Outline* outline = &mFace->glyph->outline;
  if (glyph.key & 1) FT_Outline_Embolden(outline, FT_Pos(kBoldness * float(pixels * kSubpixels)));
  // Brings the picture's lower left corner, rim included, to the corner of the bitmap.
  FT_Outline_Translate(outline, -glyph.origin.x * kSubpixels, -glyph.origin.y * kSubpixels);
  FT_Bitmap target{};
  target.width = unsigned(glyph.size.x);
  target.rows = unsigned(glyph.size.y);
  target.pitch = -kAtlasSize;  // the lowest row first
  target.buffer = &mAtlas[size_t(glyph.place.y * kAtlasSize + glyph.place.x)];
  target.num_grays = 256;
  target.pixel_mode = FT_PIXEL_MODE_GRAY;
  FT_Outline_Get_Bitmap(mLibrary, outline, &target);
}

}  // namespace engine
