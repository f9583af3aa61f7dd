"""Spells out the short forms in templates and scenes while they are packed; docs/panels.md shows them.

A look is an object that is written once, in content/Looks/, with parameters and their defaults:

  <Look name="Label" text="" size="200 40">  <RectTransform SizeDelta="$size"/>  <Text Text="$text"/>  </Look>

  <Object name="Title" look="Label" text="Bag"/>   takes its components and children. What the object has itself is laid
                                                   over them: components by their type, children by their name.
                                                   A parameter whose default is "!" has to be given.
  <Object name="Star$i" repeat="1..5"/>            stands five times; so does repeat="Task Army" twice. $i is the
                                                   number or word, $n counts from 0, and ${40 * n - 80} is worked out.
  <Object name="Top/Left/Icon"/>                   lies below those objects, which are made where they are missing.
"""
import ast
import copy
import operator
import re
import xml.etree.ElementTree as ElementTree

OWN_ATTRIBUTES = {"name", "tag", "layer", "active"}  # of any object; the others are its look's parameters
REQUIRED = "!"
GROUP = "Group"  # the look of objects that only a path names
OPERATORS = {ast.Add: operator.add, ast.Sub: operator.sub, ast.Mult: operator.mul, ast.Div: operator.truediv,
             ast.FloorDiv: operator.floordiv, ast.Mod: operator.mod, ast.USub: operator.neg}
PLACEHOLDER = re.compile(r"\$(?:(\$)|([A-Za-z]+)|\{([^}]*)\})")


class LookFault(Exception):
    """What is wrong with a short form."""


def calculated(node, values):
    if isinstance(node, ast.Constant):
        return node.value
    if isinstance(node, ast.Name):
        return float(values[node.id])
    operands = [node.left, node.right] if isinstance(node, ast.BinOp) else [node.operand]
    return OPERATORS[type(node.op)](*(calculated(operand, values) for operand in operands))


def filled(text, values):
    def value(found):
        try:
            if found[1] or found[2] or found[3] in values:
                return found[1] or str(values[found[2] or found[3]])
            return f"{calculated(ast.parse(found[3], mode='eval').body, values):.10g}"
        except (KeyError, ValueError, SyntaxError, AttributeError, ZeroDivisionError) as error:
            raise LookFault(f"{found[0]} can't be worked out") from error
    return PLACEHOLDER.sub(value, text)


def substituted(element, values):
    """A copy of the element with the values put in, once for each turn of its repeat."""
    turns = [values]
    if element.tag == "Object" and "repeat" in element.attrib:
        words = filled(element.get("repeat"), values)
        span = re.fullmatch(r"(-?\d+)\.\.(-?\d+)", words)
        turns = [{**values, "i": word, "n": count}
                 for count, word in enumerate(range(int(span[1]), int(span[2]) + 1) if span else words.split())]
    copies = []
    for turn in turns:
        made = ElementTree.Element(element.tag, {name: filled(text, turn) for name, text in element.attrib.items()})
        if element.tag == "Object":
            made.attrib.pop("repeat", None)
        made.extend([part for child in element for part in substituted(child, turn)])
        copies.append(made)
    return copies


def lay_over(below, above):
    """Gives `below` the attributes and parts of `above`; parts that both have are laid over each other."""
    below.attrib.update(above.attrib)
    lower = list(below)
    for part in above:
        same = next((other for other in lower if other.tag == part.tag and
                     (part.tag != "Object" or other.get("name") == part.get("name"))), None)
        if same is None:
            below.append(part)
        else:
            lower.remove(same)
            lay_over(same, part)


class Looks:
    def __init__(self, folder):
        self.looks = {}
        self.stamp = []  # changes when any look does
        for path in sorted(folder.glob("*.xml")):
            self.stamp += [path.stat().st_mtime_ns, path.stat().st_size]
            try:
                self.looks.update((look.get("name"), look) for look in ElementTree.parse(path).getroot())
            except ElementTree.ParseError as error:
                raise LookFault(f"{path}: {error}") from error

    def spelled_out(self, root):
        """The document without short forms."""
        root = substituted(root, {})[0]
        self.finish(root)
        return root

    def finish(self, parent):
        children = parent.findall("Object")
        for child in children:
            parent.remove(child)
        for child in children:
            *path, name = child.get("name", "").split("/")
            child.set("name", name)
            holder = parent
            for step in path:
                holder = self.child_of(holder, step)
            holder.append(self.dressed(child))
            if holder is parent:
                continue
            # A path may lead to a child that a look has brought.
            twins = [other for other in holder.findall("Object") if other.get("name") == name]
            if len(twins) == 2:
                holder.remove(twins[1])
                lay_over(*twins)
        for child in parent.findall("Object"):
            self.finish(child)

    def child_of(self, holder, name):
        found = next((child for child in holder.findall("Object") if child.get("name") == name), None)
        if found is None:
            found = ElementTree.Element("Object", name=name)
            if holder.find("RectTransform") is not None:
                found.set("look", GROUP)
            found = self.dressed(found)
            holder.append(found)
        return found

    def dressed(self, authored, within=()):
        """The object with the parts of its look, which may itself have a look."""
        name = authored.get("look")
        if name is None:
            return authored
        if name not in self.looks or name in within:
            raise LookFault(f"object '{authored.get('name')}': there is no look '{name}', or it is made of itself")
        look = copy.deepcopy(self.looks[name])
        base = look.attrib.pop("look", None)
        defaults = {key: text for key, text in look.attrib.items() if key not in OWN_ATTRIBUTES}
        given = {key: text for key, text in authored.attrib.items() if key not in OWN_ATTRIBUTES | {"look"}}
        if not base and given.keys() - defaults.keys():
            raise LookFault(f"object '{authored.get('name')}': its look has no {min(given.keys() - defaults.keys())}")
        values = {**self.defaults(base), **defaults, **given, "name": authored.get("name")}
        if missing := next((key for key, text in values.items() if text == REQUIRED), None):
            raise LookFault(f"object '{authored.get('name')}': the look '{name}' needs a {missing}")

        made = ElementTree.Element("Object", {key: text for key, text in look.attrib.items() if key in OWN_ATTRIBUTES})
        made.set("name", authored.get("name"))
        made.extend([part for child in look for part in substituted(child, values)])
        if base:  # which takes the parameters that it knows, and those that are this look's by mistake
            made.attrib.update({key: text for key, text in {**defaults, **given}.items()
                                if key in self.defaults(base) or key not in defaults}, look=base)
            made = self.dressed(made, (*within, name))
        own = ElementTree.Element("Object", {key: text for key, text in authored.attrib.items() if key in OWN_ATTRIBUTES})
        own.extend(authored)
        lay_over(made, own)
        return made

    def defaults(self, name, within=()):
        """The parameters of a look, with those of the looks that it is made of."""
        if name not in self.looks or name in within:
            return {}
        look = self.looks[name]
        own = {key: text for key, text in look.attrib.items() if key not in OWN_ATTRIBUTES | {"look"}}
        return {**self.defaults(look.get("look"), (*within, name)), **own}
