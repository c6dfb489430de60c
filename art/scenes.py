"""Places: countries, halls and roads that fill a screen or a door to one."""
import functools
import random

from templates import canvas, fill, layered, sign as drawn


def city(text, width, height):
    """Roofs behind a wall, at dawn."""
    houses = [('pagoda', 60, 1.2, '#7a4a6a'), ('pagoda', 660, .95, '#8a3a3a'), ('hall', 500, 1.3, '#2f6a7a'),
              ('tavern', 190, 1, '#a8503a'), ('market', 440, .95, '#5a7a4a'), ('market', -50, 1, '#8a5a3a'),
              ('hall', 301, 1.1, '#a83a2c')]
    sky = fill('hills', 800, 480, top='#3a4a7a', mid='#d8988a', low='#fbe2ac', hill='#4a5a7a', dx=640, dy=76, dr=34,
               water=0, inset=36)
    return layered(width, height, [
        (sky, 0, 0, 800, 480),
        *((fill('isle', 180, 150, house=house, rock=0, top=-125, high=150, roof=roof),
           x, 312 - 143 * size, 180 * size, 150 * size) for house, x, size, roof in houses),
        (fill('wall', 800, 190), 0, 290, 800, 190)])


def fair(text, width, height, who):
    """A street on a holiday: open houses under silk, and somebody who shows the way."""
    wide, high = width - 20, height - 20
    sky = fill('hills', wide, high, top='#3f5a8a', mid='#e8a888', low='#fbe2ac', hill='#5a6a86', dx=600, dy=120, dr=40,
               water=0, inset=0)
    houses = [('market', .02, 1.1, '#5a7a4a'), ('hall', .5, 1.05, '#a83a2c'), ('tavern', .76, 1.1, '#6a4a9a'),
              ('market', .27, 1, '#c87a28')]
    ground = canvas(wide, 44, (
        '<linearGradient id="g" x2="0" y2="1"><stop offset="0" stop-color="#d8b078"/><stop offset="1" '
        f'stop-color="#8a5a38"/></linearGradient><rect width="{wide}" height="44" fill="url(#g)"/>'
        f'<path d="M0 1H{wide}" stroke="#2a1714" stroke-width="2"/>'))
    scale = high / 190
    standing = dict(x=width * .13, y=height - 16, s=height / 250, hs=.78, flip=-1, weapon=0)
    return layered(width, height, [
        (sky, 10, 10, wide, high), (ground, 10, height - 54, wide, 44),
        *((fill('isle', 180, 150, house=house, rock=0, top=-125, high=150, roof=roof),
           width * x, height - 48 - 143 * size * scale, 180 * size * scale, 150 * size * scale)
          for house, x, size, roof in houses),
        (fill('hanging', 300, 90, thing='festoon', c='#a8322c'), 4, -16, width / 2, 60),
        (fill('hanging', 300, 90, thing='festoon', c='#a8322c'), width / 2 - 4, -16, width / 2, 60),
        (fill('figure', width, height, **(who | standing)), 0, 0, width, height),
        (fill('rim', width, height), 0, 0, width, height)])


def onward(text, width, height, **look):
    """Joins the second shape of hills at both ends; in between lies other land."""
    ends = fill('hills', width, height, shape=2, mirror=1, inset=36, **look)
    land = fill('hills', width, height, shape=3, seed=9, life=1, along=110, inset=36, **look)
    side, soft = .02, .12
    between = canvas(width, height, (
        f'<linearGradient id="side"><stop offset="{side}" stop-color="#000"/><stop offset="{side + soft}" '
        f'stop-color="#fff"/><stop offset="{1 - side - soft}" stop-color="#fff"/><stop offset="{1 - side}" '
        'stop-color="#000"/></linearGradient>'
        f'<mask id="between"><rect width="{width}" height="{height}" fill="url(#side)"/></mask><g '
        f'mask="url(#between)">{land}</g>'))
    return layered(width, height, [(ends, 0, 0, width, height), (between, 0, 0, width, height)])


