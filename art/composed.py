"""Pictures that are put together from several templates: each is drawn for its words, width and height."""
from templates import fill, icon_path, layered


def city(text, width, height):
    """Roofs behind a wall, at dawn."""
    houses = [('pagoda', 60, 1.2, '#7a4a6a'), ('pagoda', 660, .95, '#8a3a3a'), ('hall', 500, 1.3, '#2f6a7a'),
              ('tavern', 190, 1, '#a8503a'), ('market', 440, .95, '#5a7a4a'), ('market', -50, 1, '#8a5a3a'),
              ('hall', 301, 1.1, '#a83a2c')]
    sky = fill('hills', 800, 480, top='#3a4a7a', mid='#d8988a', low='#fbe2ac', hill='#4a5a7a', dx=250, dy=150, dr=38, water=0,
               inset=36)
    return layered(width, height, [
        (sky, 0, 0, 800, 480),
        *((fill('isle', 180, 150, house=house, rock=0, top=-125, high=150, roof=roof),
           x, 312 - 143 * size, 180 * size, 150 * size) for house, x, size, roof in houses),
        (fill('wall', 800, 190), 0, 290, 800, 190)])


def faded(svg, width, height, edge):
    """A picture that fades away to both sides."""
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><linearGradient id="side">'
            f'<stop offset="{edge}" stop-color="#000"/><stop offset="{2.2 * edge:g}" stop-color="#fff"/><stop offset="{1 - 2.2 * edge:g}" '
            f'stop-color="#fff"/><stop offset="{1 - edge}" stop-color="#000"/></linearGradient><mask id="between"><rect width="{width}" '
            f'height="{height}" fill="url(#side)"/></mask><g mask="url(#between)">{svg}</g></svg>')


def toned(svg, width, height, saturation):
    """With less colour: for what is closed."""
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><filter id="tone" x="0" y="0" width="1" height="1">'
            f'<feColorMatrix type="saturate" values="{saturation}"/></filter><g filter="url(#tone)">{svg}</g></svg>')


def onward(text, width, height, **look):
    """Joins the second shape of hills at both ends; in between lies other land."""
    ends = fill('hills', width, height, shape=2, mirror=1, inset=36, **look)
    land = fill('hills', width, height, shape=3, seed=9, life=1, along=220, inset=36, **look)
    return layered(width, height, [(ends, 0, 0, width, height), (faded(land, width, height, .03), 0, 0, width, height)])


def gateway(text, width, height, house, roof, who=None, goods='', path='', c='#e8b445', board='#8a2420', state=0, **sky):
    """An upright picture of a place to go to: its country, its house, and who or what waits there. What follows the
    name after "&" stands above it. state 1: pressed, 2: closed."""
    text, *notes = text.split('&')
    parts = [(fill('hills', width - 10, height - 10, water=0, inset=0, **sky), 5, 5, width - 10, height - 10),
             (fill('isle', 180, 190, house=house, roof=roof, rock=1), width / 2 - 95, height * (.22 if who else .3), 190, 200)]
    if who:
        parts.append((fill('figure', width, height, **who, x=width * .46, y=height * .87 - 20 * len(notes), s=height / 290, hs=.78, slide=40, flip=-1),
                      0, 0, width, height))
    if goods:
        parts.append((fill('goods', 72, 72, thing=goods), width * .24, height * .56, width * .52, width * .52))
    if path:
        parts.append((fill('icon', 110, 110, path=path, c=c), width * .18, height * .44, width * .64, width * .64))
    if int(state) == 2:
        parts = [(toned(layered(width, height, parts), width, height, .25), 0, 0, width, height), (fill('mark', 40, 40, thing='lock', c='#b8a088'), width / 2 - 26, height * .58, 52, 52)]
    parts.append((fill('vista', width, height, text=text, board=board), 0, 0, width, height))
    parts += [(fill('caption', width, 26, text=note, size=17), 0, height - 62 - 25 * (len(notes) - place), width, 26)
              for place, note in enumerate(notes)]
    if int(state) == 1:
        parts.append((fill('shade', width, height, o=.3), 0, 0, width, height))
    return layered(width, height, parts)


def chamber(text, width, height, left='spears', right='battle-axe', c='#b9c4cf', **look):
    """A hall in a frame, with what is kept there on its walls."""
    hung = [(fill('icon', 110, 110, path=icon_path(icon), c=c), width * x - 55, height * .34, 110, 110) for icon, x in ((left, .235), (right, .765))]
    return layered(width, height, [(fill('room', width - 20, height - 20, **look), 10, 10, width - 20, height - 20), *hung,
                                   (fill('rim', width, height), 0, 0, width, height)])


