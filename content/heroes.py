"""Tables of heroes and of everything that makes them stronger."""
import growth
import world

STATS = 'att def life crit toughness parry bogey hit dodge'.split()
STAT_NAMES = dict(zip(STATS, '攻击 防御 生命 暴击 韧性 格挡 破击 命中 闪避'.split()))
MERIDIANS = [('冲脉', 'att'), ('带脉', 'def'), ('任脉', 'life'), ('阴维脉', 'hit'), ('阳维脉', 'toughness'), ('阴跷脉', 'parry'),
             ('阳跷脉', 'bogey'), ('督脉', 'dodge'), ('中脉', 'crit')]
RANKS = 21          # stages of the stars, three a star
NUMBERS = '一二三四五六七'


def heroes():
    found, skill = [], world.skills()
    for row in world.rows('characters'):
        number, star, career = world.characters()[row['key']], int(row['star']), int(row['career'])
        for quality in range(10):
            found.append(dict(
                systemHeroId=number + quality, heroId=number, heroName=row['name'], heroDesc=row['text'], color=quality,
                nation=int(row['nation']), career=career, sex=int(row['sex']), heroStar=star,
                isSupper=int(row['super']), plan=skill[row['rage']], normalPlan=skill[row['normal']],
                **{f'skill{n}': skill[row[f'talent{n}']] for n in range(1, 5)},
                imgId=number, cardId=number, modelId=number, heroNameImgId=number, price=500 * star * (quality + 1),
                heroFragmentId=world.hero_fragments()[row['key']], **growth.hero_stats(career, star, quality)))
    return found


def upgrades():
    return [dict(systemHeroId=first + quality, upgradeHeroId=first + quality + 1,
                 needLevel=growth.UPGRADE_LEVEL[quality], upgradeRate=100 - 8 * quality,
                 forceUpgradeGold=5000 * (quality + 1) ** 2)
            for first in world.characters().values() for quality in range(9)]


def levels():
    return [dict(level=level, exp=growth.hero_exp(level)) for level in range(1, growth.TOP_LEVEL + 1)]


def relations():
    number = world.characters()
    return [dict(heroId=number[row['hero']], skillId=40001 + place, skillName=row['name'], skillDesc=row['text'],
                 equipId=world.families()[row['equip']] if row['equip'] else 0,
                 needHeroId1=number.get(row['with1'], 0), needHeroId2=number.get(row['with2'], 0),
                 needHeroId3=0, needHeroId4=0, needHeroId5=0) for place, row in enumerate(world.rows('relations'))]


# Advancement: nine ranks of six nodes for each career.
def nodes():
    """What each career needs most comes first."""
    wanted = ['att crit hit bogey life def', 'life def parry toughness att hit', 'att hit crit dodge life def',
              'life dodge att def hit parry', 'life att def dodge toughness parry']
    found = []
    for rank in range(1, 10):
        name = world.named('merit', rank)['text']
        for career in range(5):
            for place, stat in enumerate(wanted[career].split(), 1):
                second = wanted[career].split()[(place + 2) % 6]
                gains = {key: 0 for key in STATS}
                gains[stat] = round(growth.node_value(stat, rank))
                gains[second] += round(growth.node_value(second, rank) / 3)
                found.append(dict(nodeId=100 * rank + 10 * career + place, nodeName=f'{name}·{STAT_NAMES[stat]}',
                                  career=career, **gains))
    return found


def node_materials():
    """The first four nodes of a rank ask the same of every career, the fifth copper as well, the last its own sign."""
    found = []
    for rank in range(1, 10):
        common = world.used_for(f'merit {rank}')
        for career in range(5):
            own = world.used_for(f'merit of career {career}')[0]
            for place in range(1, 7):
                node = dict(nodeId=100 * rank + 10 * career + place, career=career)
                if place == 5:
                    found.append(dict(node, toolType=2, toolId=2, toolNum=growth.node_copper(rank), sceneId=''))
                item = own if place == 6 else common[(place - 1) % len(common)]
                found.append(dict(node, toolType=1001, toolId=world.items()[item['key']],
                                  toolNum=1 + rank // 4, sceneId=world.places(item['places'])))
    return found


# Stars: three steps each; the third breaks through to the next star. Whoever is swallowed counts as his fragments do.
def star_stages():
    found = []
    for career in range(5):
        for stage in range(1, RANKS + 1):
            star, step = divmod(stage - 1, 3)
            # A value that stays as above is -1.
            same = step > 0
            found.append(dict(
                id=100 * career + stage, job=career, starLevel=stage,
                remark=f'{NUMBERS[star]}星' + ['', '一阶', '二阶'][step], ratio=50 * (stage - 1),
                event=0 if stage == RANKS else 2 if step == 2 else 1,
                exp=0 if stage == RANKS else 10 * round(4 * stage ** 1.5), eatExp=50 * (star + 1) ** 2,
                attBase=-1 if same else growth.ATTACK[career] * (star + 1) // 4, attAdd=2 + stage,
                defBase=-1 if same else growth.DEFENCE[career] * (star + 1) // 4, defAdd=1 + stage // 2,
                powerBase=-1 if same else growth.LIFE[career] * (star + 1) // 4, powerAdd=8 + 4 * stage))
    return found


def first_stage(star): return 3 * (star - 1) + 1


def star_limits():
    found = []
    for row in world.rows('characters'):
        first = first_stage(int(row['star']))
        # One who was never counted may rise as far as anyone.
        last = RANKS if row['key'] == 'ayu' else min(RANKS, first + 8)
        found.append(dict(heroId=world.characters()[row['key']], heroName=row['name'], id=1 + len(found),
                          initialLevel=first, maxLevel=last))
    return found


def star_costs():
    return [dict(baseId=first_stage(star), upId=stage, num=min(5, 1 + stage // 3 - star))
            for star in range(1, 8) for stage in range(first_stage(star) + 2, RANKS, 3)]


def meridians():
    found = []
    for kind, (name, stat) in enumerate(MERIDIANS, 1):
        for career in range(5):
            for place in range(1, 6):
                found.append(dict(meridianType=kind, nodeId=10 * kind + place, consume=10 if place == 5 else 0,
                                  attributeName=STAT_NAMES[stat], needColor=min(9, kind - 1),
                                  maxLuck=20 * place + 10 * kind, minLuck=0, attributeType=kind, meridianName=name,
                                  luckAdd=5, career=career, mingwenNeed=10 * kind * place, muhonNeed=20 * kind * place))
    return found


def meridian_levels():
    return [dict(meridianType=kind, nodeId=10 * kind + place, level=level,
                 value=growth.meridian_value(stat, place, level), increment=50 * level * place,
                 upgradeRequired=50 * level * place)
            for kind, (_, stat) in enumerate(MERIDIANS, 1) for place in range(1, 6) for level in range(1, 7)]


def figures():
    """Figures that are larger or smaller than others."""
    return [dict(modelId=world.characters()[row['key']], scale=round(.6 * float(row['tall']), 3))
            for row in world.rows('characters') if float(row['tall']) != 1]


TABLES = {'hero': heroes, 'system_hero_upgrade': upgrades, 'heroLevelExp': levels, 'systemHeroSkill': relations,
          'heroUpgradeAddProp': nodes, 'heroUpgradeTool': node_materials, 'upstarValueConfig': star_stages,
          'upstarHeroConfig': star_limits, 'upstarBreakConfig': star_costs, 'meridianConfig': meridians,
          'meridianNodeConfig': meridian_levels}
CLIENT = {'BoneMap': figures}
