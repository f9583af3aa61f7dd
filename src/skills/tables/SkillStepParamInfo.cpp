/*
 * Reads the texts of a step's parameter row into times, ids and a box. Each accessor hands its
 * text and a parser to its own ParsedText member and returns a reference to the result.
 * HurtEntries only splits its text, while StagedHurt::Read takes a single comma-joined entry
 * apart.
 */
#include "skills/tables/SkillStepParamInfo.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

template <class T>
T ReadCommaList(std::string_view text) {
  return ReadDelimited<T>(text, ",");
}

}  // namespace

const std::vector<CameraBlurInfo>& SkillStepParamInfo::Blurs() const {
  return mBlurs.Of(BlurTime, [](std::string_view text) {
    std::vector<CameraBlurInfo> switches;
    // "0.2,0.5;1,1.3" gives on at 0.2, off at 0.5, on at 1 and off at 1.3, in the text's order
    // without sorting. A window of fewer than two numbers is dropped whole.
    for (const std::vector<float>& window : ReadDelimited<std::vector<std::vector<float>>>(text, ";,"))
      if (window.size() >= 2) switches.insert(switches.end(), {{true, window[0]}, {false, window[1]}});
    return switches;
  });
}

const TimedShake& SkillStepParamInfo::Shake() const {
  return mShake.Of(ShakeCamera, [](std::string_view text) {
    std::vector<std::string_view> parts = Split(text, ',');
    // "0" has a single part and so yields the default, whose time of 0 means no shake.
    if (parts.size() < 2) return TimedShake();
    return TimedShake{ParseNumber<float>(parts[0]), ParseNumber<int>(parts[1])};
  });
}

const std::vector<std::string>& SkillStepParamInfo::RangeIds() const {
  return mRangeIds.Of(RangeParam, ReadCommaList<std::vector<std::string>>);
}

const std::vector<std::string>& SkillStepParamInfo::HurtEntries() const {
  return mHurtEntries.Of(HurtParams, [](std::string_view text) {
    auto entries = ReadDelimited<std::vector<std::string>>(text, ";");
    std::erase(entries, "");
    return entries;
  });
}

std::optional<StagedHurt> StagedHurt::Read(std::string_view entry) {
  auto fields = ReadCommaList<std::vector<int>>(entry);
  if (fields.size() < 6) return std::nullopt;
  // The entry is read a second time as floats, since the list of ints can't hold a fraction of the
  // time in front.
  return StagedHurt{
      ReadCommaList<std::vector<float>>(entry)[0], fields[1], fields[2], fields[3], fields[4], fields[5]};
}

const std::vector<float>& SkillStepParamInfo::SendTimes() const {
  return mSendTimes.Of(mSendTime, [](std::string_view text) {
    std::vector<float> moments;
    for (const std::string& moment : ReadCommaList<std::vector<std::string>>(text))
      moments.push_back(GameTools::FloatParse(moment));
    return moments;
  });
}

const Vector3& SkillStepParamInfo::HurtBox() const {
  return mHurtBox.Of(mHurtRange, ReadCommaList<Vector3>);
}

}  // namespace game
