#!/usr/bin/env python3
"""Compiles the configuration tables from XML into the binary form that the client reads.

tables.py SOURCES RESULTS: for every .xml below the folder SOURCES a .bytes of the same name below RESULTS.

The folders are for people, a feature each; only those that the client asks for, lan, Channel and ModifyPack, stay in a
table's name. Files of one name are joined in the order of their paths, so a feature brings its own rows and texts.

The binary form (src/config/binary/TbXml.h reads it), all numbers little-endian, every section led by its count:
  element shapes  u16 count; each: u16 id, text name, u16 n, n texts (attribute names), n bytes (0: number, 1: text)
  elements        u16 count, the root first; each: u16 id, u16 shape, u16 n, n u16 (children), an i32 for each attribute
                  (its place in the pool of its kind), then a byte 0, or 1 and an i32 (its text's place among the texts)
  texts, numbers  i32 count; each a text
  text            the length of its UTF-8 in groups of 7 bits, the lowest first, 0x80 on all but the last; the UTF-8
"""
import pathlib
import re
import struct
import sys
import xml.etree.ElementTree as ElementTree

FOLDERS_IN_NAMES = ("lan", "Channel", "ModifyPack")
NUMBER = re.compile(r"-?\d+(\.\d+)?")


def packed_text(text):
    utf8 = text.encode()
    length = len(utf8)
    prefix = bytearray()
    while length >= 0x80:
        prefix.append(length & 0x7F | 0x80)
        length >>= 7
    return bytes(prefix) + bytes([length]) + utf8


def compile_table(root):
    elements = list(root.iter())
    if len(elements) > 0xFFFF:
        raise ValueError(f"{len(elements)} elements, but the format has room for 65535")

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
    return pathlib.Path(*path.parts[kept[0]:]) if kept else pathlib.Path(path.name)


def name_of_row(row):
    """Its tag and its ID, if it has one."""
    return next((f"{row.tag} {value}" for name, value in row.items() if name.lower() == "id"), None)


def join(into, more):
    """Adds the rows of `more`. What has no attributes only holds rows, and is there once."""
    if into.tag != more.tag:
        raise ValueError(f"its root is {more.tag}, but {into.tag} in another file of that name")
    if taken := {name_of_row(row) for row in into} & {name_of_row(row) for row in more} - {None}:
        raise ValueError(f"another file of that name has {', '.join(sorted(taken))} too")
    for child in more:
        holder = None if child.attrib else into.find(child.tag)
        into.append(child) if holder is None or holder.attrib else join(holder, child)


def compile_files(files):
    table = None
    try:
        for file in files:
            root = ElementTree.parse(file).getroot()
            if table is None:
                table = root
            else:
                join(table, root)
        return compile_table(table)
    except (ElementTree.ParseError, ValueError) as error:
        sys.exit(f"{file}: {error}")


def main():
    sources, results = map(pathlib.Path, sys.argv[1:])
    tables = {}
    for source in sorted(sources.rglob("*.xml")):
        tables.setdefault(results / name_of(source.relative_to(sources)).with_suffix(".bytes"), []).append(source)
    for result, files in tables.items():
        compiled = compile_files(files)
        if not result.exists() or result.read_bytes() != compiled:  # the packer goes by the files' times
            result.parent.mkdir(parents=True, exist_ok=True)
            result.write_bytes(compiled)
    for stale in set(results.rglob("*.bytes")) - set(tables):
        stale.unlink()


if __name__ == "__main__":
    main()
