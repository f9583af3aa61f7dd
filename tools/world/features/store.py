"""The role's money, the store's shops, and what is sold for real money."""
from collections import Counter, namedtuple

import records
from feature import answer, command, on
from features import clock
from features.items import count, count_spare, give_all, has_use, take
from tables import pairs, table, triples

SHOP, PAY = 461, 462  # the client's messages
GOODS, DOCUMENTS, CHANGED, OBTAINED = 450, 80, 13, 490  # the server's
COPPER, SILVER, JADE, GOLD = range(4)
CURRENCIES = 16
ARENA, HEROIC, CONTRIBUTION, HUNT, RENOWN = range(5, 10)  # the third one to the guild
EXCHANGE = 5  # a tab whose sub-tabs are the shops of shop_exchange_manage
WEEKLY = [(1, 2), (EXCHANGE, 3)]
COINS = {39999911: COPPER, 39999912: SILVER, 39999913: JADE, 39999914: GOLD, 39999915: ARENA, 39999916: HEROIC,
         39999917: CONTRIBUTION, 39999919: HUNT, 39999920: RENOWN}  # the items that stand for them
DAY = 86400

PROPERTIES = {"SumPayGold": "qword"}
RECORDS = {
    "capital_rec": ["dword", "byte", "qword", "qword"],  # row, currency, amount, history
    "ShopLimitRec": ["qword", "dword"],  # goods, pieces bought
    "RandomLimitShopRec": ["qword", "dword"],
    "ChargShopLimitRec": ["qword", "dword"],
    "KVRec": ["string", "string"],
    "global_shop_config_redpoint_rec": ["dword", "dword", "dword"],  # tab, sub-tab, seen
    "RandomShopRedRec": ["dword", "dword", "qword"],  # tab, sub-tab, when it was filled up
}
REFILLED, NEVER = (1, 3), 2**40  # a sub-tab
PURSE = {COPPER: 1500, SILVER: 200, JADE: 50, GOLD: 30}
ROLE = {"properties": {"SumPayGold": 0},
        "records": {"capital_rec": [[kind, kind, *[PURSE.get(kind, 0)] * 2] for kind in range(CURRENCIES)],  # the client takes the row for the currency
                    "ShopLimitRec": [], "RandomLimitShopRec": [], "ChargShopLimitRec": [], "KVRec": [],
                    "global_shop_config_redpoint_rec": [[1, 4, 0]], "RandomShopRedRec": [[*REFILLED, NEVER]]}}

# The last sort of a sub-tab is never offered.
VERSION = "1"
MENU = f"""<ShopFrame Version="{VERSION}">
  <MainFrame ID="1" MainType="1">
    <SubFrame SubType="1" SubTypeDesc="Store_Tab_Daily">
      <SortFrame SortType="0" SortTypeDesc="UI_Store_015"/><SortFrame SortType="1" SortTypeDesc="Store_Sort_Medicine"/>
      <SortFrame SortType="2" SortTypeDesc="Store_Sort_Materials"/><SortFrame SortType="3"/>
    </SubFrame>
    <SubFrame SubType="2" SubTypeDesc="Store_Tab_Weekly"/><SubFrame SubType="3" SubTypeDesc="Store_Tab_Gifts"/>
    <SubFrame SubType="4" SubTypeDesc="Store_Tab_Sale"/>
  </MainFrame>
  <MainFrame ID="2" MainType="2"><SubFrame SubType="1" SubTypeDesc="Store_Tab_Daily"/></MainFrame>
  <MainFrame ID="3" MainType="3">
    <SubFrame SubType="1" SubTypeDesc="Store_Tab_Daily"/><SubFrame SubType="2" SubTypeDesc="Store_Tab_Gifts"/>
    <SubFrame SubType="3" SubTypeDesc="Store_Tab_Sale"/>
  </MainFrame>
  <MainFrame ID="4" MainType="4">
    <SubFrame SubType="1" SubTypeDesc="UI_Store_004"/><SubFrame SubType="2" SubTypeDesc="Store_Tab_Rewards"/>
    <SubFrame SubType="3" SubTypeDesc="Store_Tab_Packs"/>
  </MainFrame>
</ShopFrame>"""

