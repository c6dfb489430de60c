"""Tables of players' levels and of texts."""
import growth
import world


def levels():
    """One more than there are, for the bar of those at the top."""
    return [dict(userLevel=level, exp=growth.player_exp(level), battleNum=growth.fighters(level),
                 powerMax=100 + level, heroLevelMax=min(level, growth.TOP_LEVEL))
            for level in range(1, growth.TOP_LEVEL + 2)]


def vip_levels():
    money = [0, 10, 100, 300, 500, 1000, 2000, 3000, 5000, 7000, 10000, 15000, 20000, 30000, 50000, 80000, 120000,
             200000]
    return [dict(
        vipLevel=vip, needMoney=money[vip], vipDesc='', reward=0, buyPowerLimit=2 + vip, pkLimit=10 + vip // 2,
        pkBuyTimes=1 + vip, resetForcesTimesLimit=1 + vip // 2, expeditionResetTimes=1 + vip // 6,
        buyTreasureTimesLimit=5 + 3 * vip, openSweep=vip >= 1, openBattleSpeed=vip >= 3,
        manualSweepTimes=vip >= 4, openGoldUpgrade=vip >= 5, openGemBox=vip >= 6, pvpBattleSkip=vip >= 7)
        for vip in range(18)]


def news():
    return [dict(newsid=number, title=row['title'], detail=row['text'])
            for number, row in enumerate(world.words('news'), 1)]


def names():
    return [world.words('family_names')[0]['text'].split(), world.words('name_signs')[0]['text'].split()]


def guide_words():
    """What the guide says at each step, and of each new feature."""
    return {row['key']: row['text'].replace('&', '\n') for kind in ('guide', 'feature') for row in world.words(kind)}


TABLES = {'userLevelExp': levels, 'systemVipLevel': vip_levels}
CLIENT = {'latestnews': news, 'name': names, 'GuideNpcWords': guide_words}
