"""Paid orders: each is credited once, however often its receipt comes."""
import hashlib

import records
from feature import answer
from features.store import PAY

RECEIPT = 1

RECORDS = {"ChargeRewardRec": ["string", "string"]}  # product, order
ROLE = {"records": {"ChargeRewardRec": []}}

credited = {}  # the role's id by order


@answer(PAY, RECEIPT)
def receipt(session, role, channel, order, product, token, *tag):
    if channel == "huawei" or (channel == "ios" and not tag):
        product, token = token, product
    if token != hashlib.md5((order + product).encode()).hexdigest() or role != session.rguid:
        session.tell("fault", text=f"the receipt of {order} is not genuine")
        return
    if order not in credited:
        credited[order] = role
        session.tell("credited", order=order, product=product, role=role)
        session.announce("paid", product)
    if credited[order] == role and [product, order] not in records.rows(session, "ChargeRewardRec"):
        records.append(session, "ChargeRewardRec", [product, order])
