"""For tests that need what a feature listens to, and not the way there."""
from feature import command


@command("happen")
def happen(session, event, values=()):
    """As feature.on names it, such as "paid" with a product."""
    session.announce(event, *values)
