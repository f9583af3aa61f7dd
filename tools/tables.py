#!/usr/bin/env python3
"""Compiles the configuration tables from XML into the binary form that the client reads.

tables.py SOURCES RESULTS [CONTENT]: for every .xml below the folder SOURCES a .bytes of the same name below RESULTS, unless
nothing has changed since the last run. With the folder of the assets it also checks what the tables name (links.py).

The folders are for people, a feature each; only those that the client asks for, lan, Channel and ModifyPack, stay in a
table's name. Files of one name are joined in the order of their paths, so a feature brings its own rows and texts.
Texts that a language lacks stand there in English.

The binary form (src/config/binary/TbXml.h reads it), all numbers little-endian, every section led by its count:
  element shapes  u16 count; each: u16 id, text name, u16 n, n texts (attribute names), n bytes (0: number, 1: text)
  elements        u16 count, the root first; each: u16 id, u16 shape, u16 n, n u16 (children), an i32 for each attribute
                  (its place in the pool of its kind), then a byte 0, or 1 and an i32 (its text's place among the texts)
  texts, numbers  i32 count; each a text
  text            the length of its UTF-8 in groups of 7 bits, the lowest first, 0x80 on all but the last; the UTF-8
"""
import collections
import os
import pathlib
import re
import struct
import sys
import xml.etree.ElementTree as ElementTree

from links import Links

FOLDERS_IN_NAMES = ("lan", "Channel", "ModifyPack")
WITH_REPEATED_IDS = ("equip_produce", "preload_job", "talk", "world_refresh_location")  # several rows are one thing
NUMBER = re.compile(r"-?\d+(\.\d+)?")


def packed_text(text):
    utf8 = text.encode()
    length = len(utf8)
    prefix = bytearray()
    while length >= 0x80:
        prefix.append(length & 0x7F | 0x80)
        length >>= 7
    return bytes(prefix) + bytes([length]) + utf8


def compile_table(name, root):
    elements = list(root.iter())
    if len(elements) > 0xFFFF:
        sys.exit(f"{name}: {len(elements)} elements, but the format has room for 65535")

    # A column holds numbers when all of its cells do.
    text_columns = {(element.tag, name) for element in elements for name, value in element.items()
                    if value and not NUMBER.fullmatch(value)}
    shapes, texts, numbers = {}, {}, {}  # each thing to its place in the file
    places = {element: place for place, element in enumerate(elements)}
    nodes = bytearray()
    for place, element in enumerate(elements):
        kinds = tuple((element.tag, name) in text_columns for name in element.keys())
        shape = shapes.setdefault((element.tag, tuple(element.keys()), kinds), len(shapes))
        nodes += struct.pack("<3H", place, shape, len(element))
        nodes += b"".join(struct.pack("<H", places[child]) for child in element)
        for value, is_text in zip(element.attrib.values(), kinds):
            pool = texts if is_text else numbers
            nodes += struct.pack("<i", pool.setdefault(value, len(pool)))
        text = (element.text or "").strip()
        nodes += struct.pack("<Bi", 1, texts.setdefault(text, len(texts))) if text else b"\0"

    result = struct.pack("<H", len(shapes))
    for (tag, names, kinds), place in shapes.items():
        result += struct.pack("<H", place) + packed_text(tag) + struct.pack("<H", len(names))
        result += b"".join(map(packed_text, names)) + bytes(kinds)
    result += struct.pack("<H", len(elements)) + nodes
    for pool in texts, numbers:
        result += struct.pack("<i", len(pool)) + b"".join(map(packed_text, pool))
    return result


def name_of(path):
    kept = [place for place, folder in enumerate(path.parts) if folder in FOLDERS_IN_NAMES]
    return pathlib.Path(*path.parts[kept[0]:] if kept else [path.name]).with_suffix("").as_posix()


def name_of_row(row):
    """Its tag and its ID, if it has one."""
    return next((f"{row.tag} {value}" for name, value in row.items() if name.lower() == "id"), None)


def names_of_rows(parent):
    """What has no attributes only holds rows."""
    for child in parent:
        yield from filter(None, [name_of_row(child)]) if child.attrib else names_of_rows(child)


def join(into, more, besides=()):
    """Adds the rows of `more`, without those of some names. A holder of rows is there once."""
    for child in more:
        holder = None if child.attrib else into.find(child.tag)
        if holder is not None and not holder.attrib:
            join(holder, child, besides)
        elif name_of_row(child) not in besides:
            into.append(child)


def faults_between(name, files):
    """What keeps the files of one name from being joined."""
    first, homes = next(iter(files)), {}
    for file, root in files.items():
        if root.tag != files[first].tag:
            yield f"{file}: its root is {root.tag}, but {files[first].tag} in {first}"
        for row, count in collections.Counter(names_of_rows(root)).items():
            if homes.setdefault(row, file) != file:
                yield f"{file}: {row} is in {homes[row]} too"
            elif count > 1 and name not in WITH_REPEATED_IDS:
                yield f"{file}: {row} is there {count} times"


def read(sources):
    """The roots of each table's files, by their paths, and what is wrong with them."""
    tables, faults = {}, []
    for file in sorted(sources.rglob("*.xml")):
        try:
            tables.setdefault(name_of(file.relative_to(sources)), {})[file] = ElementTree.parse(file).getroot()
        except ElementTree.ParseError as error:
            faults.append(f"{file}: {error}")
    return tables, faults + [fault for name, files in tables.items() for fault in faults_between(name, files)]


def joined(files):
    table, *others = files.values()
    for other in others:
        join(table, other)
    return table


def fill_languages(tables):
    """Adds the English texts that another language lacks."""
    for language in {name.split("/")[1] for name in tables if name.startswith("lan/")} - {"en"}:
        for name in [name for name in tables if name.startswith("lan/en/")]:
            own = tables.setdefault(name.replace("/en/", f"/{language}/"), ElementTree.Element(tables[name].tag))
            join(own, tables[name], {*names_of_rows(own), None} if len(own) else ())


def stamp(sources, content):
    """Changes with every table, panel and tool, and when an asset comes or goes."""
    files = [*sources.rglob("*.xml"), *content.glob("panels/**/*.xml"), *pathlib.Path(__file__).parent.glob("*.py")]
    changes = [(str(file), file.stat().st_mtime_ns, file.stat().st_size) for file in files]
    return repr((sorted(changes), sorted((folder, sorted(names)) for folder, _, names in os.walk(content))))


def main():
    sources, results, *content = map(pathlib.Path, sys.argv[1:])
    state, now = results / ".state", stamp(sources, *content or [sources])
    if state.exists() and state.read_text() == now:
        return
    files, faults = read(sources)
    if content:
        faults += Links(files, *content).faults()
    if faults:
        sys.exit("\n".join(faults))

    tables = {name: joined(roots) for name, roots in files.items()}
    fill_languages(tables)
    for name, table in tables.items():
        result, compiled = results / f"{name}.bytes", compile_table(name, table)
        if not result.exists() or result.read_bytes() != compiled:  # the packer goes by the files' times
            result.parent.mkdir(parents=True, exist_ok=True)
            result.write_bytes(compiled)
    for stale in set(results.rglob("*.bytes")) - {results / f"{name}.bytes" for name in tables}:
        stale.unlink()
    state.write_text(now)


if __name__ == "__main__":
    main()
