"""The draw of a card, for the price of a ticket."""
import itertools

from feature import answer
from features import store
from tables import table

DRAW = 890
PRIZES = itertools.cycle(table("draw_item").values())


@answer(DRAW)
def draw(session, ticket):
    currency, price = map(int, table("lucky_ticket")[ticket].get("Price").split(":"))
    if not store.pay(session, currency, price):
        return session.send_custom(DRAW, ("int64", 0), 0)
    prize = next(PRIZES)
    store.deliver(session, f"{prize.get('ID')},{prize.get('ItemNum')},0")
    session.send_custom(DRAW, ("int64", int(prize.get("ID"))), int(prize.get("ItemNum")))
