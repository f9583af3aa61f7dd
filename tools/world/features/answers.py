"""Tells a client that all it has sent before is answered."""
from feature import answer, command

ANSWERED = 9005
is_known = True


@answer(ANSWERED)
def confirm(session, request):
    if is_known:
        session.send_custom(ANSWERED, request)


@command("confirm")
def switch(session, on):
    """Whether this server knows that message."""
    global is_known
    is_known = on
