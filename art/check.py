#!/usr/bin/python3
"""Looks whether every picture of the list lies in a folder, as large as it should be, and no other:  check.py FOLDER"""
import pathlib
import re
import struct
import sys
import zlib

import pictures


def size(file):
    """In points. A PNG file tells its width and height right behind its name, then how many pixels make an inch."""
    head = file.read_bytes()[:54]
    density = 2 if head[37:45] == b'pHYs' + struct.pack('>I', 5669) else 1
    return tuple(side / density for side in struct.unpack('>II', head[16:24]))


def blank(file):
    """Whether nothing can be seen: each row of such a picture is zeros, behind one byte that says how it is packed."""
    data, packed = file.read_bytes(), b''
    place = 8
    while place < len(data):
        length = int.from_bytes(data[place:place + 4], 'big')
        if data[place + 4:place + 8] == b'IDAT':
            packed += data[place + 8:place + 8 + length]
        place += length + 12
    rows = bytearray(zlib.decompress(packed))
    del rows[::len(rows) // int.from_bytes(data[20:24], 'big')]
    return not any(rows)


def twins():
    """Buttons and tabs whose states nobody can tell apart."""
    drawn = {}
    for row in pictures.table('pictures'):
        for name, svg in pictures.each(row):
            parted = re.fullmatch(r'(.*?_?)(normal|nor|pressed|pre|press|selected|disable|dis)(_?\d*\.png)', name)
            if parted and drawn.setdefault((parted[1], parted[3], svg), parted[2]) != parted[2]:
                yield f'{name}: looks like "{drawn[parted[1], parted[3], svg]}"'


def scaled():
    """Words that a layout stretches: they are drawn in the size in which they are read."""
    rows = [row for row in pictures.table('pictures') if row['template'] in ('caption', 'heading', 'written')]
    words = {name for row in rows for name, _ in pictures.each(row)}
    for layout in (pictures.HERE.parent / 'content/scripts').rglob('*.layout'):
        for line in layout.read_text(encoding='utf-8').splitlines():
            shown, scale = re.search(r"pic='([^']+)'", line), re.search(r'\bscale=\{([^}]*)\}', line)
            if shown and shown[1] in words and scale and set(re.findall(r'-?[\d.]+', scale[1])) - {'1', '-1'}:
                yield f'{layout.name}: {shown[1]} is scaled; draw it in that size'


def troubles(folder):
    yield from twins()
    yield from scaled()
    for row in pictures.table('pictures'):
        if re.search(r'[a-z]{2,} [a-z]{2,}', row['text']):
            yield f'{row["name"]}: a note instead of words for players: {row["text"]}'
        for name, _ in pictures.each(row):
            file = folder / name.removeprefix('res/')
            if not file.exists():
                yield f'{name}: missing'
            elif size(file) != (int(row['width']), int(row['height'])):
                yield f'{name}: {size(file)} instead of {row["width"]} x {row["height"]}'
            elif row['template'] != 'clear' and blank(file):
                yield f'{name}: nothing can be seen on it'
    drawn = {name.removeprefix('res/') for name, _ in pictures.every()}
    drawn |= {f'{row["name"]}.png' for row in pictures.table('fonts')}
    for file in folder.rglob('*.png'):
        if str(file.relative_to(folder)) not in drawn:
            yield f'{file}: nobody draws it'
        if max(struct.unpack('>II', file.read_bytes()[16:24])) > 2046:
            yield f'{file}: too large for many devices'


if __name__ == '__main__':
    sys.exit('\n'.join(troubles(pathlib.Path(sys.argv[1]))) or 0)