Goods = namedtuple("Goods", "tab sub_tab items currency price limit percent sort gift days in_all",
                   defaults=[0, 100, 0, "", 0, 0])
TRAVELLER = {"items": "500001,5,1,500002,2,0,500003,1,1", "gift": "0#Traveller's pack"}
STOCK = {
    101: Goods(1, 1, "500001,1,0", COPPER, 50, sort=1),
    102: Goods(1, 1, "500002,1,1", COPPER, 150, limit=3, percent=80, sort=2),
    103: Goods(1, 1, "500003,1,0", SILVER, 120, limit=1),
    104: Goods(1, 1, "500001,1,1", JADE, 2, sort=1),
    105: Goods(1, 1, "500003,1,0", GOLD, 40),
    106: Goods(1, 1, "500011,1,0", COPPER, 50, sort=1),
    121: Goods(1, 2, "500002,1,0", SILVER, 10, limit=10),
    122: Goods(1, 2, "540001,1,0", COPPER, 200, limit=10),
    123: Goods(1, 2, "550001,1,0", COPPER, 200, limit=10),
    125: Goods(1, 2, "500006,1,0", COPPER, 500, limit=1),
    126: Goods(1, 2, "500007,1,0", COPPER, 150, limit=10),
    151: Goods(1, 2, "510002,1,0", JADE, 2),
    152: Goods(1, 2, "510003,1,0", JADE, 4),
    153: Goods(1, 2, "510004,1,0", JADE, 1),
    154: Goods(1, 2, "520001,1,0", COPPER, 300),
    155: Goods(1, 2, "520002,1,0", COPPER, 300),
    127: Goods(1, 2, "500010,2,0", COPPER, 120, limit=10),
    128: Goods(1, 2, "500009,1,0", SILVER, 5, limit=1),
    124: Goods(1, 2, "500004,1,0", SILVER, 40, limit=2),
    129: Goods(1, 2, "500012,1,0", COPPER, 150, limit=10),
    130: Goods(1, 2, "31300002,1,0", SILVER, 60, limit=1),
    156: Goods(1, 2, "20010004,1,0", GOLD, 12, limit=3),
    131: Goods(1, 3, currency=SILVER, price=100, limit=1, percent=70, in_all=2, **TRAVELLER),
    141: Goods(1, 4, "500003,1,1", COPPER, 900, limit=2, percent=50, days=2),
    201: Goods(2, 1, "500002,1,1", JADE, 5),
    202: Goods(2, 1, "500003,1,1", JADE, 45),
    301: Goods(3, 1, "500003,1,0", GOLD, 30, percent=90),
    311: Goods(3, 2, currency=GOLD, price=25, **TRAVELLER),
    511: Goods(EXCHANGE, 1, "500001,3,0", SILVER, 15, limit=5),
    512: Goods(EXCHANGE, 1, "500002,2,0", SILVER, 18, limit=3),
    531: Goods(EXCHANGE, 3, "500003,1,0", SILVER, 60, limit=1),
    571: Goods(EXCHANGE, 7, "540001,1,0", CONTRIBUTION, 10, limit=3),
    572: Goods(EXCHANGE, 7, "500005,2,1", CONTRIBUTION, 20),
    573: Goods(EXCHANGE, 7, "500004,1,1", CONTRIBUTION, 80, limit=1),
    581: Goods(EXCHANGE, 8, "500003,1,1", ARENA, 20, limit=3),
    582: Goods(EXCHANGE, 8, "540002,1,1", HUNT, 20, limit=3),
    583: Goods(EXCHANGE, 8, "500004,1,1", HEROIC, 15, limit=1),
    584: Goods(EXCHANGE, 8, "550002,1,1", RENOWN, 10, limit=1),
}
PACKS = {"pack_weekend": (401, "500001,10,1,500003,2,1"), "pack_traveller": (402, "500001,5,1,500002,5,0")}
GRACE = 3  # seconds, in which an open store hears of the new week's pack before the old one ends
FREE_PACK, FREE_ITEMS = 403, "500001,2,1"


def reward(number):
    """Its items, as give_all takes them."""
    return table("reward")[int(number)].get("DefaultItemList")


