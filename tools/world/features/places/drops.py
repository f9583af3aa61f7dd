"""What units drop, and the client's reports that it has been picked up."""
import collections

from feature import answer, command, on
from features.items import give

DROP, PICK_UP = 354, 522
RECORDS = {"item_drop_record2": ["qword", "qword"]}
LOOT = {2003: [[500002, 1]], 2004: [[600003, 1], [500002, 3]]}  # by the NPC's ConfigID
lying = collections.Counter()  # amounts, by the finder's id and the item


@command("loot")
def drop(session, id, items, split=1):
    """The object drops [item, amount] pairs; money falls in `split` pieces. Other features call this too."""
    values = []
    for item, amount in items:
        lying[session.rguid, item] += amount
        values += [("int64", item), ("int64", amount), 0]
    session.send_custom(DROP, ("object", id), split, len(items), *values)


@on("killed")
def drop_loot(session, id):
    if loot := LOOT.get(session.world.objects[id]["properties"].get("ConfigID")):
        drop(session, id, loot)


@answer(PICK_UP)
def pick_up(session, item, amount):
    found = session.rguid, item
    if amount > lying[found]:
        raise ValueError(f"{amount} of {item} picked up, but {lying[found]} were left")
    lying[found] -= amount
    give(session, item, amount)
    session.tell("picked up", item=item, amount=amount, left=sum(lying.values()))
