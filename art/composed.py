"""Pictures that are put together from several templates: each is drawn for its words, width and height."""
import functools

import scenes
from templates import canvas, fill, layered


def slot(text, width, height):
    return layered(width, height, [(fill('quality-frame', width, height, c='#8a6a4a', back=0), 0, 0, width, height),
                                   (fill('mark', 40, 40, thing='plus', c='#58b848'), width / 2 - 18, height / 2 - 18,
                                    36, 36)])


def marking(text, width, height, margin):
    """A golden frame with room around it: what it marks may be tapped beside it too."""
    inner = width - 2 * margin
    frame = fill('quality-frame', inner, inner, c='#e8b445', back=0)
    return layered(width, height, [(frame, margin, margin, inner, inner)])


def place(text, width, height, sign, face='#3f251a'):
    """Where a thing of one kind belongs: it is seen faintly in the wood."""
    ground = fill('cell', width, height, face=face, o=.95)
    imprint = canvas(72, 72, ('<filter id="wood"><feColorMatrix values=".2 .3 .1 0 .2  .16 .26 .08 0 .1  '
                              f'.1 .16 .06 0 .04  0 0 0 .45 0"/></filter><g filter="url(#wood)">{sign}</g>'))
    return layered(width, height, [(ground, 0, 0, width, height),
                                   (imprint, width * .2, height * .2, width * .6, height * .6)])


def shelf(text, width, height, face='#3a2a50'):
    """A frame with three rows of seven cells."""
    side, across, down = 56, 62, 61
    left, top = (width - across * 6 - side) / 2, (height - down * 2 - side) / 2
    cell = fill('cell', side, side, face=face, o=1, r=8)
    frame = fill('panel', width, height, face=face, edge=face, shine=.12, corner=0)
    return layered(width, height, [(frame, 0, 0, width, height), *(
        (cell, left + across * column, top + down * row, side, side) for row in range(3) for column in range(7))])


def nothing(text, width, height):
    """An empty chest, as if drawn on the paper with thin ink, and the words for it."""
    chest = fill('goods', 110, 110, thing='empty', c='#b0a088', wood='#c8b898')
    chest = canvas(110, 110, ('<filter id="ink" x="0" y="0" width="1" height="1">'
                              '<feColorMatrix values=".3 .5 .1 0 .2  .28 .46 .09 0 .1  '
                              f'.22 .36 .07 0 .04  0 0 0 .8 0"/></filter><g filter="url(#ink)">{chest}</g>'))
    words = fill('written', width, 44, text=text, size=26, a='#9a7a4c', b='#9a7a4c', gap=2)
    return layered(width, height, [(chest, width / 2 - 55, 14, 110, 110), (words, 0, 134, width, 44)])


def expand(text, width, height):
    """More room can be bought: a plus above the words."""
    side = height * .5
    words = fill('caption', width, height * .45, text=text, size=height * .26, edge='#5a3010', ew=3.6)
    return layered(width, height, [(fill('mark', 40, 40, thing='plus', c='#58b848'), (width - side) / 2, 4, side, side),
                                   (words, 0, height * .54, width, height * .45)])


def offer(text, width, height):
    """A cell that sells more of its kind."""
    return layered(width, height, [(fill('cell', width, height, face='#3f251a', o=.95), 0, 0, width, height),
                                   (expand(text, 120, 60), width / 2 - 60, height / 2 - 30, 120, 60)])


def locked(text, width, height):
    """A lock, and below it the words for what it keeps back."""
    side = height - 34
    return layered(width, height, [(fill('mark', 40, 40, thing='lock', c='#e8b445'), (width - side) / 2, 0, side, side),
                                   (fill('caption', width, 30, text=text, size=20), 0, height - 30, width, 30)])