GOLD_OF = {row.get("ProductID"): row.get("ItemList1") for row in table("charge_shop").values() if row.get("ItemList1")}
# What is claimed for having bought so much gold. Other features add theirs.
GIFTS = {number: (int(gift.get("need_num")), reward(gift.get("items"))) for number, gift in table("store_gift").items()}

ever_bought = Counter()


def owned(session, currency):
    return records.cells_of(session, "capital_rec", currency)[2]


def pay(session, currency, amount):
    """Takes money from the role, or gives it some for a negative amount. False when it has too little."""
    left = owned(session, currency) - amount
    if left >= 0:
        records.change(session, "capital_rec", currency, 2, left)
    if amount < 0:
        records.change(session, "capital_rec", currency, 3, records.cells_of(session, "capital_rec", currency)[3] - amount)
    return left >= 0


def can_pay(session, money):
    """Whether the role has a price as the tables have it. The player is told when it hasn't."""
    if any(owned(session, currency) < amount for currency, amount in pairs(money)):
        return session.inform("Refused_Money")
    return True


def charge(session, items="", money=""):
    """Takes a price as the tables have it, all of it or, after telling the player so, nothing."""
    needed = Counter()
    for item, amount in pairs(items):
        needed[item] += amount
    if any(count(session, item) < amount for item, amount in needed.items()):
        return session.inform("Refused_Items")
    if any(count_spare(session, item) < amount for item, amount in needed.items()):
        return session.inform("Refused_Gems")
    if not can_pay(session, money):
        return None
    return all([take(session, *one) for one in needed.items()] + [pay(session, *one) for one in pairs(money)])


@on("earned")
def earn(session, item, amount):
    if item in COINS:
        pay(session, COINS[item], -amount)


def present(session, items):
    """Gives them all, and tells the player."""
    if items:
        give_all(session, items)
        session.send_custom(OBTAINED, items)


def limits_of(number):
    """The record that counts these goods."""
    return "RandomLimitShopRec" if STOCK[number][:2] == REFILLED else "ShopLimitRec"


def bought(session, number, record=""):
    return dict(records.rows(session, record or limits_of(number))).get(number, 0)


def count_purchase(session, number, pieces, record=""):
    record = record or limits_of(number)
    if not records.has(session, record, number):
        records.append(session, record, [number, pieces])
    else:
        records.change(session, record, number, 1, bought(session, number, record) + pieces)


discounts = []  # function(session, goods), the percents that other features take off


def percent(session, goods):
    """Of the price, that the role pays."""
    return goods.percent - sum(less(session, goods) for less in discounts)


def end_of_sale(goods):
    return clock.OPENED + goods.days * DAY if goods.days else 0


def is_on_sale(goods):
    return not goods.days or clock.now() < end_of_sale(goods)


@answer(SHOP, 1)
def list_goods(session, tab, sub_tab, sort):
    chosen = {number: goods for number, goods in STOCK.items()
              if goods[:2] == (tab, sub_tab) and sort in (0, goods.sort) and is_on_sale(goods)}
    values = []
    for number, goods in chosen.items():
        values += [("int64", number), tab, sub_tab, goods.items, goods.currency, ("int64", goods.price), goods.limit,
                   percent(session, goods), "gift_box" if goods.gift else "", bought(session, number), goods.gift, ("int64", end_of_sale(goods)),
                   ("int64", 0), int((tab, sub_tab) in WEEKLY), int(bool(goods.gift)), 0, goods.in_all]
    session.send_custom(GOODS, 1, tab, sub_tab, sort, len(chosen), *values)
    if (tab, sub_tab) == REFILLED:
        records.set_cell(session, "RandomShopRedRec", 0, 2, NEVER)


