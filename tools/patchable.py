#!/usr/bin/env python3
"""Sees to it that scripts can replace every operation of the client's classes: patchable.py [--fix]

- An operation is defined in a source file, and begins with its PATCHABLE line (src/script/Patchable.h).
- A class with protected or private members says OPEN_TO_SCRIPTS.
- A life call is not HIDDEN.

Templates, operators, constexpr and HIDDEN operations and UNPATCHABLE classes are exempt. Without --fix the faults are
listed, and the exit code tells whether there are any. Operations that tables (.def files) define aren't seen, but those
that tables only declare are.
"""
import pathlib
import re
import subprocess
import sys

from description.outline import Class, Function, outline, split_name, split_parameters

SOURCES = pathlib.Path(__file__).resolve().parent.parent / "src"
NOT_THE_CLIENTS = {"engine", "script", "net"}  # the network library's operations can't be replaced
STATEMENT = re.compile(r"\s*\bPATCHABLE(?:_CONSTRUCTOR|_ROUTINE)?\([^;]*;")
EXEMPT = re.compile(r"\b(HIDDEN|friend|template|operator|constexpr|consteval|auto|OnCopied)\b|~")
ONLY_DECLARATIONS_SAY = re.compile(r"\b(READABLE|static|virtual|explicit|inline|override|final)\b\s*|\[\[nodiscard]]\s*")
LIFE_CALLS = re.findall(r"HIDDEN virtual void (On(?!Copied)\w+)", (SOURCES / "engine/scene/Component.h").read_text())
HIDDEN_LIFE_CALL = re.compile(rf"HIDDEN (?=void (?:{'|'.join(LIFE_CALLS)})\([^)]*\) (?:override|final))")
NAMESPACE_END = "}  // namespace game"


class Files:
    """The client's files as they should be, and what was wrong with them."""

    def __init__(self):
        self.texts = {path: path.read_text() for pattern in ("*.h", "*.cpp") for path in sorted(SOURCES.rglob(pattern))
                      if path.relative_to(SOURCES).parts[0] not in NOT_THE_CLIENTS}
        self.faults, self.changed = [], set()

    def having(self, suffix):
        return [path for path in self.texts if path.suffix == suffix]

    def edit(self, path, edits):
        """Each edit is (start, end, new text, the fault that it mends)."""
        for start, end, new, fault in sorted(edits, reverse=True):
            text = self.texts[path]
            self.faults.append((str(path.relative_to(SOURCES.parent)), text.count("\n", 0, start) + 1, fault))
            self.texts[path] = text[:start] + new + text[end:]
            self.changed.add(path)

    def add_definitions(self, header, definitions):
        source = header.with_suffix(".cpp")
        fresh = f'#include "{header.relative_to(SOURCES)}"\n\nnamespace game {{\n\n{NAMESPACE_END}\n'
        before, end, after = self.texts.get(source, fresh).rpartition(NAMESPACE_END)
        self.texts[source] = before + "".join(f"{definition}\n\n" for definition in definitions) + end + after
        self.changed.add(source)


def is_patchable(function):
    return function.owner and not EXEMPT.search(f"{function.returns} {function.name} {function.parameters}") and \
        not function.owner.is_marked("HIDDEN", "UNPATCHABLE", "template")


def as_definition(function, text):
    """A function that a header defines within its class, as a source file does."""
    returns = ONLY_DECLARATIONS_SAY.sub("", function.returns)
    returns = re.sub(r"(?<![\w:])\w+", lambda word: function.owner.qualify(word[0]), returns)
    parameters = ", ".join(re.sub(r"\s*=.*", "", part, flags=re.S) for part in split_parameters(function.parameters))
    qualifiers = ONLY_DECLARATIONS_SAY.sub("", text[function.parameters_end + 1:function.head_end])
    body = text[function.head_end:function.end].replace("\n" + "  " * function.owner.depth, "\n")
    return f"{returns}{function.owner.full_name}::{function.name}({parameters}){qualifiers}{body}"


