"""What is offered for a time or for having bought gold: awards, packs, gifts, privileges and the round table."""
from collections import Counter

import records
from feature import answer, on
from features import clock, store
from tables import pairs, table

OFFERS = 894
TAKE, BUY_GIFT, BUY_RIGHT, TURN = range(1, 5)
AWARDS, FESTIVALS, ROUND_TABLE = range(1, 4)  # documents
GIFTS, RIGHTS = "LimitGiftRec", "VipRightRec"
HOUR, MONTH_CARD = 3600, "month_card"
FIRST_GIFT, THANKS, AFTER_IT = 1, 2, {1: 101}  # the last comes when the first wasn't bought
PAID_IN = {1: store.COPPER, 2: store.SILVER}  # what the rights yield

PROPERTIES = {"VipLevel": "dword", "MonthCard": "qword", "RoundTableTurns": "dword", "RoundTableFree": "dword"}
RECORDS = {GIFTS: ["qword", "qword"], RIGHTS: ["dword", "dword"]}
ROLE = {"properties": {"VipLevel": 0, "MonthCard": 0, "RoundTableTurns": 0, "RoundTableFree": 0},
        "records": {GIFTS: [], RIGHTS: [[right, 0] for right in table("vip_right")]}}

gifted = set()  # the roles and the gifts that they have been offered
free_turns = Counter()  # that were made, by role

AWARD, FESTIVAL, LEVEL = 11, 21, 3000
REWARDS = {(AWARD, 1): (60, "500003,1,1"), (AWARD, 2): (300, "500002,10,0;540002,1,1"), (FESTIVAL, 1): (0, "500001,3,1")}
TURNS = {1: "500001,3,1", 2: "500002,2,0", 4: "500003,1,1", 7: "540002,1,1"}  # the prizes
TURN_PRICE, GOLD_OF_TURN = 10, 60


def steps(activity, text):
    return "".join(f"<Step Index='{index}' Value1='{needed}' UIText='1#{text}' ItemArray='{items}'/>"
                   for (one, index), (needed, items) in REWARDS.items() if one == activity)


DOCUMENTS = {
    AWARDS: f"""<Object><Property ID="{AWARD}" State="1" ActivityType="7" TimerType="1" EndDate="6" UITitle="1#Offer_Patron"
        UIDesc="1#Offer_PatronAbout">{steps(AWARD, "Offer_Bought")}</Property></Object>""",
    FESTIVALS: f"""<Object><Property ID="{FESTIVAL}" State="1" ActivityType="30" TimerType="1" EndDate="6"
        ActivityName="Offer_Festival">{steps(FESTIVAL, "Offer_Festival")}</Property></Object>""",
    ROUND_TABLE: f"""<Object><Property State="1" TimerType="1" EndDate="7">
        <DrawCount><data Type="0" Value="{GOLD_OF_TURN}" Count="1"/>
          <data Type="1" CapitalType="{store.JADE}" Value="{TURN_PRICE}" Count="1"/></DrawCount>
        <Award>{"".join(f"<data Count='{turn}' ItemArray='{items}'/>" for turn, items in TURNS.items())}</Award>
      </Property></Object>""",
}
store.GIFTS.update({activity * 100 + step: reward for (activity, step), reward in REWARDS.items()})
store.GIFTS.update({LEVEL + level: (int(rule.get("UnlockPay")), store.reward(rule.get("UnlockItemPackge")))
                    for level, rule in table("vip_rule").items()})


@on("ready")
def describe(session):
    for kind, text in DOCUMENTS.items():
        session.send_custom(OFFERS, kind, text, ("int64", clock.OPENED), ("int64", clock.OPENED))


@answer(OFFERS, TAKE)
def take_pack(session, number):
    if number == store.FREE_PACK and not store.bought(session, number, "ChargShopLimitRec"):
        store.present(session, store.FREE_ITEMS)
        store.count_purchase(session, number, 1, "ChargShopLimitRec")


