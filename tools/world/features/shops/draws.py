"""The draw of a card, for the price of a ticket, and that of bowls: one a day is free, others take goods or the price."""
import itertools

from feature import answer
from features import clock, items, store
from tables import pairs, table

DRAW, BOWLS = 890, 891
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


@answer(BOWLS)
def draw_bowls(session, tab, wants_free):
    role, free = session.role["properties"], table("draw_prize_free")[RULE]
    is_ten = table("draw_lotterytab")[tab].get("Isten") == "1"
    bowls = 10 if is_ten else 1
    [(item, amount)] = pairs(table("draw_prize_type_rule")[RULE].get("ConsumptionGoods"))
    [(currency, price)] = pairs(table("lucky_ticket")[RULE].get("Price"))
    if wants_free:
        if is_ten or clock.now() < role["NextFreeBowl"]:
            return
        session.change_role(NextFreeBowl=int(clock.now()) + int(free.get("Time")))
    elif not items.take(session, item, amount * bowls) and not store.charge(session, money=f"{currency}:{price * bowls}"):
        return
    session.change_role(Bowls=role["Bowls"] + bowls)
    inside = itertools.cycle([prize for prize in table("draw_item").values() if str(tab) in prize.get("Tab").split(":")])
    store.present(session, ";".join(f"{prize.get('ID')},{prize.get('ItemNum')},0" for prize in itertools.islice(inside, bowls)))
