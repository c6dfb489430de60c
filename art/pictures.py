"""What pictures there are: those of the list, and those that the world's people and things need."""
import csv
import functools
import pathlib
import re
import sys

from composed import COMPOSED, prize_rows
from templates import fill, has, layered, mix, number, sign

HERE = pathlib.Path(__file__).parent
sys.path.append(str(HERE.parent / 'content'))
import contests  # noqa: E402
import effects  # noqa: E402
import players  # noqa: E402
import world  # noqa: E402

QUALITY = ['#cfc8b8', '#46b04c', '#3a8ae8', '#3a8ae8', '#a24ae0', '#a24ae0', '#f2b62e', '#f2b62e', '#e83c2c', '#e83c2c']
FRAMES = [QUALITY[i] for i in (0, 1, 2, 4, 6, 8)]
HOUSES = ['stele', 'tavern', 'board', 'pagoda', 'gate', 'hall', 'arena', 'market', 'altar', 'bowl']
PIECES = 'jaw nose mark eyes brows mouth beard back front hat torso arm leg weapon cape'.split()
COLOURS = 'hair skin main cloth'.split()
TOPKNOT = '1'  # among the hats
# The player, as a man and as a woman.
PLAYERS = {999901: dict(eyes=2, brows=1, mouth=1, beard=0, back=1, front=0, hat=2, torso=1, arm=1, leg=1, weapon=1,
                        cape=1, hair='#2b2028', skin='#f3c9a0', main='#3d7fd0', cloth='#a83228'),
           999902: dict(eyes=3, brows=3, mouth=3, beard=0, back=4, front=3, hat=0, torso=2, arm=1, leg=1, weapon=8,
                        cape=0, hair='#2b2028', skin='#f8d8b8', main='#d8506a', cloth='#7a2430')}


def table(name):
    with open(HERE / f'{name}.tsv', encoding='utf-8', newline='') as file:
        return list(csv.DictReader(file, delimiter='\t', quoting=csv.QUOTE_NONE))


def listed():
    for row in table('pictures'):
        yield from each(row)


def each(row):
    """A row with a pattern stands for several pictures; its texts are dealt out in order."""
    if not row['each']:
        yield row['name'], picture(row, row['text'], {})
        return
    key, wanted = row['each'].rsplit('=', 1)
    numbers = []
    for part in wanted.split(','):
        first, _, last = part.partition('..')
        numbers += range(int(first), int(last or first) + 1) if first.isdigit() else [part]
    texts = row['text'].split(' / ')
    for place, number in enumerate(numbers):
        text = texts[min(place, len(texts) - 1)].replace('{%s}' % key, str(number))
        index = number if isinstance(number, int) else place
        yield row['name'].replace(f'<{key}>', str(number)), picture(row, text, dict(
            Q=QUALITY[min(index, 9)], K=FRAMES[min(index, 5)], S=QUALITY[min(index * 2, 9)],
            G=int(index in (3, 5, 7, 9)),
            H=HOUSES[min(place, 9)], T=-125, n=place + 1,
            F=['#6a655c', '#2f8a58', '#b8402c', '#c8862c'][min(place, 3)]))


def picture(row, text, places):
    values = dict(re.findall(r'(\w+)=("[^"]*"|\S+)', row['values']))
    values = {key: value.strip('"').format(**places) if '{' in value else value.strip('"')
              for key, value in values.items()}
    for key, value in values.items():  # dealt out like the texts
        if '/' in value:
            dealt = value.split('/')
            values[key] = dealt[min(places.get('n', 1), len(dealt)) - 1]
    values = {key: value for key, value in values.items() if value != '-'}  # left to the template
    width, height = int(row['width']), int(row['height'])
    if 'icon' in values:
        look = {'c': values['c']} if 'c' in values else {}
        if row['template'] == 'icon':
            return sign(values['icon'], width, height, **look)
        values['sign'] = layered(72, 72, [(sign(values.pop('icon'), **look), 0, 0, 72, 72)])
    if 'look' in values:
        return person(row['template'], named(values.pop('look')) | values, width, height)
    if 'who' in values:
        values['who'] = named(values['who'])
    if row['template'] == 'tab' and 'up' not in values:
        values |= dict(a=text[:1], b=text[1:2])
        text = ''
    if row['template'] in COMPOSED:
        return COMPOSED[row['template']](text, width, height, **{key: number(value) for key, value in values.items()})
    drawn = fill(row['template'], width, height, text=text, **values)
    if text and not has(row['template'], 'text'):
        words = fill('lines', width, height, text=text, **values)
        return layered(width, height, [(drawn, 0, 0, width, height), (words, 0, 0, width, height)])
    return drawn