# Gifts for a short time: the first comes with the first victory.

@on("killed")
def offer_gift(session, _id):
    offer_once(session, FIRST_GIFT)


def offer_once(session, gift):
    role = session.rguid
    if (role, gift) not in gifted:
        gifted.add((role, gift))
        records.append(session, GIFTS, [gift, int(clock.now()) + HOUR])
        session.inform("Offer_New")


@on("paid")
def thank(session, product):
    """Who buys some gold is offered a present with the next."""
    gift = table("limit_time_gift_trigger")[THANKS]
    if product != table("charge_shop")[int(gift.get("ChargeShopId"))].get("ProductID"):
        return
    if not records.has(session, GIFTS, THANKS):
        return offer_once(session, THANKS)
    records.remove(session, GIFTS, THANKS)
    store.present(session, store.reward(gift.get("RewardId")))


@on("tick")
def end_gifts(session):
    for gift, ends in list(records.rows(session, GIFTS)):
        if ends <= clock.now():
            records.remove(session, GIFTS, gift)
            if gift in AFTER_IT:
                records.append(session, GIFTS, [AFTER_IT[gift], int(clock.now()) + HOUR])


@answer(OFFERS, BUY_GIFT)
def buy_gift(session, number):
    if not records.has(session, GIFTS, number):
        return
    again = table("limit_time_gift_reflec").get(number)
    gift = table("limit_time_gift_trigger")[int(again.get("RootID")) if again is not None else number]
    price = again if again is not None else gift
    if store.charge(session, money=f"{price.get('CapitalType')}:{price.get('Price')}"):
        records.remove(session, GIFTS, number)
        store.present(session, store.reward(gift.get("RewardId")))


# Privileges, for having bought gold.

@on("paid")
def rise(session, product):
    if product == MONTH_CARD:
        runs_out = max(session.role["properties"]["MonthCard"], int(clock.now()))
        session.change_role(MonthCard=runs_out + 30 * store.DAY)
    total = session.role["properties"]["SumPayGold"]
    reached = [level for level, rule in table("vip_rule").items() if total >= int(rule.get("UnlockPay"))]
    free = total // GOLD_OF_TURN - free_turns[session.rguid]
    session.change_role(VipLevel=max(reached, default=0), RoundTableFree=free)


@answer(OFFERS, BUY_RIGHT)
def buy_right(session, number):
    right, (_, times) = table("vip_right")[number], records.cells_of(session, RIGHTS, number)
    most = [int(count) for count in right.get("ValueArray").split(",")]
    role = session.role["properties"]
    more = int(right.get("SubscriptionCount", 0)) if role["MonthCard"] > clock.now() else 0
    if times >= most[min(role["VipLevel"], len(most) - 1)] + more:
        return session.inform("UI_Store_Tips_02")
    prices = pairs(right.get("ExchangeCosts"))
    price = next((price for count, price in prices if count >= times), prices[-1][1])
    if store.charge(session, money=f"{right.get('CapitalType')}:{price}"):
        store.pay(session, PAID_IN[number], -int(right.get("ExchangeValue")))
        records.change(session, RIGHTS, number, 1, times + 1)


@on("new day")
def renew_rights(session, _is_new_week):
    for right in table("vip_right"):
        records.change(session, RIGHTS, right, 1, 0)


@answer(OFFERS, TURN)
def turn(session, wants_free):
    role = session.role["properties"]
    if wants_free:
        if not role["RoundTableFree"]:
            return
        free_turns[role["RGuid"]] += 1
        session.change_role(RoundTableFree=role["RoundTableFree"] - 1)
    elif not store.charge(session, money=f"{store.JADE}:{TURN_PRICE}"):
        return
    session.change_role(RoundTableTurns=role["RoundTableTurns"] + 1)
    store.present(session, TURNS.get(role["RoundTableTurns"], "500001,1,0"))
