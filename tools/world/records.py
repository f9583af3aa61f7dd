"""The role's records. Each change is told to its client; a row's key is its first cell."""


def rows(session, record):
    return session.role["records"].get(record, [])


def row_of(session, record, key):
    """The row's number, or None."""
    return next((row for row, cells in enumerate(rows(session, record)) if cells[0] == key), None)


def has(session, record, key):
    return row_of(session, record, key) is not None


def cells_of(session, record, key):
    return rows(session, record)[row_of(session, record, key)]


def append(session, record, cells):
    session.send(session.world.add_rows(session.role["id"], record, [cells], len(rows(session, record))))


def keep(session, record, cells):
    """In place of the row with its key, if there is one."""
    remove(session, record, cells[0])
    append(session, record, cells)


def set_cell(session, record, row, column, value):
    session.send(session.world.set_cell(session.role["id"], record, row, column, value))


def change(session, record, key, column, value):
    set_cell(session, record, row_of(session, record, key), column, value)


def remove(session, record, value, column=0):
    """All rows that have this value in that column."""
    for row, cells in reversed(list(enumerate(rows(session, record)))):
        if cells[column] == value:
            session.send(session.world.remove_row(session.role["id"], record, row))


def clear(session, record):
    while rows(session, record):
        session.send(session.world.remove_row(session.role["id"], record, 0))
