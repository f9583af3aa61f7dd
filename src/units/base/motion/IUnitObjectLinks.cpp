/*
 * Binds units to one another and keeps the binding through late models and absent targets. linkObj
 * is this unit's own link to its target; bLinkNpcList holds the links of others to this unit, and
 * cacheLinkNpcList those waiting for its body. A link succeeds once its target is known and its
 * own unit has had a model. Whichever is missing is waited for, the target through ObjAddOrRemove
 * and the model through the listeners that OnCreateCallback runs. A target that goes away suspends
 * the link, which resumes when the same target returns.
 */
#include "actions/links/FollowObj.h"
#include "actions/links/LinkNpcManager.h"
#include "engine/core/Lists.h"
#include "engine/scene/Component.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

using Links = std::vector<Own<LinkNpcManager>>;

// The member pointer chooses which end of the link is compared, so one search serves both lookups.
// The first match wins.
LinkNpcManager* FirstLink(const Links& links, ObjID LinkNpcManager::*end, const ObjID& id) {
  for (const Own<LinkNpcManager>& link : links)
    if (link && link.Get()->*end == id) return link.Get();
  return nullptr;
}

// As they are now: what is done to one may end links.
std::vector<Ref<IUnitObject>> FollowersOf(const Links& links) {
  std::vector<Ref<IUnitObject>> followers;
  for (const Own<LinkNpcManager>& link : links)
    if (link) followers.push_back(link->self);
  return followers;
}

}  // namespace

void IUnitObject::StartLink(const ObjID& targetIdent, const Vector3& offset, float orient) {
  PATCHABLE(this, targetIdent, offset, orient);
  UnitObjectManager& units = *UnitObjectManager::Instance;
  // Removing the callback before adding it keeps a single registration however often a link is
  // started.
  units.RemoveAddOrRemoveObjCall({this, &IUnitObject::ObjAddOrRemove});
  units.AddAddOrRemoveObjCall({this, &IUnitObject::ObjAddOrRemove});
  if (!linkObj) linkObj = Make<LinkNpcManager>();
  Own<LinkNpcManager> link = linkObj;
  // A thing in somebody's hands may stay there; other links have changed the target, and would do so twice.
  const bool staysInHand = link->linkType == LinkType::Carry && link->targetObjID == targetIdent;
  if (link->linkState == LinkState::SUCCESS && !staysInHand) link->UnLink();

  link->offset = offset;
  link->orient = orient;
  link->targetObjID = targetIdent;
  link->selfObjId = mIdent;
  link->linkState = LinkState::START;
  link->target = units.FindUnitObject(targetIdent);
  // A missing target isn't an error: the mark lets ObjAddOrRemove complete the link when a unit
  // with that ident appears.
  link->isLose = !link->target;
  if (link->target) CompleteLinkWithModel();
}

void IUnitObject::CompleteLinkWithModel() {
  if (HasHadModel()) return LinkSuccess();
  linkObj->linkState = LinkState::START;
  LinkListener complete(this, &IUnitObject::OnLinkCallBack);
  // The listener is taken off before it is added, so repeated starts leave it in the list once.
  linkListener = linkListener - complete + complete;
}

void IUnitObject::LinkSuccess() {
  PATCHABLE(this);
  Own<LinkNpcManager> link = linkObj;
  if (!link || !link->target) return;
  // Set before the target hears of the link, because OnLinkToCallBack drops links without a self
  // and BUnLink ignores them.
  link->self = this;
  link->linkState = LinkState::SUCCESS;
  link->target->BLinkTo(link);
  link->SetLinkObjPos();
}

void IUnitObject::UnLink() {
  PATCHABLE(this);
  Own<LinkNpcManager> link = linkObj;
  if (!link) return;
  // Marked as ended first, so that whatever the link's own UnLink calls finds the new state.
  link->linkState = LinkState::END;
  link->UnLink();
  linkObj = nullptr;
  UnitObjectManager::Instance->RemoveAddOrRemoveObjCall({this, &IUnitObject::ObjAddOrRemove});
}

// Unlike UnLink, this clears both directions and the waiting listeners. Links that others hold to
// this unit are just released from the lists, without a call to their UnLink.
void IUnitObject::RemoveLinkData() {
  PATCHABLE(this);
  if (Own<LinkNpcManager> link = linkObj) link->UnLink();
  linkObj = nullptr;
  bLinkNpcList.clear();
  cacheLinkNpcList.clear();
  linkToListener = linkListener = nullptr;
  UnitObjectManager::Instance->RemoveAddOrRemoveObjCall({this, &IUnitObject::ObjAddOrRemove});
}

