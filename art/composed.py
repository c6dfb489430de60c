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


def gateway(text, width, height, house, roof, who=None, goods='', path='', c='#e8b445', board='#8a2420', closed=0, **sky):
    """An upright picture of a place to go to: its country, its house, and who or what waits there. What follows the
    name after "&" stands above it."""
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
    if int(closed):
        parts = [(toned(layered(width, height, parts), width, height, .25), 0, 0, width, height), (fill('mark', 40, 40, thing='lock', c='#b8a088'), width / 2 - 26, height * .58, 52, 52)]
    parts.append((fill('vista', width, height, text=text, board=board), 0, 0, width, height))
    parts += [(fill('caption', width, 26, text=note, size=17), 0, height - 62 - 25 * (len(notes) - place), width, 26)
              for place, note in enumerate(notes)]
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


COMPOSED = dict(titleboard=titleboard, city=city, onward=onward, gateway=gateway, shrine=shrine, shelf=shelf, names=names, drill=drill, chamber=chamber, regions=regions, slot=slot, nothing=nothing, expand=expand)
