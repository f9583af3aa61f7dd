#!/usr/bin/python3 -S
"""Lists the headers that describing a unit's folders takes: described_headers.py OUTPUT UNIT:FOLDER:FOLDER...

They are the folders' own, and those that define the classes which these use by a forward declaration. Each list is
written as a header, OUTPUT/UNIT.h, and only when it has changed: a new class elsewhere disturbs nobody who doesn't use it.
"""
import functools
import pathlib
import re
import sys

DEFINED = re.compile(r"^(?:class|struct|enum class|enum)(?: \[\[.*\]\])?(?: [A-Z_]{5,}(?:\([^)]*\))?(?= \w))* (\w+)[^;(\n]*(?:\{.*)?$", re.M)
DECLARED = re.compile(r"^\s*(?:class|struct|enum class|enum) (\w+)(?: : [\w:]+)?;", re.M)
ALIAS = re.compile(r"^\s*using (\w+) = ([^;]+);", re.M)
INCLUDED = re.compile(r'^#include "(.*\.h)"', re.M)
TABLE = re.compile(r'^#include "(.*\.def)"', re.M)

# By the name under which they are included.
headers = {str(path.relative_to(root)): path for root in ("tests", "src") for path in pathlib.Path(root).rglob("*.h")}
texts = {name: re.sub(r"//.*", "", path.read_text()) for name, path in headers.items()}
for name, text in texts.items():  # a table's lines are part of the header that includes it
    texts[name] += "".join(pathlib.Path("src", table).read_text() for table in set(TABLE.findall(text)))
definers = {}
for name, text in texts.items():
    for defined in DEFINED.findall(text):
        definers.setdefault(defined, []).append(name)

aliases = {}
for text in texts.values():
    for alias, meaning in ALIAS.findall(text):
        aliases.setdefault(alias, set()).update(re.findall(r"\w+", meaning))


def words_of(text):
    """With those that an alias stands for."""
    words = set(re.findall(r"\w+", text))
    return words.union(*(aliases[word] for word in words & aliases.keys()))


@functools.cache
def declared_for(name):
    """The classes that a header, or one that it includes, declares without defining them."""
    text = texts.pop(name, None)  # gone while its includes are followed, which may lead back to it
    if text is None:
        return frozenset()
    declared = frozenset(DECLARED.findall(text)).union(*map(declared_for, INCLUDED.findall(text)))
    texts[name] = text
    return declared


def needed_by(folders):
    root, _, top = folders[0].partition("/")
    own = [str(path.relative_to(root)) for folder in folders for path in sorted(pathlib.Path(folder).glob("*.h"))]
    used = {word for name in own for word in declared_for(name) & words_of(texts[name])}
    others = {name for word in used for name in definers.get(word, []) if headers[name].parts[0] in ("src", root)}
    if top.startswith("engine/") and root == "src":  # a class of the client may have the same name
        others = {name for name in others if name.startswith("engine/")}
    return own + sorted(others - set(own))


output = pathlib.Path(sys.argv[1])
output.mkdir(parents=True, exist_ok=True)
for argument in sys.argv[2:]:
    unit, *folders = argument.split(":")
    path = output / f"{unit}.h"
    content = "".join(f'#include "{name}"\n' for name in needed_by(folders))
    if not path.exists() or path.read_text() != content:
        path.write_text(content)
