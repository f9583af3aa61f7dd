"""Further rows of the bag, for items or, without them, for money."""
from feature import answer
from features import items, store
from features.items import REQUEST
from tables import table

OPEN_ROWS, SLOTS = 14, 10

PROPERTIES = {"BagRows": "dword"}
ROLE = {"properties": {"BagRows": 0}}


def next_row(session):
    return table("expend_box_grid").get(session.role["properties"]["BagRows"] + 1)


def is_full(session, item):
    if items.CATALOGUE[item].get("Script") == "BagExpansion" and next_row(session) is None:
        return "Bag_Full"


items.objections.append(is_full)


@answer(REQUEST, OPEN_ROWS)
def open_rows(session, *_item):
    """For the bag's button, and for that of a Larger Bag."""
    row = next_row(session)
    if row is None:
        return session.inform("Bag_Full")
    if not items.has_level(session, row.get("Limit")):
        return
    item, amount = map(int, row.get("Item").split(","))
    if items.take(session, item, amount) or store.charge(session, "", row.get("Capital")):
        session.change_role(BagRows=session.role["properties"]["BagRows"] + 1, BagGridCap=items.slots(session) + SLOTS)
