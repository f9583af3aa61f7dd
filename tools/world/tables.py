"""The client's tables, for the features that must agree with them."""
import functools
import pathlib
import re
import xml.etree.ElementTree as xml

FOLDER = pathlib.Path(__file__).parents[2] / "content" / "tables"


@functools.cache
def rows(*names):
    """Of all files of these names."""
    return [row for name in names for file in _files()[name] for row in xml.parse(file).getroot()]


@functools.cache
def table(*names):
    """The rows by their IDs."""
    return {int(row.get("ID") or row.get("Id") or row.get("id")): row for row in rows(*names)}


def find(name, /, **wanted):
    """The first row with these values, or None."""
    return next((row for row in rows(name) if all(row.get(column) == str(value) for column, value in wanted.items())), None)


def pairs(text):
    """Of a price or a list of items, whatever the table puts between them: "item:count,item:count", "item,count;item,count"."""
    numbers = map(int, re.findall(r"\d+", text or ""))
    return list(zip(numbers, numbers))


def triples(text):
    """The same of what has items with their amounts and whether they are bound: "item,amount,bound;item,amount,bound"."""
    numbers = map(int, re.findall(r"\d+", text or ""))
    return list(zip(numbers, numbers, numbers))


@functools.cache
def _files():
    files = {}
    for file in sorted(FOLDER.rglob("*.xml")):
        files.setdefault(file.stem, []).append(file)
    return files