def gateway(text, width, height, house, roof, who=None, sign='', board='#8a2420', state=0, **sky):
    """A door to a place: its country, its house, and who or what waits there. What follows the name after "&" stands
    above it. state 1: pressed, 2: closed."""
    name, *notes = text.split('&')
    parts = [(fill('hills', width - 10, height - 10, water=0, inset=0, **sky), 5, 5, width - 10, height - 10),
             (fill('isle', 180, 190, house=house, roof=roof, rock=1), width / 2 - 95, height * (.22 if who else .3),
              190, 200)]
    if who:
        standing = dict(x=width * .46, y=height * .87 - 20 * len(notes), s=height / 290, hs=.78, flip=-1)
        parts.append((fill('figure', width, height, **who, **standing), 0, 0, width, height))
    if sign:
        parts.append((sign, width * .2, height * .5, width * .6, width * .6))
    if state == 2:
        faded = ('<filter id="tone" x="0" y="0" width="1" height="1"><feColorMatrix type="saturate" values=".25"/>'
                 f'</filter><g filter="url(#tone)">{layered(width, height, parts)}</g>')
        parts = [(canvas(width, height, faded), 0, 0, width, height),
                 (fill('mark', 40, 40, thing='lock', c='#b8a088'), width / 2 - 26, height * .58, 52, 52)]
    if notes:
        dark = 45 * len(notes) + 10
        parts.append((fill('shade', width - 20, dark, o=.75, fade=3), 10, height - 41 - dark, width - 20, dark))
    parts.append((fill('vista', width, height, text=name, board=board), 0, 0, width, height))
    parts += [(fill('caption', width, 26, text=note, size=17), 0, height - 62 - 25 * (len(notes) - place), width, 26)
              for place, note in enumerate(notes)]
    if state == 1:
        parts.append((fill('shade', width, height, o=.3), 0, 0, width, height))
    return layered(width, height, parts)


def chamber(text, width, height, left, right, c='#b9c4cf', **look):
    """A hall in a frame, with what is kept there at the foot of its walls."""
    kept = []
    for thing, x in ((left, width * .235), (right, width * .765)):
        kept += [(fill('mark', 40, 40, thing='shadow', fit='none'), x - 75, height * .63, 150, 30),
                 (drawn(thing, 110, 110, c=c), x - 55, height * .395, 110, 110)]
    return layered(width, height,
                   [(fill('room', width - 20, height - 20, **look), 10, 10, width - 20, height - 20), *kept,
                    (fill('rim', width, height), 0, 0, width, height)])


def arena(text, width, height, roof='#b8402c', **look):
    """Open ground between flags and drums, the judges' house behind it: two fighters face each other."""
    tiles = [(fill('field', 400, height, tile=tile, seed=15, **look), 400 * (tile - 1), 0, 400, height)
             for tile in (1, 2)]
    house = fill('isle', 190, 150, house='hall', rock=0, top=-125, high=150, roof=roof)
    return layered(width, height, [*tiles, (house, width / 2 - 130, -26, 260, 205)])


def ring(text, width, height, inside=(), sky=.5, **look):
    """The arena, seen through a frame; so much of its sky that does not fit as well is left to see."""
    scale = max((width - 20) / 800, (height - 20) / 480)
    ground = canvas(width - 20, height - 20, layered(width - 20, height - 20, [
        (arena('', 800, 480, **look), (width - 20 - 800 * scale) / 2, (1 - sky) * (height - 20 - 480 * scale),
         800 * scale, 480 * scale)]))
    return layered(width, height, [(ground, 10, 10, width - 20, height - 20), *inside,
                                   (fill('rim', width, height), 0, 0, width, height)])


def podium(text, width, height, **look):
    """The trophy that everybody wants, high above the arena where it is won."""
    glow = fill('mark', 40, 40, thing='glow', c='#ffd870')
    trophy = drawn('trophy', 150, 170, c='#f2b62e')
    side = height * .62
    return ring(text, width, height, **look, sky=0, inside=[
        (glow, width / 2 - side * .8, height * .5 - side * .8, side * 1.6, side * 1.6),
        (trophy, width / 2 - side * .44, height * .5 - side * .5, side * .88, side)])


def drill(text, width, height, **look):
    """Where one sets one's people in line: open ground to the left, quiet paper for values to the right."""
    paper = canvas(width, height, (
        '<linearGradient id="over"><stop offset=".42" stop-color="#f1e1bb" stop-opacity=".12"/><stop offset=".56" '
        'stop-color="#ecd9ae" stop-opacity=".9"/><stop offset="1" stop-color="#e2cc9c" stop-opacity=".95"/>'
        f'</linearGradient><rect width="{width}" height="{height}" fill="url(#over)"/>'))
    tiles = [(fill('field', 400, height, tile=tile, seed=15, **look), 400 * (tile - 1), 0, 400, height)
             for tile in (1, 2)]
    return layered(width, height, [*tiles, (paper, 0, 0, width, height)])


def yard(text, width, height, **look):
    """The same in the frame of a dialog."""
    ground = canvas(width - 20, height - 20, layered(width - 20, height - 20, [
        (drill('', 800, 480, **look), -10, height - 500, 800, 480)]))
    return layered(width, height, [(ground, 10, 10, width - 20, height - 20),
                                   (fill('rim', width, height), 0, 0, width, height)])


def shrine(text, width, height, **sky):
    """The gem altar among its hills."""
    return layered(width, height, [(fill('hills', width, height, water=0, inset=36, **sky), 0, 0, width, height),
                                   (fill('altar', width, height), 0, 0, width, height)])