def titleboard(text, width, height):
    """A title board for words that are a picture of their own."""
    return layered(width, height, [(fill('title', width, 48, text=' ', size=25), 0, (height - 48) // 2, width, 48)])


def names(text, width, height):
    """A dark field with names in three columns, from top to bottom; the game writes a value behind each."""
    rows, left, across = text.split('&'), 16, 145
    third = -(-len(rows) // 3)
    column = functools.partial(fill, 'lines', across, height, left=0, above=14, gap=39, size=17, colour='#ffe9b0')
    columns = [column(text='&'.join(rows[first:first + third])) for first in range(0, len(rows), third)]
    return layered(width, height, [(fill('cell', width, height, face='#4a3022', o=.95), 0, 0, width, height), *(
        (column, left + across * place, 0, across, height) for place, column in enumerate(columns))])


def prize_rows(rows, width, height, above, gap):
    """What places bring: (place, ingots, prestige), a strip for each. A light tablet above is left for the game's own
    words."""
    parts = [(fill('cell', width - 20, above - 46, face='#ecd5a0', o=1), 10, 2, width - 20, above - 46),
             (fill('ribbon', 220, 36, text='排名奖励', c='#8a2420', size=17), width / 2 - 110, above - 40, 220, 36)]
    for row, (place, ingots, prestige) in enumerate(rows):
        y = above + gap * row
        parts.append((fill('cell', width - 20, gap - 3, face='#3f251a', o=.95), 10, y, width - 20, gap - 3))
        if place <= 3:
            parts.append((fill('mark', 40, 40, thing='seal', text=place, c=(
                '#f2b62e', '#c4ccd4', '#c8804a')[place - 1]), 32, y + 1, 26, 26))
        else:
            parts.append((fill('caption', 80, gap - 3, text=f'第{place}名', size=16), 16, y, 80, gap - 3))
        for x, thing, colour, count in ((128, 'ingot', '#e23a4a', ingots), (262, 'order', '#3a8ae8', prestige)):
            parts += [(fill('goods', 30, 30, thing=thing, c=colour), x, y + 1, 26, 26),
                      (fill('lines', 90, gap - 3, text=count, size=17, left=0, above=4, colour='#fff8e0'),
                       x + 34, y, 90, gap - 3)]
    return layered(width, height, parts)


def verses(text, width, height, size=26):
    """Captions below each other, each in the middle."""
    rows, gap = text.split('&'), size * 1.5
    top = (height - gap * len(rows)) / 2
    return layered(width, height, [(fill('caption', width, gap, text=row, size=size), 0, top + gap * place, width, gap)
                                   for place, row in enumerate(rows)])


def told(text, width, height, who, size=18):
    """Somebody explains: his bust, and his words beside it."""
    bust = fill('head', height, height, **who, s=.0086 * height, x=.54 * height, y=1.01 * height)
    room, gap = width - height - 20, 1.45 * size
    above = (height - gap * len(text.split('&'))) / 2 + gap * .1
    words = fill('lines', room, height, text=text, size=size, gap=gap, left=0, above=above)
    return layered(width, height, [(fill('cell', width, height, face='#ecd5a0', o=1, r=10), 0, 0, width, height),
                                   (bust, 8, 0, height, height - 2), (words, height + 20, 0, room, height)])


def nobody(text, width, height, who):
    """Somebody will stand here: his outline above a free name plate."""
    bust = fill('head', 84, 84, **who, s=.55, x=42, y=84)
    shadow = canvas(84, 84, (
        '<filter id="flat"><feColorMatrix values="0 0 0 0 .3  0 0 0 0 .17  0 0 0 0 .08  0 0 0 .34 0"/></filter>'
        f'<g filter="url(#flat)">{bust}</g>'))
    plate = fill('cell', 108, 26, face='#c8a878', r=10, o=.55)
    return layered(width, height, [(shadow, width / 2 - 42, height - 111, 84, 84),
                                   (plate, width / 2 - 54, height - 27, 108, 26)])


def medallion(text, width, height, who, face='#2f8a78'):
    """Somebody looks out of a golden ring: his head stands out above, his body ends in it."""
    radius, x, y = width * .42, width / 2, height - width * .49
    posing = dict(weapon=0, x=x + width * .02, y=height * 1.34, s=height / 134, hs=.78, far=60, near=14, flip=-1)
    body = fill('figure', width, height, **(who | posing))
    ground = canvas(width, height, f'<circle cx="{x:g}" cy="{y:g}" r="{radius:g}" fill="{face}"/>')
    inside = canvas(width, height,
                    (f'<clipPath id="in"><path d="M0 0H{width}V{y:g}H{x + radius:g}A{radius:g} {radius:g} 0 0 1 '
                     f'{x - radius:g} {y:g}H0z"/></clipPath><g clip-path="url(#in)">{body}</g>'))
    ring, side = fill('mark', 40, 40, thing='rim', c='#e8b445'), 2.3 * radius
    return layered(width, height, [(ground, 0, 0, width, height), (ring, x - side / 2, y - side / 2, side, side),
                                   (inside, 0, 0, width, height)])


COMPOSED = {draw.__name__: draw for draw in (slot, marking, place, shelf, nothing, expand, offer, locked, titleboard,
                                             names, verses, told, nobody, medallion, *scenes.SCENES)}
