#!/usr/bin/env python3
"""Packs the client's content into the bundles that it runs from.

pack.py --content FOLDER [--tables FOLDER] [--baker PROGRAM] [--complete] --output FOLDER --version APP_VERSION

Each asset gets a bundle of its own, named by its path in the content folder, in lower case and without extension.
It is stored under its path's folder and its MD5. The version list, which has the names with their MD5s, and the
manifest, which has the bundles that must be open before another one, lie beside. Some files go elsewhere:

  lua/         all scripts are in the bundle "luascript", under their file names; the script "Features" is added,
               which names those that end in Feature.lua
  tables/      all tables are in the bundle "configxml", as they were compiled into the folder --tables
  Looks/       what templates and scenes share; it is spelled out in them, see looks.py
  *.mp4        videos stay files of their own, under their own names
  <Scene>      scenes change only with the app: they are in the file "builtin", with all that they refer to
  Resources/   and so are the assets that the client asks of the app itself
  panels/      the templates of panels, in a folder for each feature: panels/items/BagPanel.xml is the asset
               "Prefab/UI/BagPanel", and panels/items/cells/BagCell.xml is "Prefab/UI/UIRenderer/BagCell"
  _theme/      a folder that only groups its files is no part of their names

A <NavigationMesh> is baked on the way, by the program --baker (docs/physics.md).
An asset refers to another when the value of an attribute in its XML, or an entry of a list there, is the other's path.
With --complete a path that leads nowhere is a fault.
Only what has changed since the last run is packed again. Neither the machine nor the day changes a byte of the result.
The output is both the app's package and the folder that a resource server publishes (docs/update.md).
"""
import argparse
import hashlib
import json
import pathlib
import re
import struct
import sys
import xml.etree.ElementTree as ElementTree
import zlib

sys.dont_write_bytecode = True
import looks
from navigation.baking import BakingFault, bake

FORMATS = {".txt": "text", ".json": "text", ".lua": "text", ".bytes": "text", ".png": "image", ".jpg": "image",
           ".mp4": "video"}


class Fault(Exception):
    """What is wrong with the content; ends the build."""


class Asset:
    """A source file. `known` is what the last run knew of it, which is still true of an unchanged file."""

    looks = None  # of the content that is being packed

    def __init__(self, path, known):
        self.path = path
        self.references = []
        facts = path.stat()
        self.stamp = [facts.st_mtime_ns, facts.st_size] + (self.looks.stamp if path.suffix == ".xml" else [])
        if known and known[0] == self.stamp:
            self.format, self.values = known[1:]
        else:
            self.format, self.values = self.look_inside()

    def look_inside(self):
        """The format, and the attribute values that may be references."""
        if self.path.suffix in FORMATS:
            return FORMATS[self.path.suffix], []
        if self.path.suffix != ".xml":
            raise Fault(f"{self.path}: there is no asset format for this extension")
        root = self.document()
        values = {part.lower() for element in root.iter() for value in element.attrib.values()
                  for part in value.split(";") if "/" in part}
        if root.tag == "Scene":
            return "scene", sorted(values)
        return root.tag if root.find("Object") is None else "template", sorted(values)

    def document(self):
        try:
            return self.looks.spelled_out(ElementTree.parse(self.path).getroot())
        except (ElementTree.ParseError, looks.LookFault) as error:
            raise Fault(f"{self.path}: {error}") from error

    def content(self):
        if self.format in ("scene", "template"):
            return ElementTree.tostring(self.document(), encoding="utf-8")
        return self.path.read_bytes()


def text(value):
    encoded = value.encode()
    return struct.pack("<I", len(encoded)) + encoded


def bundle(name, members):
    """The bytes of a bundle; src/engine/assets/BundleIndex.h describes them. `members` has assets by name."""
    index, contents = text(name) + struct.pack("<I", len(members)), []
    for member, asset in members.items():
        content = asset.content()
        index += text(member) + text(asset.format) + struct.pack("<II", len(content), zlib.crc32(content))
        index += struct.pack("<I", len(asset.references)) + b"".join(map(text, asset.references))
        contents.append(content)
    return b"".join([b"ASSETS1\n", struct.pack("<II", len(index), zlib.crc32(index)), index, *contents])