@answer(SHOP, 2)
def buy(session, number, pieces):
    goods, role = STOCK[number], session.rguid
    if pieces < 1 or not is_on_sale(goods):
        return session.inform("Store_Refused")
    if any(limit and before + pieces > limit for limit, before in (
            (goods.limit, bought(session, number)), (goods.in_all, ever_bought[role, number]))):
        return session.inform("UI_Store_Tips_02")
    if not all(has_use(session, item) for item, *_ in triples(goods.items)):
        return
    if not charge(session, money=f"{goods.currency}:{goods.price * percent(session, goods) // 100 * pieces}"):
        return
    give_all(session, goods.items, pieces)
    ever_bought[role, number] += pieces
    if goods.limit:
        count_purchase(session, number, pieces)
    session.inform("Store_Bought")


@answer(SHOP, 3)
def send_menu(session, known_version):
    if known_version != VERSION:
        session.send_custom(DOCUMENTS, 2, MENU)


@answer(SHOP, 5)
def see_dot(session, tab, sub_tab):
    for row, dot in enumerate(records.rows(session, "global_shop_config_redpoint_rec")):
        if dot[:2] == [tab, sub_tab]:
            records.set_cell(session, "global_shop_config_redpoint_rec", row, 2, 1)


@on("tick")
def put_out_dots(session):
    """Those of sales that have ended."""
    for tab, sub_tab, seen in records.rows(session, "global_shop_config_redpoint_rec"):
        if not seen and not any(goods[:2] == (tab, sub_tab) and is_on_sale(goods) for goods in STOCK.values()):
            see_dot(session, tab, sub_tab)


def send_packs(session):
    (weekend, weekend_items), (traveller, traveller_items) = PACKS.values()
    ended = 1000  # so the store doesn't list what is sold among the offers
    session.send_custom(DOCUMENTS, 1, f"""<Object><Property ID="{weekend}" GoodsName="1#Store_Pack_Weekend" MainType="4"
        SubType="3" ProductID="pack_weekend" Price="1.99" LimitCount="1" LimitType="1" ItemList1="{weekend_items}"
        DeadlineTime="{(clock.end_of_week() + GRACE) * 1000}"/>
      <Property ID="{traveller}" GoodsName="1#Store_Gift_Traveller" MainType="5" SubType="1" ProductID="pack_traveller"
        Price="2.99" Discount="70" LimitCount="1" ItemList1="{traveller_items}" DeadlineTime="{ended}"/>
      <Property ID="{FREE_PACK}" GoodsName="1#Offer_FreePack" MainType="5" SubType="1" Price="0"
        LimitCount="1" ItemList1="{FREE_ITEMS}" DeadlineTime="{ended}"/></Object>""")


@answer(PAY, 5)
def choose_tab(session):
    """The last request of a store that opens: now it knows enough to choose its tab."""
    send_packs(session)
    session.send_custom(GOODS, 3)


@answer(PAY, 6)
def claim_gift(session, number):
    (needed, items), taken = GIFTS[number], [f"PayReward{number}", "1"]
    if session.role["properties"]["SumPayGold"] >= needed and taken not in records.rows(session, "KVRec"):
        present(session, items)
        records.append(session, "KVRec", taken)


@on("paid")
def hand_over(session, product):
    if gold := GOLD_OF.get(product):
        present(session, gold)
        [(_, amount)] = pairs(gold)
        session.change_role(SumPayGold=session.role["properties"]["SumPayGold"] + amount)
    elif product in PACKS:
        pack, items = PACKS[product]
        present(session, items)
        count_purchase(session, pack, 1, "ChargShopLimitRec")


@on("new day")
def refill(session, is_new_week):
    """The limits begin anew."""
    records.clear(session, "RandomLimitShopRec")
    for number, _ in list(records.rows(session, "ShopLimitRec")):
        if is_new_week or STOCK[number][:2] not in WEEKLY:
            records.remove(session, "ShopLimitRec", number)
    if is_new_week:
        weekend = PACKS["pack_weekend"][0]
        if records.has(session, "ChargShopLimitRec", weekend):  # an open store hears of a changed row, not of a removed one
            records.change(session, "ChargShopLimitRec", weekend, 1, 0)
        send_packs(session)  # before the change of a red dot, with which an open store lays out its sub-tabs again
    records.set_cell(session, "RandomShopRedRec", 0, 2, int(clock.now()) - 1)
    session.send_custom(CHANGED)


@command("money")
def money(session, currency, amount):
    """The role gets money."""
    pay(session, currency, -amount)