def mend_header(files, header, known):
    """Adds its operations to `known`: (class, name) -> [(parameter types, parameter names, is static)]; none if exempt."""
    files.edit(header, [(*found.span(), "", "a life call is not HIDDEN")
                        for found in HIDDEN_LIFE_CALL.finditer(files.texts[header])])
    text, edits, definitions = files.texts[header], [], []
    for item in outline(text):
        if isinstance(item, Class):
            if item.inner_start and not item.is_open and not item.is_marked("HIDDEN", "template"):
                edits.append((item.inner_start, item.inner_start, "\n  OPEN_TO_SCRIPTS;\n",
                              f"{item.name} needs to say OPEN_TO_SCRIPTS"))
        elif item.owner:
            overloads = known.setdefault((item.owner.full_name, item.name), [])
            if not is_patchable(item):
                continue
            parts = [split_name(part) for part in split_parameters(item.parameters)]
            overloads.append(
                (tuple(kind for kind, _ in parts), [name for _, name in parts], "static" in item.returns.split()))
            if item.body_start:
                definitions.append(as_definition(item, text))
                edits.append((len(text[:item.head_end].rstrip()), item.end, ";", f"{item.name} belongs in a source file"))
    files.edit(header, edits)
    if definitions:
        files.add_definitions(header, definitions)


def patch_line(function, known):
    """The line that a definition needs, empty for one that scripts don't replace; and its parameters, all named."""
    owner, _, name = function.name.rpartition("::")
    parameters = split_parameters(function.parameters)
    parts = [split_name(part) for part in parameters]
    types = tuple(kind for kind, _ in parts)
    by_table = [(types, [given for _, given in parts], False)] if owner else []
    overloads = [one for one in known.get((owner, name), by_table) if len(one[0]) == len(types)]
    exact = [one for one in overloads if one[0] == types]
    if not overloads or EXEMPT.search(function.returns):
        return "", parameters
    _, declared_names, is_static = (exact or overloads)[0]
    names = [] if is_static else ["this"]
    for index, (_, given) in enumerate(parts):
        names.append(given or declared_names[index] or f"argument{index + 1}")
        if not given:
            parameters[index] += f" {names[-1]}"
    kind = "_CONSTRUCTOR" if owner.split("::")[-1] == name else \
        "_ROUTINE" if re.search(r"\bRoutine\s*$", function.returns) else ""
    return f"\n  PATCHABLE{kind}({', '.join(names)});", parameters


def mend_source(files, source, known):
    text, edits = files.texts[source], []
    for function in outline(text):
        if not isinstance(function, Function) or function.owner or not function.body_start:
            continue
        body = text[function.body_start + 1:function.end - 1]
        line, parameters = patch_line(function, known)
        if "_ROUTINE" in line and not re.search(r"\bco_(await|return)\b", STATEMENT.sub("", body)):
            line = ""  # it hands on another one's routine
        current = STATEMENT.search(body)
        if re.sub(r"\s", "", current[0] if current else "") == re.sub(r"\s", "", line):
            continue
        body = STATEMENT.sub("", body, count=1).rstrip()
        body = body + line if "_CONSTRUCTOR" in line else line + ("" if body[:1] in "\n" else "\n") + body
        between = text[function.parameters_end:function.body_start + 1]
        edits.append((function.parameters_start, function.end, f"{', '.join(parameters)}{between}{body}\n}}",
                      f"{function.name} {'needs its' if line else 'can do without the'} PATCHABLE line"))
    files.edit(source, edits)


def main():
    files, known = Files(), {}
    for header in files.having(".h"):
        mend_header(files, header, known)
    for source in files.having(".cpp"):
        mend_source(files, source, known)
    if "--fix" not in sys.argv[1:]:
        for path, line, fault in sorted(files.faults):
            print(f"{path}:{line}: {fault}; tools/patchable.py --fix sees to it")
        sys.exit(bool(files.faults))
    for path in files.changed:
        path.write_text(files.texts[path])
    if files.changed:
        subprocess.run(["clang-format-14", "-i", *files.changed], check=True)
        print(f"corrected {len(files.changed)} files")


main()
