"""Further rows of the bag, for items or, without them, for money."""
from feature import answer
from features import items, store
from features.items import REQUEST
from tables import table

OPEN_ROWS, SLOTS = 14, 10

PROPERTIES = {"BagRows": "dword"}
ROLE = {"properties": {"BagRows": 0}}


@answer(REQUEST, OPEN_ROWS)
def open_rows(session, *_item):
    """For the bag's button, and for that of a Larger Bag."""
    opened = session.role["properties"]["BagRows"]
    row = table("expend_box_grid").get(opened + 1)
    if row is None:
        return session.inform("Bag_Full")
    if not items.has_level(session, row.get("Limit")):
        return
    item, amount = map(int, row.get("Item").split(","))
    if items.take(session, item, amount) or store.charge(session, "", row.get("Capital")):
        session.change_role(BagRows=opened + 1, BagGridCap=items.slots(session) + SLOTS)