def named(who):
    """How somebody looks: a key of the world, or a player's number."""
    if who.isdigit():
        return PLAYERS[int(who)]
    return look(next(one for one in world.rows('characters') if one['key'] == who))


def look(character):
    return {key: character[key] for key in PIECES + COLOURS + ['tall'] if character.get(key)}


def person(template, who, width, height):
    if template == 'head':
        size = .0076 if who.get('hat') == TOPKNOT else .0083  # cut off, it leaves a pin in the air
        return fill('head', width, height, **who, s=size * width, x=.51 * width, y=.935 * height)
    close = float(who.get('close', 1))  # above 1 the feet are left out
    tall = float(who.get('tall', 1)) if close == 1 else 1
    return fill('figure', width, height, **{k: v for k, v in who.items() if k != 'x'},
                x=float(who.get('x', .525)) * width, y=height * (.365 * close + .598), s=tall * close * height / 293,
                hs=.78, flip=-1)


def name_plate(name):
    """A name as a picture, for the strip of a large card."""
    return fill('caption', 201, 30, text=name, size=20, edge='#5a3010', ew=3.6, gap=2)


def people():
    faces = {world.characters()[row['key']]: look(row) for row in world.rows('characters')}
    for row in world.rows('characters'):
        yield f'drawable/hero_name_img/{world.characters()[row["key"]]}.png', name_plate(row['name'])
    for number, who in (faces | PLAYERS).items():
        # A card has room for a giant's face, hardly for his hat.
        posing = who | dict(x=.465, tall=float(who.get('tall', 1)) ** .5)
        yield f'drawable/hero_icon/{number}.png', person('head', who, 92, 92)
        yield f'drawable/hero/{number}.png', person('figure', posing, 480, 440)
        yield f'npc/{number}.png', person('figure', who, 360, 420)
        yield f'drawable/hero_card/{number}.png', layered(258, 322, [
            (person('figure', posing, 480, 440), -111, -123, 480, 440)])


# A fighter's pieces: canvas, and where the joint lies on it. The body that joins them names the same places.
LIMBS = dict(cape=(140, 130, 50, 30), back=(220, 260, 100, 150), weapon=(120, 240, 60, 165), arm=(70, 80, 35, 20),
             leg=(60, 70, 30, 15), torso=(130, 130, 65, 80))


def fighters():
    """The same people in pieces, for the figure that moves."""
    looks = {world.characters()[row['key']]: look(row) for row in world.rows('characters')} | PLAYERS
    for number, who in looks.items():
        folder = f'drawable/hero_bone/{number}'
        for limb, (width, height, x, y) in LIMBS.items():
            if str(who.get(limb, 0)) != '0':
                yield f'{folder}/{limb}.png', fill('piece', width, height, **who, piece=f'{limb}-{who[limb]}', x=x, y=y)
        for name, mood in dict(face={}, pain=dict(eyes=9, mouth=9, brows=4)).items():
            yield f'{folder}/{name}.png', fill('face', 200, 240, **(who | mood), x=100, y=160)


def things():
    looks = {row['word']: row for row in table('icons')}

    def emblem(seen, width, height):
        own = {'c': seen['colour']} if seen['colour'] != '-' else {}  # left to the painting
        return sign(seen['icon'], width, height, **own)

    def both(number, seen, kind='tool'):
        yield f'drawable/{kind}_icon/{number}.png', emblem(seen, 72, 72)
        yield f'drawable/{kind}/{number}.png', emblem(seen, 190, 220)

    for row in world.rows('equipment'):
        number, seen = world.families()[row['key']], looks[row['icon']]
        yield f'drawable/tool_name_img/{number}.png', name_plate(row['name'])
        yield from both(number, seen)
    for row in world.rows('items'):
        number = world.items()[row['key']]
        yield f'drawable/tool_name_img/{number}.png', name_plate(row['name'])
        if row['icon'] in looks:
            seen = looks[row['icon']]
            # A page that stands in for a hero's fragment is shown where heroes are.
            yield from both(number, seen, 'hero' if row['use'].startswith('any hero') else 'tool')
            # The same as a gift of a day.
            yield f'drawable/events/events_icon/{number}.png', emblem(seen, 72, 72)
            yield f'drawable/events/events/{number}.png', layered(540, 200, [
                (fill('cell', 540, 200, face='#6b4630'), 0, 0, 540, 200),
                (emblem(seen, 160, 160), 190, 20, 160, 160)])
    for row in world.rows('gems'):
        for level in range(1, 7):
            number = world.gem(int(row['kind']), level)
            yield f'drawable/tool_icon/{number}.png', gem(row, level, 72, 72)
            yield f'drawable/tool/{number}.png', gem(row, level, 190, 220)


