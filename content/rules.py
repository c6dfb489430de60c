"""What the game server alone knows: how skills and states work, and who waits in each wave."""
import re

import contests
import fights
import growth
import heroes
import things
import world

# Per cent on what the name says. `heal` and `loss` come each round, `now` at once; `shield` is what it holds off.
STATES = dict(
    gongsheng='attack:25', fangsheng='taken:-25', hudun='shield:150', huichun='heal:60', qingshen='dodge:25',
              zhaojia='parry:30', yanming='hit:20,crit:20', fanzhen='reflect:30', budao='keep:1', tiqi='rage:25',
              huixue='now:80', quxie='cure:1', xuanyun='stun:1', zhuoshao='loss:35', liuxue='loss:40',
              zhongdu='loss:25,healed:-50', jinyan='silence:1', pojia='taken:25', shouruan='attack:-25',
              xieqi='rage:-25', tiaoxin='taunt:1', moming='healed:-100,unbound:1')


def gives(text):
    """"crit+15|hit-5" as "crit:15,hit:-5"; what one is immune to is named by its number."""
    found = []
    for key, sign, value in re.findall(r'(\w+)([+-])(\w+)', text):
        found.append(f'{key}:{sign.strip("+")}{value}' if value.isdigit() else f'{key}{world.states()[value]}:1')
    return ','.join(found)


def states():
    return [dict(effectId=effect, gives=STATES[key], good=int(fights.STATES[key]['side'] == 'good'))
            for key, effect in world.states().items()]


def skills():
    found = []
    for row in world.rows('skills'):
        if row['kind'] == 'buff':
            continue
        skill = world.skills()[row['key']]
        found.append(dict(
            skillId=skill, onFoes=int(row['side'] == 'foe'), target=row['target'], power=int(row['power']),
            when=row['when'], gives=gives(row['sets']), tells=fights.TELLS.get(row['when'], 0),
            sets=[dict(effectId=world.states()[key], skillEffectId=world.skill_effect(skill, place), whom=whom,
                       chance=chance, rounds=rounds)
                  for place, (key, whom, chance, rounds) in enumerate(fights.caused(row), 1)]))
    return found


def bonds():
    return [dict(skillId=relation['skillId'], gives=f'{row["stat"]}:{row["percent"]}')
            for relation, row in zip(heroes.relations(), world.rows('relations'))]


def formation(careers):
    """Those who strike and those who take blows stand in front, where there is room."""
    if len(careers) == 1:
        return [2]
    front, back = [2, 1, 3], [5, 4, 6]
    return [(front or back if career < 2 else back or front).pop(0) for career in careers]


def band(wave, text, level, hard):
    """Those who wait together, the leader first; `name=key` is a soldier with that character's figure."""
    people = {row['key']: row for row in world.rows('characters')}
    names = [(name, key or name) for name, _, key in (one.partition('=') for one in text.split('|'))]
    places = formation([int(people[key]['career']) for _, key in names])
    for (name, key), place in zip(names, places):
        leads = key == name
        quality, strength = growth.enemy(level, int(people[key]['star']), hard, leads, len(names))
        yield dict(forcesId=wave, place=place, systemHeroId=world.characters()[key] + quality,
                   name=people[key]['name'] if leads else name, level=level, strength=strength, monsterType=int(leads))


def bands():
    found = []
    for row in world.rows('stages'):
        wall = growth.WALLS.get(row['key'], 1.15 if world.ends_chapter(row) else 1)
        waves = [row['band1'], row['band']] if row['band1'] else [row['band']]
        for order, text in enumerate(waves, 1):
            hard = wall if order == len(waves) else wall * growth.FIRST_WAVE
            found += band(world.wave(row['key'], order), text, int(row['level']), hard)
    for row in world.rows('dungeons'):
        hard = growth.DUNGEON_STAGES[int(row['stage']) - 1]
        for wave, level in contests.dungeon_waves(row):
            found += band(wave, row['band'], level, hard)
    return found