def drill(text, width, height, **look):
    """Where one sets one's people in line: open ground to the left, quiet paper for values to the right."""
    paper = f'''<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><linearGradient id="over">
        <stop offset=".42" stop-color="#f1e1bb" stop-opacity=".12"/><stop offset=".56" stop-color="#ecd9ae" stop-opacity=".9"/>
        <stop offset="1" stop-color="#e2cc9c" stop-opacity=".95"/></linearGradient><rect width="{width}" height="{height}" fill="url(#over)"/></svg>'''
    tiles = [(fill('field', 400, height, tile=tile, seed=15, **look), 400 * (tile - 1), 0, 400, height) for tile in (1, 2)]
    return layered(width, height, [*tiles, (paper, 0, 0, width, height)])


def names(text, width, height, left=16, across=145, above=14, gap=39, size=17, face='#4a3022'):
    """A dark field with names in three columns, from top to bottom; the game writes a value behind each."""
    rows = text.split('&')
    third = -(-len(rows) // 3)
    return layered(width, height, [(fill('cell', width, height, face=face, o=.95), 0, 0, width, height), *(
        (fill('lines', across, height, text='&'.join(rows[column * third:][:third]), left=0, above=float(above), gap=float(gap), size=float(size),
              colour='#ffe9b0'), float(left) + float(across) * column, 0, across, height) for column in range(3))])


def shrine(text, width, height, stone='#5a4a78', glow='#c89aff', c='#8a4ad8', **sky):
    """The gem altar among its hills."""
    return layered(width, height, [(fill('hills', width, height, water=0, inset=36, **sky), 0, 0, width, height),
                                   (fill('altar', width, height, stone=stone, glow=glow, c=c), 0, 0, width, height)])


def shelf(text, width, height, columns=7, rows=3, side=64, across=72, down=70, face='#3a2a50'):
    """A frame with rows of empty cells, in its middle."""
    columns, rows, side, across, down = map(int, (columns, rows, side, across, down))
    left, top = (width - across * (columns - 1) - side) / 2, (height - down * (rows - 1) - side) / 2
    cell = fill('cell', side, side, face=face, o=1, r=8)
    return layered(width, height, [(fill('panel', width, height, face=face, edge=face, shine=.12, corner=0), 0, 0, width, height), *(
        (cell, left + across * column, top + down * row, side, side) for row in range(rows) for column in range(columns))])


# The march: each camp and the box behind it, from the map's lower left corner. The screen puts figures there.
CAMPS = [(147, 258), (317, 142), (425, 268), (537, 85), (613, 230), (865, 280), (928, 156), (1125, 190), (1245, 270), (1401, 204),
         (1625, 276), (1719, 140), (1849, 276), (2017, 190), (2133, 275)]
BOXES = [(232, 200), (406, 190), (461, 156), (615, 138), (739, 255), (837, 218), (1027, 113), (1205, 220), (1350, 290), (1513, 270),
         (1612, 188), (1804, 208), (1933, 233), (2100, 213), (2283, 142)]
BESIDE = [(560, 'peach tent woods peach'), (800, 'honey rock palm range'), (1000, 'palm woods palm rock'), (1420, 'reed woods shed reed'),
          (1780, 'fort range pine pine'), (2060, 'rock clay range flag'), (2440, 'clay flag drum range')]


def march(text, width, height):
    """A road through all camps and boxes, and the countries beside it."""
    stops = [(-30, 120), *(place for pair in zip(CAMPS, BOXES) for place in pair), (2480, 250)]
    points = [(x, height - y) for x, y in stops]
    road = f'M{points[0][0]} {points[0][1]}'
    for place in range(1, len(points)):  # smooth through every point
        before, start, end, after = (points[max(0, min(len(points) - 1, place + step))] for step in (-2, -1, 0, 1))
        road += 'C' + ' '.join(f'{value:.0f}' for value in (
            start[0] + (end[0] - before[0]) / 7, start[1] + (end[1] - before[1]) / 7, end[0] - (after[0] - start[0]) / 7,
            end[1] - (after[1] - start[1]) / 7, *end))
    taken = [(x, y, 52) for start, end in zip(points, points[1:]) for x, y in (
        (start[0] + (end[0] - start[0]) * step / 4, start[1] + (end[1] - start[1]) * step / 4) for step in range(4))]
    taken += [(x, y, 62) for x, y in ((1030, 60), (1100, 150), (1125, 230), (1070, 330), (1310, 60), (1310, 190), (1370, 290), (1360, 370))]  # rivers
    scene = []
    for number in range(600):  # spots that are free, found in a fixed order
        x, y = 30 + number * 617 % (width - 60), 50 + number * 251 % (height - 70)
        if all((x - left) ** 2 + 2 * (y - 14 - top) ** 2 > room ** 2 for left, top, room in taken):
            things = next(names for end, names in BESIDE if x < end).split()
            scene.append((y, f'<use href="#{things[len(scene) % len(things)]}" transform="translate({x} {y})scale({.46 + .1 * (number % 3):.2f})"/>'))
            taken.append((x, y - 14, 74))
    return fill('march', width, height, road=road, scene=''.join(thing for _, thing in sorted(scene)))


def told(text, width, height, who, size=18):
    """Somebody explains: his bust, and his words beside it."""
    bust = fill('head', height, height, **who, s=.0098 * height, x=.52 * height, y=1.04 * height)
    rows = text.split('&')
    gap = 1.45 * float(size)
    words = fill('lines', width - height - 20, height, text=text, size=float(size), gap=gap, left=0,
                 above=(height - gap * len(rows)) / 2 + gap * .1)
    return layered(width, height, [(fill('cell', width, height, face='#ecd5a0', o=1, r=10), 0, 0, width, height), (bust, 8, 0, height, height - 2),
                                   (words, height + 20, 0, width - height - 20, height)])


def verses(text, width, height, size=26, gap=1.5):
    """Captions below each other, each in the middle."""
    rows, step = text.split('&'), float(size) * float(gap)
    return layered(width, height, [(fill('caption', width, step, text=row, size=float(size)), 0, (height - step * len(rows)) / 2 + step * place, width,
                                    step) for place, row in enumerate(rows)])


def medallion(text, width, height, who, face='#2f8a78'):
    """Somebody looks out of a golden ring: his head stands out above, his body ends in it."""
    radius, x, y = width * .42, width / 2, height - width * .49
    body = fill('figure', width, height, **(who | dict(weapon=0)), x=x + width * .02, y=height * 1.34, s=height / 134, hs=.78, far=60, near=14, flip=-1)
    ring = fill('mark', 40, 40, thing='rim', c='#e8b445')
    side = 2.3 * radius
    inside = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><clipPath id="in"><path d="M0 0H{width}V{y:g}H{x + radius:g}'
              f'A{radius:g} {radius:g} 0 0 1 {x - radius:g} {y:g}H0z"/></clipPath><g clip-path="url(#in)">{body}</g></svg>')
    disc = f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><circle cx="{x}" cy="{y:g}" r="{radius:g}" fill="{face}"/></svg>'
    return layered(width, height, [(disc, 0, 0, width, height), (ring, x - side / 2, y - side / 2, side, side), (inside, 0, 0, width, height)])


