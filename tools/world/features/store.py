"""The role's money."""

COPPER, SILVER, JADE, GOLD = range(4)

RECORDS = {"capital_rec": ["dword", "byte", "qword", "qword"]}  # row, currency, amount, all that was ever gained
ROLE = {"records": {"capital_rec": [[kind, kind, amount, amount] for kind, amount in enumerate([1500, 200, 50, 30])]}}


def pay(session, currency, amount):
    """Takes money from the role, or gives it some for a negative amount. False when it has too little."""
    left = session.role["records"]["capital_rec"][currency][2] - amount
    if left >= 0:
        session.send(session.world.set_cell(session.role["id"], "capital_rec", currency, 2, left))
    return left >= 0
