"""Things that are only lent: what was in them is gone after their time."""
from collections import defaultdict

from feature import on
from features import clock, items

HOUR = 3600
lent = defaultdict(list)  # by the roles' ids: an item, its "UniqueID", and until when


@on("opened")
def lend(session, item):
    row = items.CATALOGUE[item]
    if own := int(row.get("ValidItemId", 0)):
        one = items.stack(own)
        items.lent.add(one["UniqueID"])
        items.hand_over(session, one)
        lent[session.rguid].append((own, one["UniqueID"], clock.now() + int(row.get("EffectValue2")) * HOUR))


@on("tick")
def take_back(session):
    loans = lent[session.rguid]
    for loan in [loan for loan in loans if loan[2] <= clock.now()]:
        loans.remove(loan)
        item, unique, _ = loan
        if items.take(session, item, UniqueID=unique):  # unless it is used up
            session.inform("Item_Returned")