def closure(names, assets):
    """What these assets refer to, directly or not; an asset comes after those that it refers to."""
    found, seen = [], set(names)

    def visit(name):
        for reference in assets[name].references:
            if reference not in seen:
                seen.add(reference)
                visit(reference)
                found.append(reference)

    for name in names:
        visit(name)
    return found


class Output:
    """The folder of packed files and what the last run left in it."""

    def __init__(self, folder):
        self.folder = folder
        self.state = folder.with_name(folder.name + ".state")
        packer = hashlib.md5(b"".join(pathlib.Path(tool).read_bytes() for tool in (__file__, looks.__file__))).hexdigest()
        self.known = json.loads(self.state.read_text()) if self.state.exists() else {}
        if self.known.get("packer") != packer:
            self.known = {"assets": {}, "files": {}}
        self.next = {"packer": packer, "assets": {}, "files": {}}

    def sources(self, folder, besides=()):
        """The source files of a folder, by their paths in it; without some of its folders."""
        found = {}
        for path in sorted(path for path in folder.rglob("[!.]*") if path.is_file()):
            if path.relative_to(folder).parts[0] in besides:
                continue
            asset = Asset(path, self.known["assets"].get(str(path)))
            self.next["assets"][str(path)] = [asset.stamp, asset.format, asset.values]
            found[path.relative_to(folder).as_posix()] = asset
        return found

    def store(self, name, members, at=None, pack=bundle):
        """Packs assets into a file at its MD5 or at a fixed place, unless the last run has left it as it would be."""
        sources = [[member, str(asset.path), asset.stamp, asset.references] for member, asset in members.items()]
        file = self.known["files"].get(name)
        if file and file.get("sources") == sources and (self.folder / file["at"]).exists():
            self.next["files"][name] = file
        else:
            self.write(name, pack(name, members), at)
            self.next["files"][name]["sources"] = sources

    def write(self, name, content, at=None):
        md5 = hashlib.md5(content).hexdigest()
        path = self.folder / (at or pathlib.PurePosixPath(name).parent / md5)
        if not path.exists() or path.read_bytes() != content:
            path.parent.mkdir(parents=True, exist_ok=True)
            unfinished = path.with_name(path.name + ".new")
            unfinished.write_bytes(content)
            unfinished.replace(path)
        self.next["files"][name] = {"md5": md5, "size": len(content), "at": path.relative_to(self.folder).as_posix()}

    def finish(self):
        """Takes away what no longer belongs here."""
        wanted = {self.folder / file["at"] for file in self.next["files"].values()}
        for path in sorted(self.folder.rglob("*"), reverse=True):
            if path.is_dir():
                if not any(path.iterdir()):
                    path.rmdir()
            elif path not in wanted:
                path.unlink()
        self.state.write_text(json.dumps(self.next))


def named(sources, name_of):
    """The assets by the names that they have in the client."""
    assets = {}
    for path, asset in sources:
        name = name_of(path)
        if name in assets:
            raise Fault(f"{asset.path} and {assets[name].path} have the same name")
        if set(name) & set("'\"<>&"):
            raise Fault(f"{asset.path}: a name can't have any of '\"<>&")
        assets[name] = asset
    return assets


def asset_name(path):
    """What the client calls the file of the content folder."""
    name = re.sub("^panels/[^/]*/(cells/)?", lambda place: "prefab/ui/" + ("uirenderer/" if place[1] else ""), path)
    return re.sub("/_[^/]*(?=/)", "", name).rpartition(".")[0].lower()


def check_paths(assets):
    folders = {name.partition("/")[0] for name in assets}
    if faults := [f"{asset.path}: there is no {value}" for asset in assets.values() for value in asset.values
                  if value not in assets and value.partition("/")[0] in folders]:
        raise Fault("\n".join(faults))


def check_surfaces(assets):
    """Nobody can walk on colliders alone."""
    def has_surface(scene):
        return any(value in assets and assets[value].format == "NavigationMesh" for value in scene.values)
    if faults := [f"{asset.path}: it has colliders, but no NavigationSurface" for name, asset in assets.items()
                  if f"{name}/colliders" in assets and not has_surface(asset)]:
        raise Fault("\n".join(faults))