def summit(text, width, height, x=252, y=352, **sky):
    """A terrace above the clouds, under the stars: there one looks for what strengthens from within."""
    stars = ''.join(f'<circle cx="{width * (.5 + place * .618034) % width:.0f}" cy="{14 + place * 53 % 190}" '
                    f'r="{1 + place % 3 * .4:.1f}"/>' for place in range(46))
    return layered(width, height, [
        (fill('hills', width, height, water=0, inset=36, **sky), 0, 0, width, height),
        (canvas(width, height, f'<g fill="#fff6dc" opacity=".7">{stars}</g>'), 0, 0, width, height),
        (fill('dais', 470, 170), x - 235, y - 79, 470, 170), (fill('frame', width, height), 0, 0, width, height)])


def outlook(text, width, height, **sky):
    """A landscape in a frame, before which somebody stands."""
    across, down = width - 20, height - 20
    return layered(width, height, [(fill('hills', across, down, inset=30, **sky), 10, 10, across, down),
                                   (fill('rim', width, height), 0, 0, width, height)])


def lakeside(text, width, height, **sky):
    """The country over which the town floats."""
    return layered(width, height, [(fill('hills', width, height, dr=0, inset=36, **sky), 0, 0, width, height),
                                   (fill('lake', width, height), 0, 0, width, height)])


def inlay(paths, width, height):
    """Gold that lies in a groove of the table."""
    return canvas(width, height, ('<g fill="none" stroke-linecap="round" stroke-linejoin="round">'
                                  f'<g stroke="#2a1714" stroke-width="7" opacity=".55">{paths}</g>'
                                  f'<g stroke="#b8823a" stroke-width="3.4">{paths}</g>'
                                  f'<g stroke="#ffe0a0" stroke-width="1" opacity=".7">{paths}</g></g>'))


def glow(x, y, radius, strength=1):
    side = 2 * radius
    light = fill('mark', 40, 40, thing='glow', c='#ffb850').replace(
        ' width="40" height="40"', f' width="{side}" height="{side}"')
    return canvas(side, side, f'<g opacity="{strength}">{light}</g>'), x - radius, y - radius, side, side


def hollow(x, y, side=74):
    return fill('cell', side, side, face='#4a2c1e', o=1, r=8), x - side / 2, y - side / 2, side, side


def smelter(text, width, height, **look):
    """A table with an alchemist's furnace in its middle: what lies on the left goes in, and comes out on the right."""
    middle, left, right = height / 2 - 12, width / 2 - 245, width / 2 + 235
    ways = (f'<circle cx="{left}" cy="{middle}" r="114"/><circle cx="{left}" cy="{middle}" r="104"/>'
            f'<path d="M{left} {middle - 104}V{middle + 104}M{left - 104} {middle}H{left + 104}"/>'
            f'<path d="M{left + 114} {middle}H{width / 2 - 90}M{width / 2 + 90} {middle}H{right - 82}"/>'
            f'<circle cx="{right}" cy="{middle}" r="82"/><circle cx="{right}" cy="{middle}" r="72"/>')
    return layered(width, height, [
        (fill('panel', width, height, **look), 0, 0, width, height), (inlay(ways, width, height), 0, 0, width, height),
        *(hollow(left + 55 * a, middle + 55 * b) for a in (-1, 1) for b in (-1, 1)), glow(width / 2, middle, 190),
        glow(right, middle, 110, .5), (fill('furnace', 260, 300), width / 2 - 130, middle - 156, 260, 300)])


def formation(text, width, height, **look):
    """A table where four things stand round the one that they become; fields at its sides hold what one chooses."""
    x, y, corners = width / 2, height / 2 - 38, [(a, b) for a in (-1, 1) for b in (-1, 1)]
    ways = (f'<circle cx="{x}" cy="{y}" r="124"/><circle cx="{x}" cy="{y}" r="114"/><circle cx="{x}" cy="{y}" r="70"/>'
            + ''.join(f'<path d="M{x + 48 * a} {y + 42 * b}L{x + 84 * a} {y + 74 * b}"/>' for a, b in corners)
            + ''.join(f'<path d="M{x + 86 * a - 6} {y - 22}v44m12-44v16m0 12v16"/>' for a in (-1, 1)))
    return layered(width, height, [
        (fill('panel', width, height, **look), 0, 0, width, height), (inlay(ways, width, height), 0, 0, width, height),
        glow(x, y, 150, .8), *(hollow(x + 100 * a, y + 82 * b) for a, b in corners),
        (fill('cell', 152, 190, face='#4a2c1e', r=10), 24, 52, 152, 190),
        (fill('cell', 188, 250, face='#4a2c1e', r=10), width - 206, 38, 188, 250)])


