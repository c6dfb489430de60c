"""Tables of dungeons, contests and catalogues."""
import growth
import things
import world

# What the three resource dungeons give: an item's number and type, how much at first, and when each difficulty opens.
RESOURCES = {1: (2, 2, 2000, (20, 30, 40, 50)), 2: (10, 10, 20, (20, 30, 40, 50)), 3: (14, 14, 10, (40, 46, 52, 58))}
DUNGEON_GROUNDS = 20  # the countries in which they lie follow on this one


def dungeon_wave(dungeon, difficulty, stage, star=1):
    return 40000 + 1000 * dungeon + 100 * difficulty + 10 * stage + star


def dungeon_waves(row):
    """The same people wait at each difficulty, as strong as it asks for. The game asks for the wave of one star."""
    dungeon, stage = int(row['dungeon']), int(row['stage'])
    return [(dungeon_wave(dungeon, difficulty, stage), level)
            for difficulty, level in enumerate(RESOURCES[dungeon][3], 1)]


def resources():
    found = []
    for dungeon, (item, kind, first, levels) in RESOURCES.items():
        for difficulty in range(1, 5):
            box = f'{kind},{item},{first * difficulty * 5}|1,1,{10 * difficulty}|'
            for stage in range(1, 6):
                for star in range(1, 6):
                    found.append(dict(
                        mapId=dungeon, dif=difficulty, npc=dungeon_wave(dungeon, difficulty, stage, star),
                        startNum=star,
                        gift=f'{item},{kind},{round(first * difficulty * (1 + .2 * stage) * (1 + .25 * star))}',
                        box=box, power=levels[difficulty - 1], gk=stage))
    return found


def expedition():
    return [dict(indx=stage, gift='|'.join([f'2,2,{1500 * stage}', f'13,13,{20 + 10 * stage}'] +
                                           ([f'10,10,{20 * stage}'] if stage % 3 == 0 else [])))
            for stage in range(1, 16)]


def ranks():
    """Every place of the ladder that is paid."""
    return [dict(rank=rank, giftYb=max(5, round(300 / rank ** .45)), giftScore=max(20, round(1200 / rank ** .4)))
            for rank in range(1, 1001)]


def prizes():
    """What the tournament is worth, as the server pays it."""
    return [dict(id=int(row['key']), name=row['title'], things=world.things(row['text']))
            for row in world.words('contest')]


def points_prizes():
    """What the points mode is worth: for a place up to the number, or for having fought that often."""
    return [dict(kind=kind, upTo=int(row['key']), name=row['title'], things=world.things(row['text']))
            for kind, words in enumerate(('points', 'points_taken_part', 'points_week'), 1)
            for row in world.words(words)]


def rewards():
    """What the tournament is worth, in words."""
    found = []
    for row in world.words('contest'):
        things = [world.thing(thing) for thing in row['text'].split('|')]
        found.append(dict(rewardId=int(row['key']), title=row['title'],
                          description='，'.join(f'{world.name_of(kind, number)}{count}'
                                               for kind, number, count in things)))
    return found


def catalogue():
    """What a cell has room for, then the whole text."""
    found = []
    people = {row['key']: row['name'] for row in world.rows('characters')}

    def entry(**row):
        found.append(dict(initId=len(found) + 1, **row))
    for row in world.rows('characters'):
        number = world.characters()[row['key']]
        entry(listId=0, goodId=number, goodType=int(row['star']) - 1, goodDescribe=f'{row["title"]}|{row["text"]}',
              goodCareer=int(row['career']), goodName=row['name'], star=int(row['star']), cardId=number)
    for row in world.rows('equipment'):
        number = world.families()[row['key']]
        wearer = f'{people[row["hero"]]}用过' if row['hero'] in people else '谁都能用'
        entry(listId=1, goodId=number, goodType=things.SLOTS[row['type']] - 1, goodDescribe=f'{wearer}|{row["text"]}',
              goodCareer=int(row['career']), goodName=row['name'], star=int(row['star']), cardId=number)
    for row in world.rows('gems'):
        for level in range(1, 7):
            number = world.gem(int(row['kind']), level)
            entry(listId=2, goodId=number, goodType=int(row['kind']), goodCareer=100,
                  goodDescribe=f'{row["name"][:2]}+{growth.gem_value(int(row["kind"]), level)}|{row["text"]}',
                  goodName=row[f'level{level}'], star=level, cardId=number)
    return found


def line_ups():
    """The best of five and of six stars; those who take blows stand in front."""
    best = {}
    for row in world.rows('equipment'):
        best.setdefault(row['hero'], row['name'])
    people = {row['key']: row for row in world.rows('characters')}
    found = []
    for team in world.words('lineup'):
        for place, key in enumerate(team['text'].split(), 1):
            row = people[key]
            found.append(dict(
                heroId=world.characters()[key], type=int(team['key']) % 10, star=int(row['star']), pos=place,
                heroName=row['name'], deviation=row['good_at'], reEquip=best.get(key, '星级最高的'),
                feature=row['text'], boneName=str(world.characters()[key]), labelId=int(team['key'])))
    return found


TABLES = {'resourseConfig': resources, 'expeditionGift': expedition, 'pkRankScore': ranks,
          'systemContestReward': rewards, 'systemBook': catalogue, 'systemRecommendSquad': line_ups}
