"""Things that are only lent: what was in them is gone after their time."""
from collections import defaultdict

from feature import on
from features import character, clock, items

HOUR = 3600
lent = defaultdict(list)  # by the roles' ids: an item, and until when


@on("opened")
def lend(session, item):
    row = items.CATALOGUE[item]
    if own := int(row.get("ValidItemId", 0)):
        lent[session.rguid].append((own, clock.now() + int(row.get("EffectValue2")) * HOUR))


@on("tick")
def take_back(session):
    loans = lent[session.rguid]
    for loan in [loan for loan in loans if loan[1] <= clock.now()]:
        loans.remove(loan)
        if items.take(session, loan[0]):
            session.inform("Item_Returned")
            character.check_jewelry(session)
