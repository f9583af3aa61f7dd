"""The game's help, and the gift codes."""
import json
from xml.sax.saxutils import quoteattr

from feature import service

ENTRIES = {1: (1, "Move with the stick on the left."), 2: (1, "Tap a skill to use it."), 3: (2, "Guilds open at level 15.")}


def document(numbers):
    return "<Object>" + "".join(f'<Property ID="{number}" FristTabType="{ENTRIES[number][0]}" TabType="1" SubType="null" '
                                f"Count={quoteattr(ENTRIES[number][1])}/>" for number in numbers) + "</Object>"


@service("/help/images/first")
def index(request):
    request.signed("lang")
    return {"Code": 200, "K": document(ENTRIES), "C": ""}


@service("/help/images/query")
def query(request):
    request.signed("lang")
    found = [number for number, (_, text) in ENTRIES.items() if request.values["key"].lower() in text.lower()]
    return {"Code": 200, "K": "", "C": document(found)} if found else {"Code": 404}


@service("/cdk")
def redeem(request):
    request.server.tell("gift code", type=request.headers.get("content-type"), order=json.loads(request.body))
    return {}