def feature_list(scripts, output):
    """The script that names the features' scripts for the entry module, when there are any."""
    names = sorted(asset.path.stem for path, asset in scripts if path.endswith("Feature.lua"))
    if not names:
        return []
    path, source = output.folder.with_name(output.folder.name + ".features.lua"), f"return {{{str(names)[1:-1]}}}\n"
    if not path.exists() or path.read_text() != source:
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(source)
    return [("Features.lua", Asset(path, None))]


def bake_navigation(assets, baker, output):
    """Puts the baked meshes in the place of the authored ones."""
    for name, asset in assets.items():
        if asset.format == "NavigationMesh":
            try:
                baked = bake(asset, assets, baker, output.folder.with_name(output.folder.name + ".navigation"))
            except BakingFault as fault:
                raise Fault(f"{asset.path}: {fault}") from fault
            assets[name] = Asset(baked, None)
            assets[name].format = asset.format


def publish(output, app, entries):
    """Writes the lists by which a client learns what is new. The content's version counts its changes in this folder."""
    path = output.folder / f"ResVersion{app}.xml"
    head, _, earlier = path.read_text().partition("\n") if path.exists() else ("", "", "")
    count = re.search(rf'"{re.escape(app)}\.(\d+)"', head)
    version = f"{app}.{int(count[1] if count else 0) + (not count or earlier != f'{entries}</root>')}"
    output.write("versions", f'<root version="{version}">\n{entries}</root>'.encode(), path.name)
    output.write("probe", f'<root version="{version}"/>'.encode(), f"AppResVersion{app}.xml")
    output.write("archive", b'<root version="0" size="0"/>', "ZipVersion.xml")  # there is none


def pack(content, tables, baker, output, version, complete):
    scripts, videos, others = [], [], []
    Asset.looks = looks.Looks(content / "Looks")
    for path, asset in output.sources(content, besides=("tables", "Looks")).items():
        (scripts if path.startswith("lua/") else videos if asset.format == "video" else others).append((path, asset))
    assets = named(others, asset_name)
    if complete:
        check_paths(assets)
        check_surfaces(assets)
    bake_navigation(assets, baker, output)
    bundled = {name for name, asset in assets.items()
               if asset.format != "scene" and not name.startswith("resources/")}
    built_in = [name for name in assets if name not in bundled]
    for name, asset in assets.items():
        within = bundled if name in bundled else assets
        asset.references = [value for value in asset.values if value in within and value != name]

    manifest = ""
    for name in assets:
        if name in bundled:
            output.store(name, {name.rpartition("/")[2]: assets[name]})
            before = "".join(f"<dependency name='{other}'/>" for other in closure([name], assets))
            manifest += f"<assetbundle name='{name}'>{before}</assetbundle>"
    for path, asset in videos:
        output.store(path, {path: asset}, at=path, pack=lambda name, members: members[name].path.read_bytes())
    output.store("luascript", named(scripts + feature_list(scripts, output), lambda path: path.rpartition("/")[2]))
    output.store("configxml", named(output.sources(tables).items() if tables else [],
                                    lambda path: f"assets/assetdata/config/{path.lower()}"))
    output.write("ABManifest.xml", f"<root >{manifest}</root>".encode())

    versions = "".join(f'  <as n="{name}" m="{file["md5"]}" s="{-(-file["size"] // 1024)}" />\n'
                       for name, file in output.next["files"].items())
    for path, _ in videos:
        if "Video/" not in path.rpartition("/")[0]:  # the updater asks for such a one by its MD5
            output.write(f"{path} by MD5", (output.folder / path).read_bytes())
    publish(output, version, versions)
    output.store("builtin", {name: assets[name] for name in closure(built_in, assets) + built_in}, at="builtin")


def main():
    parser = argparse.ArgumentParser()
    parser.add_argument("--content", type=pathlib.Path, required=True)
    parser.add_argument("--tables", type=pathlib.Path)
    parser.add_argument("--baker", type=pathlib.Path)
    parser.add_argument("--complete", action="store_true")
    parser.add_argument("--output", type=pathlib.Path, required=True)
    parser.add_argument("--version", required=True)
    options = parser.parse_args()
    output = Output(options.output)
    try:
        pack(options.content, options.tables, options.baker, output, options.version, options.complete)
    except (Fault, looks.LookFault) as fault:
        sys.exit(f"error: {fault}")
    output.finish()


if __name__ == "__main__":
    main()