def regions(text, width, height):
    """The eight regions of the resource map; a lit one lies exactly on its place."""
    return layered(width, height, [
        (fill('panel', width, height, face='#b8d0c8', edge='#7fa39c', corner=0), 0, 0, width, height),
        *((fill('region', 190, 150, n=n + 1), 4 + 194 * (n % 4), 28 + 186 * (n // 4), 190, 150) for n in range(8))])


def slot(text, width, height):
    return layered(width, height, [(fill('quality-frame', width, height, c='#8a6a4a', back=0), 0, 0, width, height),
                                   (fill('mark', 40, 40, thing='plus', c='#58b848'), width / 2 - 18, height / 2 - 18, 36, 36)])


def nothing(text, width, height):
    """An empty chest, and the words for it."""
    chest = fill('goods', 110, 110, thing='empty', c='#b0a088', wood='#b0a088', grey=1)
    words = fill('written', width, 44, text=text, size=26, a='#9a7a4c', b='#9a7a4c', gap=2)
    return layered(width, height, [(chest, width / 2 - 55, 14, 110, 110), (words, 0, 134, width, 44)])


def expand(text, width, height):
    """More room can be bought: a plus above the words."""
    side = height * .5
    words = fill('caption', width, height * .45, text=text, size=height * .26, edge='#5a3010', ew=3.6)
    return layered(width, height, [(fill('mark', 40, 40, thing='plus', c='#58b848'), (width - side) / 2, 4, side, side),
                                   (words, 0, height * .54, width, height * .45)])


def titleboard(text, width, height):
    """A title board for words that are a picture of their own."""
    return layered(width, height, [(fill('title', width, 48, text=' ', size=25), 0, (height - 48) // 2, width, 48)])


COMPOSED = dict(titleboard=titleboard, city=city, onward=onward, gateway=gateway, verses=verses, medallion=medallion, told=told, march=march, shrine=shrine, shelf=shelf, names=names, drill=drill, chamber=chamber, regions=regions, slot=slot, nothing=nothing, expand=expand)
