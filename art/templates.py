"""Fills the SVG templates: {{...}} holds arithmetic on the template's values, {{>file}} takes in another file."""
import base64
import functools
import html
import pathlib
import re

HERE = pathlib.Path(__file__).parent
PALETTE = dict(ink='#2a1714', paper='#f1e1bb', paper2='#d8ba82', wood='#5a3020', wood2='#2e1712', lacquer='#96281f',
               lacquer2='#5c1414', gold='#e8b445', gold1='#fff0b0', gold2='#9c6118', jade='#2f8a78', jade2='#14463f',
               sky='#2c4763', mist='#c9d6d2', text='#46351a')


def mix(a, b, per_cent):
    p, q = ([int(c.lstrip('#')[i:i + 2], 16) for i in (0, 2, 4)] for c in (a, b))
    return '#%02x%02x%02x' % tuple(round(x + (y - x) * per_cent / 100) for x, y in zip(p, q))


def bright(colour):
    """From 0 for black to 1 for white."""
    return sum(int(colour.lstrip('#')[i:i + 2], 16) for i in (0, 2, 4)) / 765


def lines(text, left, top, gap):
    """A long text as one row below the other; "&" breaks a line, "#" before a row makes it a heading."""
    rows = []
    for place, row in enumerate(text.split('&amp;')):
        look = ' fill="#96281f"' if row.startswith('#') else ''
        if look and left > 12:
            rows.append(
                f'<path d="M{left - 12} {top + place * gap - 5.5}l4-4l4 4l-4 4z" fill="#c8862c" stroke="#96281f"/>')
        rows.append(f'<text x="{left}" y="{top + place * gap}"{look}>{row.lstrip("#")}</text>')
    return ''.join(rows)


FUNCTIONS = dict(mix=mix, bright=bright, lines=lines, min=min, max=max, pick=lambda n, *choices: choices[int(n) - 1],
                 count=lambda text: max(1, len(text)), light=lambda c, n: mix(c, '#fff4d8', n),
                 dark=lambda c, n: mix(c, '#1a0c14', n))


def number(value):
    return float(value) if re.fullmatch(r'-?(\d+\.?\d*|\.\d+)', str(value)) else value


def whole(name):
    text = (HERE / 'templates' / f'{name}.svg').read_text(encoding='utf-8')
    return re.sub(r'\{\{>(\S+?)\.svg\}\}', lambda m: whole(m[1]), text)


@functools.cache
def source(name):
    """The text and its values' defaults."""
    text = whole(name)
    values = {}
    for block in re.findall(r'<!-- params:(.*?)-->', text, re.S):
        for key, value in re.findall(r'(\w+)=("[^"]*"|\S+)', block):
            values.setdefault(key, value.strip('"'))
    return re.sub(r'<!--.*?-->', '', text, flags=re.S), values


def has(name, value):
    return value in source(name)[1]


@functools.cache
def compiled(expression):
    return compile(expression, expression, 'eval')


def fill(name, width, height, **given):
    """The template as an SVG text of exactly that size; the picture keeps its own proportions in it."""
    text, own = source(name)
    values = {**PALETTE, **own, **given}
    if 'w' in own:
        values['w'] = width
    if 'h' in own:
        values['h'] = height
    values = {key: number(value) for key, value in values.items() if key != 'text'} | {
        'text': html.escape(str(values.get('text', '')))}

    def place(match):
        value = eval(compiled(match[1]), {'__builtins__': {}, **FUNCTIONS}, values)
        return '%g' % round(value, 2) if isinstance(value, float) else str(value)

    svg = re.sub(r'\{\{(.+?)\}\}', place, text).strip()
    head = re.match(r'<svg[^>]*>', svg)[0]
    size = re.search(r' width="([\d.]+)" height="([\d.]+)"', head)
    sized = head.replace(size[0], f' width="{width}" height="{height}"')
    if 'viewBox' not in head:
        sized = sized.replace('>', f' viewBox="0 0 {size[1]} {size[2]}">')
    body = svg[len(head):-len('</svg>')]
    if given.get('mirror'):
        left, _, wide, _ = map(float, re.search(r'viewBox="([^"]*)"', sized)[1].split())
        body = f'<g transform="translate({2 * left + wide:g} 0)scale(-1 1)">{body}</g>'
    if given.get('grey'):
        body = ('<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter>'
                f'<g filter="url(#grey)">{body}</g>')
    if given.get('inset'):
        return within(sized + body + '</svg>', width, height, float(given['inset']))
    return sized + body + '</svg>'


def within(svg, width, height, inset):
    """The middle of a picture. Some filters leave ragged edges, so it is drawn whole, and larger, first.
    The loader for pictures in pictures is in librsvg2-common; without it nothing is drawn, and nothing said."""
    share = 1 + 2 * inset / width
    whole = base64.b64encode(svg.encode()).decode()
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"> '
            f'<image x="{-inset}" y="{-inset * height / width:g}" width="{width * share:g}" '
            f'height="{height * share:g}" href="data:image/svg+xml;base64,{whole}"/></svg>')


def canvas(width, height, body):
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">{body}</svg>'


def layered(width, height, parts):
    """Several pictures on top of each other: (SVG text, x, y, width, height). Their ids are kept apart."""
    joined = []
    for place, (svg, x, y, w, h) in enumerate(parts):
        for pattern in (r'(id=")([\w-]+)(")', r'(href="#)([\w-]+)(")', r'(url\(#)([\w-]+)(\))'):
            svg = re.sub(pattern, rf'\g<1>p{place}-\g<2>\g<3>', svg)
        for old in set(re.findall(r'\.([a-z])\{', svg)):  # classes too
            svg = re.sub(rf'\.{old}\{{', f'.{old}{place}{{', svg)
            svg = re.sub(rf'class="{old}"', f'class="{old}{place}"', svg)
        inner = re.search(r' width="([\d.]+)" height="([\d.]+)"', svg)
        view = '' if 'viewBox' in svg[:svg.index('>')] else f' viewBox="0 0 {inner[1]} {inner[2]}"'
        svg = svg.replace(inner[0], f' x="{x}" y="{y}" width="{w}" height="{h}"{view}', 1)
        joined.append(svg)
    return canvas(width, height, ''.join(joined))


def sign(name, width=72, height=72, **look):
    """What stands for a thing, a feat or a place: its painting or, as in "goods order", one of the goods."""
    template, _, thing = name.rpartition(' ')
    if template:
        return fill(template, width, height, thing=thing, **look)
    return fill(f'things/{thing}', width, height, **look)
