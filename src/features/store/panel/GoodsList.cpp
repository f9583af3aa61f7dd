/*
 * Turns the server's flat message into a list of goods. Read walks over it in blocks of equal
 * length, ReadGoodsAt takes the values of one block in the order they were sent, and CompleteGoods
 * then derives the item, icon, name and flags from them. ReadGiftItems splits the text of items,
 * both for a single item here and for callers that want all items of a gift.
 */
#include "features/store/panel/GoodsList.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/store/ServerXml.h"
#include "net/values/VarList.h"

namespace game {

namespace {

// Goods number n, from 0, starts at 7 + 17 * n, so the third starts at 41. The 17 must equal the
// number of reads in ReadGoodsAt, or every later block is read out of place.
constexpr int kFirstGoodsValue = 7, kValuesOfGoods = 17;
constexpr size_t kPiecesOfItem = 3;

// What follows from the values as they were sent.
void CompleteGoods(StoreGoodsItemData& goods) {
  // "501,2,1" is a single item: id 501, two pieces, bind state 1. A longer text is a gift of
  // several items, which goes by the id of the goods. With fewer pieces the item's fields keep
  // their defaults.
  size_t pieces = Split(goods.itemStr, ',').size();
  if (pieces == kPiecesOfItem) {
    Own<ItemListData> item = ReadGiftItems(goods.itemStr).front();
    goods.itemId = item->itemId;
    goods.itemNum = item->itemNum;
    goods.bindState = item->bindState;
  } else if (pieces > kPiecesOfItem) {
    goods.itemId = goods.goodsId;
  }

  // Without an icon from the server the configuration supplies one, so itemId must be settled
  // first. The quality is only there because the call asks for it.
  if (int quality = 0; goods.giftIcon.empty()) {
    CopyDataProvider::GetConfigItem(goods.itemId, quality, goods.giftIcon);
  } else {
    goods.giftIcon = "Textures/Item/" + goods.giftIcon;
  }
  // A flag of 1 marks the text as a key to look up; with another flag it is the name itself. A
  // name without a flag stays as sent.
  if (auto name = FlaggedText::Of(goods.giftName))
    goods.giftName =
        GameTools::IntParse(name->flag) == 1 ? TextData::GetCharacterByLua(name->text) : name->text;
  goods.IsGiftType = goods.GiftType == 1;
  // Goods without a limit never sell out.
  goods.isSoldOut = goods.HasLimit() && goods.Remaining() == 0;
}

Own<StoreGoodsItemData> ReadGoodsAt(const VarList& message, int at) {
  auto goods = Make<StoreGoodsItemData>();
  goods->goodsId = message.GetInt64(at++);
  goods->type = message.GetInt(at++);
  goods->gridtype = message.GetInt(at++);
  goods->itemStr = message.GetString(at++);
  goods->capitalType = message.GetInt(at++);
  goods->price_num = message.GetInt64(at++);
  goods->stopBuy_num = message.GetInt(at++);
  goods->discount = message.GetInt(at++);
  goods->giftIcon = message.GetString(at++);
  goods->alreadyBuyNum = message.GetInt(at++);
  goods->giftName = message.GetString(at++);
  goods->time = message.GetInt64(at++);
  goods->beginTime = message.GetInt64(at++);
  goods->limitType = message.GetInt(at++);
  goods->GiftType = message.GetInt(at++);
  goods->BgMask = message.GetInt(at++);
  goods->subLimitNum = message.GetInt(at++);
  // Comes last because it needs the values read above, such as GiftType.
  CompleteGoods(*goods);
  return goods;
}

}  // namespace

GoodsList GoodsList::Read(const VarList& message) {
  GoodsList list{message.GetInt(3), message.GetInt(4), {}};
  int count = message.GetInt(6);
  // The signed size keeps the comparison right for a negative count, which gives an empty list.
  for (int at = kFirstGoodsValue; at < message.GetCount() && std::ssize(list.goods) < count;
       at += kValuesOfGoods)
    list.goods.push_back(ReadGoodsAt(message, at));
  if (!list.goods.empty()) list.goods.front()->isSelect = true;
  return list;
}

std::vector<Own<ItemListData>> ReadGiftItems(const std::string& text) {
  const auto pieces = ReadDelimited<std::vector<std::string>>(text, ",");
  std::vector<Own<ItemListData>> items;
  // "7,1,0,8,2" has five pieces: 0 + 3 fits, 3 + 3 doesn't, so one item is read. Adding on the
  // left also avoids the wrap that subtracting from a small unsigned size would bring.
  for (size_t at = 0; at + kPiecesOfItem <= pieces.size(); at += kPiecesOfItem) {
    ItemListData& item = *items.emplace_back(Make<ItemListData>());
    item.itemId = GameTools::LongParse(pieces[at]);
    item.itemNum = GameTools::IntParse(pieces[at + 1]);
    item.bindState = GameTools::IntParse(pieces[at + 2]);
  }
  return items;
}

}  // namespace game