def dungeon_stages():
    return [dict(forcesId=wave, name=row['name'], ground=contests.DUNGEON_GROUNDS + int(row['dungeon']))
            for row in world.rows('dungeons') for wave, _ in contests.dungeon_waves(row)]


def level_prices():
    """From each level to the next. A piece rises twice as high as a hero."""
    return [dict(level=level, heroCopper=hero['copper'], heroSouls=hero['souls'],
                 pieceCopper=growth.piece_level_copper(level), **growth.refine_price(level))
            for level in range(2 * (growth.TOP_LEVEL + 1)) for hero in [growth.hero_level_price(level)]]


def pieces():
    """What a piece must reach for its next quality, and what it is sold for."""
    return [dict(equipId=world.families()[row['key']] + quality, advanceLevel=level,
                 price=growth.piece_quality_copper(quality, int(row['star'])))
            for row in world.rows('equipment') for quality, level in enumerate(growth.UPGRADE_LEVEL + [0])]


def told(text):
    """What a gift holds, in words."""
    found = [world.thing(thing) for thing in text.split('|')]
    return '，'.join(f'{world.name_of(kind, number)}x{count}' for kind, number, count in found)


# What the server counts of each player.
DEEDS = dict(level=0, stage=1, eliteStage=2, ladderFight=3, heroLevel=7, pieceLevel=8, heroQuality=10, expedition=14)


def daily_tasks():
    """What a day asks for; meals are worth stamina, which the server adds."""
    return [dict(taskId=int(row['id']), type=int(row['type']), need=int(row['need']), level=int(row['level']),
                 name=row['name'], text=row['text'], gifts=world.things(row['gifts'])) for row in world.rows('tasks')]


def achievements():
    """The steps of a deed follow each other; its number leaves room for more."""
    found, step = [], {}
    for row in world.rows('achievements'):
        deed = DEEDS[row['deed']]
        step[deed] = step.get(deed, 0) + 1
        found.append(dict(id=100 * (deed + 1) + step[deed], deed=deed, need=int(row['need']),
                          picture=int(row['picture']), name=row['name'], gifts=world.things(row['gifts'])))
    return found


def level_gifts():
    return [dict(level=int(row['level']), name=f'{row["level"]}级礼包', text=told(row['gifts']),
                 gifts=world.things(row['gifts']))
            for row in world.rows('level_gifts')]


def festivals():
    """Events with the steps at which each of them pays."""
    steps = [dict(festival=int(row['festival']), id=number, need=int(row['need']), times=int(row['times']),
                  gifts=world.things(row['gifts']))
             for number, row in enumerate(world.rows('festival_steps'), 1)]
    return [dict(id=int(row['id']), days=int(row['days']), title=row['title'], text=row['text'], tips=row['tips'],
                 steps=[{**step, 'title': row['step'].format(step['need'])}
                        for step in steps if step['festival'] == int(row['id'])])
            for row in world.rows('festivals')]


def draws():
    """Of the prizes, each comes as often as the number behind it says."""
    ticket = world.items()[world.used_for('festival draw')[0]['key']]
    found = []
    for row in world.rows('draws'):
        prizes = [prize.split('=') for prize in row['prizes'].split('|')]
        found.append(dict(id=int(row['id']), title=row['title'], free=int(row['free']),
                          money=dict(ingots=2, tickets=3)[row['money']], ticket=ticket, price=int(row['price']),
                          prizes=[dict(thing=world.things(thing), weight=int(weight)) for thing, weight in prizes]))
    return found


def chances(text):
    """"3=65|4=29": how often each number comes."""
    return [dict(star=int(star), weight=int(weight))
            for star, weight in (one.split('=') for one in text.split('|') if one)]


def recruiting():
    """How each way to recruit goes, and who comes. `free` counts the minutes between free draws."""
    return [dict(kind=int(row['kind']), free=int(row['free']), day=int(row['day']),
                 orders=int(row['orders']), stars=chances(row['stars']), sure=int(row['sure']),
                 sureStars=chances(row['sure stars']))
            for row in world.rows('recruiting')]


