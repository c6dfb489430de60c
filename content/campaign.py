"""Tables of chapters, stages and waves, and of the gift bags that they lead to."""
import growth
import world


def chapters():
    found = []
    for row in world.rows('chapters'):
        number = world.chapters()[row['key']]
        bag = 10 * number
        found.append(dict(
            sceneId=number, sceneName=row['name'], sceneLevel=int(row['level_from']), levelInfo=row['text'],
            heroInfo='', sceneType=1 if row['type'] == 'normal' else 2, oneStarReward=bag + 1,
            twoStarReward=-1, thirdStarReward=bag + 3,
            imgId=int(row['n']) + (100 if row['type'] == 'elite' else 0)))  # by night
    return found


def waves():
    """A chapter's stages stand from the highest down: the campaign lists them so."""
    found = []
    for row in reversed(world.rows('stages')):
        chapter = world.chapter(row['chapter'])
        elite = chapter['type'] == 'elite'
        wave = dict(sceneId=world.chapters()[row['chapter']], groupId=world.stages()[row['key']],
                    forcesLevel=int(row['level']), openLevel=int(row['level']), needPower=5,
                    imgId=world.characters()[row['leader']], forcesType=2 if elite else 1,
                    timesLimit=3 if elite else 10)
        if elite:
            found.append(dict(wave, forcesId=world.wave(row['key'], 1), orderInGroup=1,
                              forcesName=row['wave1'] or row['name'], forcesDesc=row['text'], isLast=0, isSceneLast=0))
        order = 2 if elite else 1
        found.append(dict(wave, forcesId=world.wave(row['key'], order), orderInGroup=order, forcesName=row['name'],
                          forcesDesc='' if elite else row['text'], isLast=1,
                          isSceneLast=int(world.ends_chapter(row))))
    return found


def drops():
    found = []
    for row in world.rows('stages'):
        elite = world.chapter(row['chapter'])['type'] == 'elite'
        rewards = growth.stage_reward(int(row['level']), 2 if elite else 1)
        things = [(kind, kind, count) for kind, count in rewards.items()]
        for kind, number, count in (world.thing(text) for text in row['drops'].split('|')[:3] if text):
            things.append((kind, number, count * growth.NIGHT_MATERIALS if elite and kind == 1001 else count))
        found += [dict(groupId=world.stages()[row['key']], toolType=kind, toolId=number, toolNum=count)
                  for kind, number, count in things]
    return found


# What coming back brings, three things a day. Somebody strong comes early, when the first great master waits.
WEEK = ['i:tongbi:3000|i:zhaomuling:1|i:xiaomuxia:1', 'i:tongbi:5000|i:wuhun:100|i:qihe:1',
        'hero:suwu|i:yuanbao:50|i:zhaomuling:2', 'i:tongbi:8000|i:wuhun:200|i:cailiaobao:2',
        'i:yuanbao:80|i:zhaomuling:2|i:baoshidai:1', 'i:tongbi:12000|i:wuhun:300|i:danyaoxia:1',
        'hero:banchao|i:yuanbao:100|i:zhaomuling:3']


def bags():
    """Number, type, kind, VIP level, name and contents of every gift bag."""
    found = []
    for row in world.rows('chapters'):
        number = 10 * world.chapters()[row['key']]
        found.append((number + 1, 3, 1, 0, f'{row["name"]}铜箱', row['chest1']))
        found.append((number + 3, 3, 3, 0, f'{row["name"]}金箱', row['chest2']))
    found.append((5000, 1, 0, 0, '每日礼包', 'i:tongbi:2000|i:wuhun:20|i:zhaomuling:1'))
    for vip in range(1, 18):
        found.append((5000 + vip, 1, vip, vip, f'贵宾{vip}级每日礼包',
                      f'i:yuanbao:{10 * vip}|i:tongbi:{5000 * vip}|i:wuhun:{50 * vip}|i:zhaomuling:{1 + vip // 4}'))
    found.append((5100, 2, 0, 0, '首充礼包', 'h:banchao:50|i:yuanbao:100|i:tongbi:50000|i:yingxiongtie:1'))
    for day, gift in enumerate(WEEK, 1):
        found.append((5200 + day, 7, day, 0, f'第{day}天登录礼', gift))
    # The four things that the first nodes of advancement ask for.
    found.append((15, 5, 0, 0, '功勋礼包', 'i:taomupai:1|i:caosheng:1|i:taohuabing:1|i:jiuyuguan:1'))
    for place, soul in enumerate((100, 200, 400)):
        found.append((6040 + place, 6, place, 0, ['积分小礼', '积分中礼', '积分大礼'][place],
                      f'i:hunli:{soul}|i:tongbi:{5000 * (place + 1)}'))
    return found


def gift_bags():
    return [dict(type=kind, subType=sub, name=name, giftBagId=number, vipLevel=vip)
            for number, kind, sub, vip, name, _ in bags()]


def gift_bag_contents():
    return [dict(toolNum=count, name=world.name_of(kind, item), toolId=item, toolType=kind, giftBagId=number)
            for number, *_, contents in bags() for kind, item, count in map(world.thing, contents.split('|'))]


TABLES = {'scene': chapters, 'forces': waves, 'forcesDropTool': drops, 'systemGiftbag': gift_bags,
          'giftbagDropTool': gift_bag_contents}
