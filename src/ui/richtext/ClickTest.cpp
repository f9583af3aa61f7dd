/*
 * Listens to the neighbouring InlineText only while enabled, with OnEnabled and OnDisabled adding
 * and removing the same handler. OnCreated has to run first, as it finds the text.
 */
#include "ui/richtext/ClickTest.h"

#include "engine/scene/SceneObject.h"
#include "ui/richtext/InlineText.h"

namespace game {

void ClickTest::OnCreated() {
  PATCHABLE(this);
  mText = GetSceneObject().Get<InlineText>();
}

void ClickTest::OnEnabled() {
  PATCHABLE(this);
  mText->OnWorldClick += {this, &ClickTest::OnHrefClick};
}

void ClickTest::OnDisabled() {
  PATCHABLE(this);
  // The text may already be gone by now, for instance while their object is being destroyed.
  if (mText) mText->OnWorldClick -= {this, &ClickTest::OnHrefClick};
}

void ClickTest::OnHrefClick(const std::string& type, const std::string& content, const std::string& param) {
  PATCHABLE(this, type, content, param);
}

}  // namespace game
