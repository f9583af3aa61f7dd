"""The funds, each bought once: the opening fund pays on the server's first seven days, the level fund at its levels."""
import records
from feature import answer, on
from features import clock, store
from tables import table

FUND, ANSWER = 926, 139
OPENING, LEVELS = 1, 4
PRODUCT, PRICES = "fund_open", {OPENING: 680, LEVELS: 100}  # in gold
STEPS, CLAIMED = "fund_sporvek_rec", 2
REWARDS = [store.GIFTS[gift][1] for gift in (1, 1, 2, 1, 1, 2, 3)]  # as open_server_fund has them

PROPERTIES = {"FundBuyFlag": "dword"}
RECORDS = {STEPS: ["dword", "qword", "dword"]}  # step, value, state
ROLE = {"properties": {"FundBuyFlag": 0}, "records": {STEPS: [[step, 0, 0] for step in table("level_fund")]}}

claimed = {}  # a bit for each day, by role


def is_bought(session, kind=OPENING):
    return session.role["properties"]["FundBuyFlag"] >> kind & 1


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
    if kind in PRICES and not is_bought(session, kind):
        if not store.pay(session, store.GOLD, PRICES[kind]):
            return session.inform("UI_Money_004")
        grant(session, kind)


def grant(session, kind):
    session.change_role(FundBuyFlag=session.role["properties"]["FundBuyFlag"] | 1 << kind)


@on("paid")
def hand_over(session, product):
    if product == PRODUCT:
        grant(session, OPENING)


@answer(FUND, 4)
def claim_step(session, step):
    row = table("level_fund")[step]
    is_due = is_bought(session, LEVELS) and session.role["properties"]["Level"] >= int(row.get("Level"))
    if is_due and records.cells_of(session, STEPS, step)[2] != CLAIMED:
        records.change(session, STEPS, step, 2, CLAIMED)
        store.pay(session, store.GOLD, -int(row.get("Money")))
