"""The opening fund: bought once, it pays on each of the server's first seven days."""
from feature import answer, on
from features import clock, store

FUND, ANSWER = 926, 139
OPENING, PRODUCT, GOLD_PRICE = 1, "fund_open", 680
REWARDS = [store.GIFTS[gift][1] for gift in (1, 1, 2, 1, 1, 2, 3)]  # as open_server_fund has them

PROPERTIES = {"FundBuyFlag": "dword"}
ROLE = {"properties": {"FundBuyFlag": 0}}

claimed = {}  # a bit for each day, by role


def is_bought(session):
    return session.role["properties"]["FundBuyFlag"] >> OPENING & 1


@answer(FUND, 2)
def tell(session, kind):
    session.send_custom(ANSWER, 2, kind, clock.OPENED + 7 * store.DAY, claimed.get(session.role["properties"]["RGuid"], 0))


@answer(FUND, 3)
def claim(session, day):
    role = session.role["properties"]["RGuid"]
    if is_bought(session) and clock.now() >= clock.OPENED + (day - 1) * store.DAY and not claimed.get(role, 0) >> day & 1:
        claimed[role] = claimed.get(role, 0) | 1 << day
        store.deliver(session, REWARDS[day - 1])
        session.send_custom(ANSWER, 3, OPENING, day)


@answer(FUND, 7)
def buy(session, kind):
    if kind == OPENING and not is_bought(session) and store.pay(session, store.GOLD, GOLD_PRICE):
        grant(session, PRODUCT)


@on("paid")
def grant(session, product):
    if product == PRODUCT:
        flags = session.role["properties"]["FundBuyFlag"] | 1 << OPENING
        session.change_role(FundBuyFlag=flags)