ROOMS = {'room:heroes': 6, 'room:equipment': 7}  # what enlarges a bag


def words_of(thing):
    """What it says of itself; of a piece, what it is good for, and for whom, before the first of its own words."""
    if not thing.startswith('e:'):
        return world.text_of(thing)
    row = next(row for row in world.rows('equipment') if thing == f'e:{row["key"]}')
    stats = growth.piece_stats(things.SLOTS[row['type']], int(row['star']), 0)
    name, value = next((name, stats[stat]) for stat, name in
                       [('attack', '攻击'), ('defense', '防御'), ('life', '生命')] if stats[stat])
    wearer = '' if row['career'] == '100' else f'，{"攻防法援疗"[int(row["career"])]}系武将用'
    return f'{name}+{value}{wearer}。{row["text"].split("。")[0]}。'


def goods():
    """What the market sells; a thing tells of itself unless the line has words of its own."""
    found = []
    for row in world.rows('goods'):
        room = ROOMS.get(row['thing'])
        kind, number, _ = (room, room, 1) if room else world.thing(row['thing'])
        found.append(dict(
            id=int(row['id']), type=kind, thing=number, count=int(row['count']),
            name=row['name'] or world.name_of(kind, number),
            text=row['text'] or words_of(row['thing']),
            money=['ingots', 'copper'].index(row['money']) + 1, price=int(row['price']),
            percent=int(row['percent']), day=int(row['day'] or -1), vip=int(row['vip'])))
    return found


TOKEN_SHOPS = dict(mystery=1, expedition=2, prestige=3, honour=4)


def offers():
    """What token shops may have; each comes as often as its weight says."""
    return [dict(shop=TOKEN_SHOPS[row['shop']], thing=world.things(row['thing']),
                 name=world.name_of(*world.thing(row['thing'])[:2]), price=int(row['price']), weight=int(row['weight']),
                 rare=int(row['rare'])) for row in world.rows('offers')]


def packages():
    """Ingots for real money."""
    return [dict(id=int(row['id']), yuan=int(row['yuan']), ingots=int(row['ingots']), name=row['name'],
                 text=row['text'])
            for row in world.rows('packages')]


def members(kind):
    """Everything of a kind: "weapon:3" are the weapons of three stars."""
    kind, _, rank = kind.partition(':')
    if kind == 'gem':
        return [(11001, world.gem(int(row['kind']), int(rank)), 1) for row in world.rows('gems')]
    if kind == 'merit':
        return [(1001, world.items()[row['key']], 2)
                for row in world.rows('items') if row['use'].startswith('merit') and int(row['quality']) < 4]
    if kind == 'hero':
        return [(3001, world.characters()[row['key']], 1) for row in world.rows('characters') if row['star'] == rank]
    return [(2001, world.families()[row['key']], 1)
            for row in world.rows('equipment') if row['type'] == kind and row['star'] == rank]


def chests():
    """Some things for sure, and draws: first a kind, then one of it."""
    return [dict(chest=world.items()[row['chest']], gifts=world.things(row['gives']), draws=int(row['draws']),
                 kinds=[dict(things='|'.join(','.join(map(str, thing)) for thing in members(kind)))
                        for kind in row['from'].split('|') if kind])
            for row in world.rows('chests')]


TABLES = {
    'skills': skills,
    'states': states,
    'bonds': bonds,
    'bands': bands,
    'dungeonStages': dungeon_stages,
    'levelPrices': level_prices,
    'pieces': pieces,
    'goods': goods,
    'offers': offers,
    'recruiting': recruiting,
    'packages': packages,
    'chests': chests,
    'dailyTasks': daily_tasks,
    'achievements': achievements,
    'levelGifts': level_gifts,
    'festivals': festivals,
    'draws': draws,
    'contestPrizes': contests.prizes,
    'pointsPrizes': contests.points_prizes,
}
