"""The draw of a card, for the price of a ticket, and that of bowls: one a day is free, others take goods or the price."""
import itertools

from feature import answer
from features import clock, items, store
from tables import pairs, table

DRAW, BOWLS = 890, 891
FREE, GOODS, MONEY = range(3)  # how bowls are paid
RULE = 1  # of the bowls, in the tables draw_prize_*
PROPERTIES = {"Bowls": "dword", "NextFreeBowl": "qword"}
ROLE = {"properties": {"Bowls": 0, "NextFreeBowl": 0}}
PRIZES = itertools.cycle(table("draw_item").values())


@answer(DRAW)
def draw(session, ticket):
    """Whoever can't pay is told of no prize."""
    if not store.charge(session, money=table("lucky_ticket")[ticket].get("Price")):
        return session.send_custom(DRAW, ("int64", 0), 0)
    prize = next(PRIZES)
    items.give(session, int(prize.get("ID")), int(prize.get("ItemNum")))
    session.send_custom(DRAW, ("int64", int(prize.get("ID"))), int(prize.get("ItemNum")))


def pay(session, way, bowls):
    """False when the role can't pay in this way."""
    if way == FREE:
        if bowls > 1 or clock.now() < session.role["properties"]["NextFreeBowl"]:
            return False
        session.change_role(NextFreeBowl=int(clock.now()) + int(table("draw_prize_free")[RULE].get("Time")))
        return True
    if way == GOODS:
        [(item, amount)] = pairs(table("draw_prize_type_rule")[RULE].get("ConsumptionGoods"))
        return items.take(session, item, amount * bowls)
    [(currency, price)] = pairs(table("lucky_ticket")[RULE].get("Price"))
    return store.charge(session, money=f"{currency}:{price * bowls}")


@answer(BOWLS)
def draw_bowls(session, tab, way):
    bowls = 10 if table("draw_lotterytab")[tab].get("Isten") == "1" else 1
    if not pay(session, way, bowls):
        return
    before = session.role["properties"]["Bowls"]
    session.change_role(Bowls=before + bowls)
    inside = [prize for prize in table("draw_item").values() if str(tab) in prize.get("Tab").split(":")]
    prizes = [inside[bowl % len(inside)] for bowl in range(before, before + bowls)]
    store.present(session, ";".join(f"{prize.get('ID')},{prize.get('ItemNum')},0" for prize in prizes))