def gem(row, level, width, height):
    """It grows for three levels, then gets a setting; the first are still a little dull."""
    size = min(width, height)
    left, top = (width - size) / 2, (height - size) / 2
    colour = mix(row['colour'], '#8a7f78', max(0, 30 - 12 * level))
    stone = size * [.56, .68, .8, .62, .66, .66][level - 1]
    edge = (size - stone) / 2
    return layered(width, height, [
        (fill('setting', 72, 72, level=level, c=colour), left, top, size, size),
        (fill('goods', 72, 72, thing=row['shape'], c=colour), left + edge, top + edge, stone, stone)])


def privileges():
    """What a VIP level brings, told by the table that grants it: in two columns for a page, in one for a dialog."""
    opened = dict(openSweep='关卡扫荡', openBattleSpeed='三倍战斗速度', manualSweepTimes='自选扫荡次数',
                  openGoldUpgrade='元宝进阶', openGemBox='祭坛突破', pvpBattleSkip='跳过对战')
    for row in players.vip_levels():
        level = row['vipLevel']
        limits = [f'购买体力：{row["buyPowerLimit"]}次', f'竞技挑战：{row["pkLimit"]}次，可再购买{row["pkBuyTimes"]}次',
                  f'重置关卡：{row["resetForcesTimesLimit"]}次', f'重置远征：{row["expeditionResetTimes"]}次',
                  f'宝藏峡谷：{row["buyTreasureTimesLimit"]}次']
        opens = [word for key, word in opened.items() if row[key]]
        if level >= 10:
            opens.append('千里挑一招募')
        rows = limits + [f'开放：{word}' for word in opens]
        half = -(-len(rows) // 2)
        column = functools.partial(fill, 'lines', 290, 160, size=17, gap=25)
        yield f'UIVipInfo/vip_text_{level}.png', layered(580, 160, [
            (column(text='&'.join(rows[:half])), 0, 0, 290, 160),
            (column(text='&'.join(rows[half:])), 290, 0, 290, 160)])
        # Two in a line, so that nobody has to scroll.
        rows = limits + [f'开放：{"、".join(opens[first:first + 2])}' for first in range(0, len(opens), 2)]
        yield f'UIVipInfo/vip_desc_{level}.png', fill(
            'lines', 330, 24 * len(rows) + 6, size=17, gap=24, text='&'.join(rows))


def prizes():
    """What the ladder pays, place by place at the top and in steps below; above, the game writes about the player."""
    shown = [*range(1, 11), 12, 15, 20, 30, 50, 75, 100, 150, 200, 300, 500, 700, 1000]
    rows = [(row['rank'], row['giftYb'], row['giftScore']) for row in contests.ranks() if row['rank'] in shown]
    yield 'UIPk/list_award.png', prize_rows(rows, 410, 890, above=158, gap=31)


# How far each colour of a country sinks into the night. The ground stays light: names stand on it.
NIGHT = dict(top=('#10183a', 78), low=('#56689c', 62), hill=('#1a2448', 60), ground=('#7888b8', 68),
             leaf=('#24385c', 45),
             bloom=('#8a84c8', 40))


def countries():
    """The places of chapters and fights: a map of each, and the strip of ground on which one fights there.
    Every page has a back, where it is night: 100 further on."""
    for row in table('countries'):
        place, day = int(row['number']), {key: row[key] for key in (*NIGHT, 'first', 'second')}
        night = day | {key: mix(day[key], *sinks) for key, sinks in NIGHT.items()}
        for number, look in ((place, day), (place + 100, night)):
            for tile in range(1, 4):
                yield f'drawable/fight_bg/{number}-{tile}.png', fill('field', 400, 480, tile=tile, seed=place, **look)
            yield f'drawable/scene_bg/{number}.png', fill(
                'map', 780, 400, land=look['low'], seed=place * 3, east=1 - 2 * (place % 2),
                south=1 - place // 2 % 2 * 2, **look)
            yield f'UIBattle/painted_{number}.png', fill('painted', 66, 170, **look)


# Light that flares up and fades: thousands of frames in which nobody sees a pixel.
LIGHT = ('drawable/ui_effect/', 'drawable/fight_effect/', 'frame_anim/')


def size(svg):
    return tuple(map(float, re.match(r'<svg[^>]*? width="([\d.]+)" height="([\d.]+)"', svg).groups()))


def density(name, svg):
    """How many pixels make a point. Not every device takes pictures of more than 2046 pixels."""
    return 1 if name.startswith(LIGHT) or max(size(svg)) > 1023 else 2


def every():
    """A picture of the list goes before one that is made from the world."""
    named = set()
    for source in (listed, people, fighters, things, privileges, prizes, countries, effects.every):
        for name, svg in source():
            if name not in named:
                named.add(name)
                yield name, svg
