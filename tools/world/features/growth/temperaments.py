"""The role's temperaments, which change when they are reset."""
import random

import records
from feature import answer
from features import store
from features.items import REQUEST
from tables import table

RESET = 50
TEMPERAMENTS = "temperament_rec"

RECORDS = {TEMPERAMENTS: ["dword", "dword"]}  # temperament, value
ROLE = {"records": {TEMPERAMENTS: [[1, 40], [2, 60]]}}


@answer(REQUEST, RESET)
def reset(session, kind):
    rule = table("temperament_rule")[kind]
    if store.charge(session, f"{rule.get('ResetItem')}:{rule.get('ResetItemCount')}"):
        records.change(session, TEMPERAMENTS, kind, 1, random.randint(1, int(table("temperament_prop")[kind].get("MaxValue"))))
