/*
 * Keeps the two tables that tell what a property or record index from the server stands for,
 * together with a digest of each table's message. A table is cleared and then filled entry by
 * entry; the update code looks entries up by index to know names and value types. Entries are
 * handed out by reference or pointer, so they hold only until the table is cleared.
 */
#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/Unicode.h"
#include "net/codec/SysUtil.h"
#include "net/receiving/GameReceiver.h"

namespace game {

// The digest in m_strPropertyTableMd5 stays as it is.
void GameReceiver::ClearPropertyTable() {
  mPropertyTable.clear();
}

void GameReceiver::ClearRecordTable() {
  mRecordTable.clear();
}

// The first entry for an index wins: adding index 5 twice keeps the first and logs the second. A
// new table therefore needs ClearPropertyTable first, or old entries would survive.
void GameReceiver::AddPropData(int32_t index, const PropData& property) {
  if (!mPropertyTable.emplace(index, property).second)
    LogManager::LogWarning("GameReceiver.AddPropData Has Same Index:", index);
}

void GameReceiver::AddRecData(int32_t index, const RecData& record) {
  if (!mRecordTable.emplace(index, record).second)
    LogManager::LogWarning("GameReceiver.AddRecData Has Same Index:", index);
}

// Never fails: an index without an entry gives the shared PropData::zero, so callers that must
// know the difference check the index themselves.
const PropData& GameReceiver::GetPropDataByIndex(int32_t index) const {
  const PropData* property = Lookup(mPropertyTable, index);
  return property ? *property : PropData::zero;
}

const RecData* GameReceiver::GetRecDataByIndex(int32_t index) const {
  return Lookup(mRecordTable, index);
}

// Counts on indices that run from 0 without gaps. With 10 entries, 0 to 9 are looked up, while -1
// and 10 give an empty name without a log.
std::string GameReceiver::GerPropertyName(int32_t index) const {
  return index >= 0 && index < int32_t(mPropertyTable.size()) ? GetPropDataByIndex(index).strName : "";
}

std::string GameReceiver::GetRecordName(int32_t index) const {
  // Outside the range is a warning; a gap within it, found below, is logged as an error. Both give
  // an empty name.
  if (index < 0 || index >= int32_t(mRecordTable.size())) {
    LogManager::LogWarning("index is not right");
    return "";
  }
  if (const RecData* record = GetRecDataByIndex(index)) return record->strName;
  LogManager::LogError("Exception:", "no record ", index);
  return "";
}

// The server compares what it gets back with the digest's 16 bytes read as a text, not with their hexadecimal
// form.
static std::string DigestText(std::span<const uint8_t> message) {
  std::array<uint8_t, 16> digest = SysUtil::Md5(message);
  // Built from the range of bytes and not as a C string, so a zero byte within the digest doesn't
  // cut the text short.
  std::string text(digest.begin(), digest.end());
  MendUtf8(text);
  return text;
}

void GameReceiver::SetPropertyTableMd5(std::span<const uint8_t> message) {
  m_strPropertyTableMd5 = DigestText(message);
}

void GameReceiver::SetRecordTableMd5(std::span<const uint8_t> message) {
  m_strRecordTableMd5 = DigestText(message);
}

std::string GameReceiver::GetPropertyTableMd5() const {
  return m_strPropertyTableMd5;
}

std::string GameReceiver::GetRecordTableMd5() const {
  return m_strRecordTableMd5;
}

}  // namespace game