def regions(text, width, height, opened=3):
    """The eight regions of the resource map on their sea; mist hides what is still to come. A lit one lies exactly on
    its place."""
    waves = ''.join(f'<path d="M{x} {y}q6-6 12 0q6-6 12 0"/>' for x, y in (
        (place * 211 % width, 12 + place * 97 % (height - 20)) for place in range(64)))
    sea = canvas(width, height, (
        '<radialGradient id="sea" r=".75"><stop offset="0" stop-color="#9cccc4"/>'
        '<stop offset=".6" stop-color="#6fa8a8"/><stop offset="1" stop-color="#3f7480"/></radialGradient>'
        f'<rect width="{width}" height="{height}" fill="url(#sea)"/>'
        f'<g fill="none" stroke="#e8f6ee" stroke-width="1.6" stroke-linecap="round" opacity=".5">{waves}</g>'))
    places = [(4 + 194 * (n % 4), 28 + 186 * (n // 4)) for n in range(8)]
    mist = fill('brush', 230, 120, cloud=1, c='#eef4f0', o=.85)
    return layered(width, height, [
        (sea, 0, 0, width, height),
        *((fill('region', 190, 150, n=n + 1), x, y, 190, 150) for n, (x, y) in enumerate(places)),
        *((mist, x - 20, y + 12 + 36 * row, 230, 100) for x, y in places[opened:] for row in (0, 1))])


# The expedition's camps and the box behind each, from the map's lower left corner: the screen puts figures there.
CAMPS = [(147, 258), (317, 142), (425, 268), (537, 85), (613, 230), (865, 280), (928, 156), (1125, 190), (1245, 270),
         (1401, 204), (1625, 276), (1719, 140), (1849, 276), (2017, 190), (2133, 275)]
BOXES = [(232, 200), (406, 190), (461, 156), (615, 138), (739, 255), (837, 218), (1027, 113), (1205, 220), (1350, 290),
         (1513, 270), (1612, 188), (1804, 208), (1933, 233), (2100, 213), (2283, 142)]
RIVERS = [(1030, 60), (1100, 150), (1125, 230), (1070, 330), (1310, 60), (1310, 190), (1370, 290), (1360, 370)]
# What stands beside the road, up to how far along.
BESIDE = [(560, 'peach tent woods peach'), (800, 'honey rock palm range'), (1000, 'palm woods palm rock'),
          (1420, 'reed woods shed reed'), (1780, 'fort range pine pine'), (2060, 'rock clay range flag'),
          (2440, 'clay flag drum range')]


def smooth(points):
    """A path through all points, without a corner."""
    path = 'M%g %g' % points[0]
    for place in range(1, len(points)):
        before, start, end, after = (points[max(0, min(len(points) - 1, place + step))] for step in (-2, -1, 0, 1))
        handles = [start[side] + (end[side] - before[side]) / 7 for side in (0, 1)]
        handles += [end[side] - (after[side] - start[side]) / 7 for side in (0, 1)]
        path += 'C' + ' '.join(f'{value:.0f}' for value in (*handles, *end))
    return path


@functools.cache
def road():
    """The whole march: through all camps and boxes, and the countries beside it."""
    width, height = 2440, 394
    stops = [(x, height - y) for x, y in [(-30, 120), *(stop for pair in zip(CAMPS, BOXES) for stop in pair),
                                          (2480, 250)]]
    taken = [(x, y, 62) for x, y in RIVERS]
    for start, end in zip(stops, stops[1:]):
        taken += [(start[0] + (end[0] - start[0]) * step / 4, start[1] + (end[1] - start[1]) * step / 4, 52)
                  for step in range(4)]
    scene = []
    chance = random.Random(6)  # the same for everybody
    for number in range(1200):  # looks for free spots
        x, y = chance.randrange(20, width - 20), chance.randrange(52, height - 6)
        if all((x - left) ** 2 + 2 * (y - 14 - top) ** 2 > room ** 2 for left, top, room in taken):
            things = next(things for end, things in BESIDE if x < end).split()
            size = .4 + .3 * y / height + .1 * chance.random()
            scene.append((y, (
                f'<ellipse cx="{x + 5}" cy="{y}" rx="{44 * size:.0f}" ry="{9 * size:.0f}" fill="#3a2a1c" '
                f'opacity=".18"/><use href="#{chance.choice(things)}" '
                f'transform="translate({x} {y})scale({size:.2f})"/>')))
            taken.append((x, y - 14, 58 + 24 * size))
    return fill('march', width, height, road=smooth(stops), scene=''.join(thing for _, thing in sorted(scene)))


def march(text, width, height, part):
    """A part of the road: as one picture it would be too wide for many devices."""
    return layered(width, height, [(road(), -width * (part - 1), 0, 2440, 394)])


SCENES = [city, fair, onward, lakeside, summit, outlook, gateway, chamber, arena, podium, ring, drill, yard, shrine,
          smelter, formation, regions, march]
