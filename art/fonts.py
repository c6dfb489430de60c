"""The game's text font, cut down to the signs that are needed, and the fonts that are drawn as pictures."""
import html
import json
import pathlib
import subprocess
import sys

from fontTools.ttLib import TTFont

import pictures
import world

FILES = {'LXGW WenKai': 'LXGWWenKai-Bold.ttf', 'Smiley Sans': 'SmileySans-Oblique'}


def file_of(family):
    """Where the system keeps the font."""
    style = 'bold' if family == 'LXGW WenKai' else 'oblique'
    found = subprocess.run(['fc-match', '-f', '%{file}', f'{family}:style={style}'], capture_output=True, text=True)
    if FILES[family].split('-')[0].lower() not in found.stdout.lower():
        sys.exit(f'the font {family} is missing')
    return found.stdout


def text_font(out):
    """All signs of GB 2312 and ASCII: the game uses no others."""
    signs = ''.join(bytes([high, low]).decode('gb2312', 'ignore') for high in range(0xa1, 0xf8)
                    for low in range(0xa1, 0xff))
    signs += ''.join(map(chr, range(0x20, 0x7f))) + '·…—“”‘’×'
    out.parent.mkdir(parents=True, exist_ok=True)
    subprocess.run(['pyftsubset', file_of('LXGW WenKai'), f'--text={signs}', f'--output-file={out}',
                    '--layout-features='],
                   check=True)


def drawn():
    """Each font as (name, SVG text of its sheet, description)."""
    skills = world.rows('skills')
    names = ''.join(row['name'] for row in skills)
    words = ''.join(row['name'] for row in skills if row['kind'] in ('buff', 'talent'))
    for row in pictures.table('fonts'):
        signs = sorted(set(row['signs'].format(names=names, words=words + '攻击防御提高降低暴闪避生命回复中毒晕眩')))
        size, edge = int(row['size']), float(row['width'])
        font = TTFont(file_of(row['font']), lazy=True)
        widths, characters, unit = font['hmtx'], font.getBestCmap(), size / font['head'].unitsPerEm
        height = round(size * 1.3 + edge)
        x, y, texts, glyphs = 0, 0, [], {}
        for sign in signs:
            if ord(sign) not in characters:
                continue
            advance = widths[characters[ord(sign)]][0] * unit
            width = round(advance + edge + 2)
            if x + width > 1000:
                x, y = 0, y + height
            texts.append(f'<text x="{x + edge / 2 + 1}" y="{y + size * 1.02 + edge / 2:g}">{html.escape(sign)}</text>')
            glyphs[sign] = dict(rect=[x, y, width, height], offset=[-edge / 2 - 1, 0],
                                advance=round(advance + edge / 3, 1))
            x += width + 4  # slanted signs lean into the next place
        weight = 'bold' if row['font'] == 'LXGW WenKai' else 'normal'
        # Each sign runs from its upper to its lower colour.
        svg = (f'<svg xmlns="http://www.w3.org/2000/svg" width="1000" height="{y + height}"><linearGradient id="f" '
               f'x2="0" y2="1"><stop offset=".15" stop-color="{row["fill"]}"/><stop offset=".85" '
               f'stop-color="{row["low"]}"/></linearGradient>'
               f'<g xml:space="preserve" font-family="{row["font"]}" font-weight="{weight}" font-size="{size}" '
               f'fill="url(#f)" stroke="{row["edge"]}" stroke-width="{edge}" stroke-linejoin="round" '
               f'paint-order="stroke">{"".join(texts)}</g></svg>')
        yield row['name'], svg, json.dumps(dict(texture=f'{row["name"]}.png', lineHeight=height, glyphs=glyphs),
                                           ensure_ascii=False)


def every(out):
    """Writes the descriptions; the sheets are pictures like all others."""
    text = pathlib.Path(out) / 'fonts/fzyhjt.ttf'
    if not text.exists():
        text_font(text)
        old = pathlib.Path(out) / 'FZPangWa-M18S.ttf'  # old cards ask for it
        old.unlink(missing_ok=True)
        old.symlink_to('fonts/fzyhjt.ttf')
    for name, svg, description in drawn():
        file = pathlib.Path(out) / f'{name}.fnt'
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(description, encoding='utf-8')
        yield f'{name}.png', svg