void IUnitObject::BLinkTo(const Own<LinkNpcManager>& link) {
  PATCHABLE(this, link);
  if (!link) return;
  // With a body the link is taken in at once; otherwise it waits in the cache until
  // OnLinkToCallBack moves it over.
  if (HasHadModel()) return AddOnce(bLinkNpcList, link);
  AddOnce(cacheLinkNpcList, link);
  LinkListener attach(this, &IUnitObject::OnLinkToCallBack);
  linkToListener = linkToListener - attach + attach;
}

void IUnitObject::BUnLink(LinkNpcManager* link) {
  PATCHABLE(this, link);
  if (!link || !link->self) return;
  // The link may be in either list, depending on whether this unit had a body when it was bound.
  for (Links* links : {&bLinkNpcList, &cacheLinkNpcList})
    std::erase_if(*links, [&](const Own<LinkNpcManager>& each) { return each.Get() == link; });
}

void IUnitObject::OnCreateCallback() {
  PATCHABLE(this);
  if (linkObj && linkObj->linkState == LinkState::START) linkListener();
  if (!cacheLinkNpcList.empty()) linkToListener();
}

void IUnitObject::OnLinkCallBack() {
  PATCHABLE(this);
  if (HasHadModel()) LinkSuccess();
  linkListener = nullptr;
}

void IUnitObject::OnLinkToCallBack() {
  PATCHABLE(this);
  if (!HasHadModel()) return;
  // The cache is emptied before the walk, so a link that arrives meanwhile goes into a fresh list
  // and doesn't disturb the loop.
  for (const Own<LinkNpcManager>& link : std::exchange(cacheLinkNpcList, {}))
    if (link && link->self) AddOnce(bLinkNpcList, link);
}

void IUnitObject::ObjAddOrRemove(IUnitObject* obj, bool flag) {
  PATCHABLE(this, obj, flag);
  // The flag is true for a unit that appears and false for one that leaves. It must equal isLose,
  // so an appearance counts while the target is lost and a departure while it is present; a
  // repeated notice changes nothing.
  if (!linkObj || !obj || obj->mIdent != linkObj->targetObjID || flag != linkObj->isLose) return;
  linkObj->isLose = !flag;
  linkObj->target = flag ? obj : nullptr;
  if (flag) {
    CompleteLinkWithModel();
    // linkObj is tested again because completing the link may have ended it. If LinkSuccess has
    // already bound the link, AddOnce keeps it from being listed twice.
    if (HasHadModel() && linkObj) obj->BLinkTo(linkObj);
  } else {
    // linkObj itself is kept with its target's ident, which is what a later return is matched
    // against.
    linkObj->linkState = LinkState::Null;
    if (linkObj->fallowObj) linkObj->fallowObj->EndFallow();  // the target's body goes back to its pool
  }
}

LinkNpcManager* IUnitObject::GetLinkObj(const ObjID& id) const {
  PATCHABLE(this, id);
  return FirstLink(bLinkNpcList, &LinkNpcManager::selfObjId, id);
}

LinkNpcManager* IUnitObject::GetTargetLinkObj(const ObjID& id) const {
  PATCHABLE(this, id);
  return FirstLink(bLinkNpcList, &LinkNpcManager::targetObjID, id);
}

// bLinkNpcList holds links made to this unit, so the first one aimed at its own ident leads to the
// unit attached to it. Null if there is none.
IUnitObject* IUnitObject::AttachedUnit() const {
  LinkNpcManager* link = GetTargetLinkObj(mIdent);
  return link ? link->self.Get() : nullptr;
}

void IUnitObject::BLinkObjMove(const Vector3& nextPos, float speed, bool bPlayMove, bool bChangeOrient) {
  PATCHABLE(this, nextPos, speed, bPlayMove, bChangeOrient);
  // Walks over a copy, since a move may end links and change the list. Each follower is tested
  // just before its turn because an earlier move may have removed it.
  for (const Ref<IUnitObject>& follower : FollowersOf(bLinkNpcList))
    if (follower) follower->Move(nextPos, speed, bPlayMove, bChangeOrient);
}

void IUnitObject::BLinkObjRotation(const Quaternion& rotation) {
  PATCHABLE(this, rotation);
  for (const Ref<IUnitObject>& follower : FollowersOf(bLinkNpcList))
    if (follower) follower->SetRotation(rotation);
}

// Followers get the same place and angle as passed in, without their link's offset being added
// here.
void IUnitObject::BLinkObjOnLocation(const Vector3& vecDest, float orient) {
  PATCHABLE(this, vecDest, orient);
  for (const Ref<IUnitObject>& follower : FollowersOf(bLinkNpcList))
    if (follower) follower->OnLocation(vecDest, orient);
}

}  // namespace game
