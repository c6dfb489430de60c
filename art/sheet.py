#!/usr/bin/python3
"""Draws pictures side by side, without a build, to look at them:

sheet.py OUT PATTERN... [--ground '#d8bc8a'] [--scale .5]

A pattern finds names: 'UIBag/', 'hero_icon/1[0-4]'. Look on the ground where a picture will lie."""
import argparse
import html
import re
import subprocess

import pictures
from templates import layered

WIDTH, GAP, NAME = 1300, 8, 16


def main():
    given = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    given.add_argument('out')
    given.add_argument('patterns', nargs='+')
    given.add_argument('--ground', default='#d8bc8a')
    given.add_argument('--scale', type=float, default=1)
    asked = given.parse_args()
    parts, names, x, y, highest = [], [], 0, 0, 0
    for name, svg in pictures.every():
        if not any(re.search(pattern, name) for pattern in asked.patterns):
            continue
        width, height = (float(side) * asked.scale for side in pictures.size(svg))
        label = re.sub(r'.*/|\.png', '', name)
        room = max(width, 6 * len(label)) + GAP
        if x and x + room > WIDTH:
            x, y, highest = 0, y + highest + NAME + GAP, 0
        parts.append((svg, x, y, width, height))
        names.append(f'<text x="{x}" y="{y + height + 11}">{html.escape(label)}</text>')
        x, highest = x + room, max(highest, height)
    sheet = layered(WIDTH, y + highest + NAME, parts)
    head = sheet.index('>') + 1
    sheet = (f'{sheet[:head]}<rect width="100%" height="100%" fill="{asked.ground}"/>{sheet[head:-len("</svg>")]}'
             '<g font-family="LXGW WenKai" font-size="10" fill="#fff" stroke="#2a1714" stroke-width="2" '
             f'paint-order="stroke">{"".join(names)}</g></svg>')
    subprocess.run(['rsvg-convert', '--unlimited', '-o', asked.out], input=sheet.encode(), check=True)


if __name__ == '__main__':
    main()
