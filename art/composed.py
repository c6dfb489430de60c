"""Pictures that are put together from several templates: each is drawn for its words, width and height."""
from templates import fill, layered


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


def onward(text, width, height, **look):
    """Joins the second shape of hills at both ends; in between lies other land."""
    ends = fill('hills', width, height, shape=2, mirror=1, inset=36, **look)
    land = fill('hills', width, height, shape=3, seed=9, life=1, along=220, inset=36, **look)
    return layered(width, height, [(ends, 0, 0, width, height), (faded(land, width, height, .03), 0, 0, width, height)])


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


COMPOSED = dict(titleboard=titleboard, city=city, onward=onward, regions=regions, slot=slot, nothing=nothing, expand=expand)
