"""Tells a client that all it has sent before is answered."""
from feature import answer

ANSWERED = 9005


@answer(ANSWERED)
def confirm(session, request):
    session.send_custom(ANSWERED, request)
