/*
 * Runs purchases through the whole client against the play server and follows each order by the
 * text of local_order.json. An order is written there when it is paid, stays while no credit has
 * come, and is removed once the server's record names it. Orders belong to the role that paid, so
 * the tests switch between two roles to see who is credited.
 */
#include "ClientTest.h"
#include "app/events/ClientEventManager.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/MorvaneMgr.h"
#include "platform/channel/OrderFile.h"
#include "session/connection/NetManager.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

class PurchaseTest : public ClientTest {
 protected:
  static void Buy() { ChannelMgr::Instance->Purchase("jade_60", 1, "0.99", 0, 0, "", ""); }
  // "none" means that there is no file, while "[]" is a file whose last order has been removed.
  std::string Orders() { return ReadFile(mFolder / "local_order.json").value_or("none"); }
};

TEST_F(PurchaseTest, AnOrderOutlivesAKillAndIsCreditedOnceToTheRoleThatPaid) {
  mServer.Do({{"do", "role"}, {"name", "Other"}});
  ASSERT_TRUE(EnterGame(1));
  int64_t payer = RolePropQueryMgr::RGuid();
  // With the server silent the purchase is not confirmed, so the order is still in the file. Its
  // token is null there, because tokens are kept in ProtectedStore under "order " and the order's
  // id.
  mServer.Do({{"do", "silent"}, {"on", true}});
  Buy();
  Play(0.5);
  EXPECT_EQ(
      Orders(),
      fmt::format(
          R"([{{"channel":"google","orderId":"order-1","productId":"jade_60","token":null,"tag":0,"role":{}}}])",
          payer));

  ASSERT_TRUE(EnterGame(2));
  Play(31);
  EXPECT_EQ(mServer.Take("credited"), nullptr);

  ASSERT_TRUE(EnterGame(1));
  EXPECT_TRUE(PlayUntil([&] { return Orders() == "[]"; }));
  EXPECT_EQ(mServer.Take("credited")["role"], payer);
  // Take removes what it returns, so finding nothing here shows that there was no second credit.
  EXPECT_EQ(mServer.Take("credited"), nullptr);
  EXPECT_FALSE(ProtectedStore::Has("order order-1"));
}

TEST_F(PurchaseTest, APaymentWhoseResultTheAppMissedComesAgainForTheRoleThatPaid) {
  mServer.Do({{"do", "role"}, {"name", "Other"}});
  ASSERT_TRUE(EnterGame(1));
  int64_t payer = RolePropQueryMgr::RGuid();
  Buy();
  // No time is played between buying and changing the role, so the first role never handles the
  // payment's result.
  ASSERT_TRUE(EnterGame(2));
  Play(31);
  ASSERT_TRUE(EnterGame(1));
  EXPECT_TRUE(PlayUntil([&] { return Orders() == "[]"; }));
  EXPECT_EQ(mServer.Take("credited")["role"], payer);
}

TEST_F(PurchaseTest, EachStoreReportsItsPaymentAndSomeSendAReceipt) {
  ASSERT_TRUE(EnterGame());
  int paid = 0;
  ClientEventManager::Instance->AddEventListener("PaySuccessOrFailEvent",
                                                 [&](const Value& result) { paid += result.AsInt(); });
  // Each row holds the store, the sum expected from the pay events, and whether the server credits
  // a receipt. The sum is set back to 0 after each store.
  const std::tuple<CPlatform, int, bool> stores[] = {{CPlatform::Morvane_Huawei, 1, true},
                                                     {CPlatform::Morvane_Oppo, 1, false},
                                                     {CPlatform::Morvane_Vivo, 1, false},
                                                     {CPlatform::Mi, 0, false}};
  for (auto [store, events, hasReceipt] : stores) {
    MorvaneMgr::m_CurrentPlatform = store;
    Buy();
    Play(1);
    EXPECT_EQ(std::exchange(paid, 0), events) << int(store);
    EXPECT_EQ(mServer.Take("credited") != nullptr, hasReceipt) << int(store);
  }
  // The signature is the MD5 of the order number followed directly by the product, here "o" and
  // "jade_60".
  ChannelMgr::Instance->OnonApplePaySuccessCallback(
      fmt::format(R"({{"orderno": "o", "productid": "jade_60", "sign": "{}"}})", Md5::Of("ojade_60")));
  Play(1);
  EXPECT_EQ(mServer.Take("credited")["order"], "o");
  EXPECT_EQ(Orders(), "[]");
}

TEST_F(PurchaseTest, OrdersThatAreCreditedTogetherAreAllForgotten) {
  ASSERT_TRUE(EnterGame());
  for (const char* order : {"a", "b"}) ChannelMgr::Instance->SaveLocalOrder("google", order, "p", "token", 0);
  // Each row is a product and an order id. Both arrive in one message, so removing the first order
  // must not make the second be skipped.
  auto rows = nlohmann::json::parse(R"([["p", "a"], ["p", "b"]])");
  mServer.Do({{"do", "rows"}, {"id", {1, 1}}, {"record", "ChargeRewardRec"}, {"rows", rows}});
  EXPECT_TRUE(PlayUntil([&] { return Orders() == "[]"; })) << Orders();
}

TEST_F(PurchaseTest, ADamagedFileIsKeptAsideAndItsWholeOrdersAreRead) {
  // The text breaks off inside the second order, so only the first can be read. Its tag is the
  // text "4" and must come back as the number 4.
  std::string damaged =
      R"([{"channel":"huawei","orderId":"1","productId":"p","token":"old token","tag":"4"},{"chan)";
  OverwriteFile(mFolder / "local_order.json", damaged);
  ASSERT_TRUE(OrderFile::Write(OrderFile::Read()));
  EXPECT_EQ(Orders().find("old token"), std::string::npos);
  // The rewritten file no longer has the token, so after the restart it can only come from the
  // other store.
  RestartStores();
  OrderFile::Orders orders = OrderFile::Read();
  ASSERT_EQ(orders.size(), 1u);
  EXPECT_TRUE(orders[0]->token == "old token" && orders[0]->tag == 4);
  EXPECT_TRUE(std::ranges::any_of(std::filesystem::directory_iterator(mFolder),
                                  [&](auto& file) { return ReadFile(file) == damaged; }));
}

}  // namespace game
