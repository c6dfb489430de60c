"""Tables of items, fragments, equipment and gems."""
import re

import growth
import world

SLOTS = {'weapon': 1, 'armour': 2, 'mount': 3}
CURRENCY_PICTURES = {1: 'gold_10', 2: 'corn_2000'}


def tools():
    found = []
    for row in world.rows('items'):
        if row['type'] == '5001':
            continue
        number = world.items()[row['key']]
        found.append(dict(
            toolId=number, type=number if row['type'] == 'currency' else int(row['type']), name=row['name'],
            description=row['text'], price=int(row['price']), imgId=number, color=int(row['quality']), animation=0,
            nameImgId=number, source=row['source'], checkType=int(row['room']), sort=len(found) + 1,
            goldMerge=int(row['merge'])))
    return found


def fragments():
    found = []
    for row in world.rows('characters'):
        star = int(row['star'])
        found.append(dict(
            toolId=world.hero_fragments()[row['key']], mergedToolType=3001, mergedToolId=world.characters()[row['key']],
            toolName=f'{row["name"]}碎片', needFragmentNum=10 * star, mergedToolNum=1,
            desc=f'集齐{10 * star}片，{row["name"]}就会上路。', star=star, type=0, imgId=world.characters()[row['key']], color=0,
            eatExp=5 * star, info=''))
    for row in world.rows('equipment'):
        star = int(row['star'])
        found.append(dict(
            toolId=world.equipment_fragments()[row['key']], mergedToolType=2001,
            mergedToolId=world.families()[row['key']], toolName=f'{row["name"]}碎片',
            needFragmentNum=10 * star, mergedToolNum=1, desc=f'{10 * star}片拼成{row["name"]}。',
            star=star, type=0, imgId=world.families()[row['key']], color=0, eatExp=0,
            info=world.places(world.stages_that_drop(f'e:{row["key"]}', f'f:{row["key"]}'))))
    for row in world.rows('items'):
        if row['type'] != '5001':
            continue
        kind, star = re.fullmatch(r'any (hero|equipment) of (\d) stars', row['use']).groups()
        number = world.items()[row['key']]
        found.append(dict(toolId=number, mergedToolType=3001 if kind == 'hero' else 2001, mergedToolId=0,
                          toolName=row['name'], needFragmentNum=0, mergedToolNum=0, desc=row['text'], star=int(star),
                          type=1, imgId=number, color=int(row['quality']), eatExp=0, info=''))
    return found


def equipment():
    found = []
    for row in world.rows('equipment'):
        family, slot, star = world.families()[row['key']], SLOTS[row['type']], int(row['star'])
        for quality in range(10):
            found.append(dict(
                equipId=family + quality, type=slot, equipName=row['name'], equipDesc=row['text'], imgId=family,
                equipStar=star, equipColor=quality, career=int(row['career']), predestinedId=family,
                predestinedHeroId=world.characters()[row['hero']] if row['hero'] else '',
                stoneHoleNum=growth.sockets(quality), **growth.piece_stats(slot, star, quality)))
    return found


def advance_materials():
    """Each kind of piece has a material for a span of qualities; good pieces ask for the next one as well."""
    found = []
    for row in world.rows('equipment'):
        for quality in range(9):
            span = ['0-1', '2-3', '4-5', '6-8'][min(quality // 2, 3)]
            item = world.used_for(f'advance {row["type"]}, quality {span}')[0]
            materials = [(1001, world.items()[item['key']], 2 + quality % 2 + int(row['star']) // 2,
                          world.places(item['places'])),
                         (2, 2, growth.piece_quality_copper(quality, int(row['star'])), '')]
            found += [dict(toolId=number, toolType=kind, equipId=world.families()[row['key']] + quality, toolNum=count,
                           dropSceneId=places) for kind, number, count, places in materials]
    return found


def soul_refining():
    return [dict(refineSoulType=chosen, maxLuck=100 + 100 * chosen, mapId=1, equipType=slot, costValue=1 + 2 * chosen)
            for chosen in (0, 1) for slot in (1, 2, 3)]


def gems():
    found = []
    for row in world.rows('gems'):
        kind = int(row['kind'])
        for level in range(1, 7):
            number = world.gem(kind, level)
            found.append(dict(
                stoneId=number, stoneType=kind, stoneName=row[f'level{level}'], stoneDesc=row['text'], stoneLevel=level,
                imgId=number, stoneColor=[0, 1, 2, 4, 6, 8][level - 1], protectNum=level,
                upperNum=10000 - 1200 * (level - 1), lowerNum=8000 - 1200 * (level - 1),
                stoneValue=growth.gem_value(kind, level), stoneValuePercent=level,
                upgradStoneId=number + 1 if level < 6 else 0, equipColor=[0, 1, 2, 4, 6, 8][level - 1],
                sellPrice=5 * 3 ** (level - 1)))
    return found


def altar():
    return [dict(groups=step, consume=price) for step, price in enumerate((10, 20, 50, 100, 200), 1)]


TABLES = {'tool': tools, 'systemFragment': fragments, 'equipment': equipment,
          'systemEquipUpgradeTool': advance_materials, 'systemRefineSoulData': soul_refining, 'systemStone': gems,
          'gemAltarGroupsOpenConfig': altar}
