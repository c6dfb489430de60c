#include "client/net/RcManager.h"

#include "client/events/Codes.h"
#include "client/events/UserEvents.h"

namespace client::RcManager {
namespace {

struct Row {
  std::string_view act;
  int code;
  std::string_view text;
};

constexpr std::string_view anyAct;  // unless the act has words of its own

constexpr Row ErrorMap[] = {
    {"User.createRq", 2001, "用户昵称长度不符合要求"},
    {"User.createRq", 2002, "用户昵称包含非法文字"},
    {"User.createRq", 2003, "用户昵称为空"},
    {"User.createRq", 2004, "用户昵称重复"},
    {"User.createRq", 2005, "用户名只能包含中文、英文和数字"},
    {"User.createRq", CreatePlayer::createdAlready, "已经创建角色"},
    {"User.resumePowerRq", 2001, "元宝不足"},
    {"User.resumePowerRq", 2002, "今日补充体力的次数已用完"},
    {"Activity.receiveGiftBagRq", 2001, "激活码不正确"},
    {"Activity.receiveGiftBagRq", 2002, "激活码已经使用过"},
    {"Activity.receiveGiftBagRq", 2003, "激活码已经过期"},
    {"Activity.reciveLevelRewardRq", 2001, "请先登记QQ号与手机号"},
    {"User.saveMobileRq", 2001, "请填写正确的QQ号与手机号"},
    {"Scene.sweepRq", 2001, "通关后才能扫荡"},
    {"Hero.advanceRq", 2002, "铜币不足"},
    {"Hero.advanceRq", 2003, "英雄等级不能高于玩家等级"},
    {"Hero.autoAdvanceRq", 2001, "武魂数量不足"},
    {"Hero.autoAdvanceRq", 2002, "铜币不足"},
    {"Hero.autoAdvanceRq", 2003, "不可以超过玩家等级"},
    {"Friend.searchFriendRq", 2001, "没有找到此昵称的玩家"},
    {"Friend.searchFriendRq", 2002, "搜索的玩家已经是好友"},
    {"Friend.searchFriendRq", 2003, "不能添加自己为好友"},
    {"Friend.searchFriendRq", 2004, "查找的玩家在您的黑名单中"},
    {"Friend.removeFromBlackListRq", 2001, "这个玩家不在黑名单中"},
    {"Hero.sellRq", 2001, "上阵武将不能分解"},
    {"Meridian.upLevelRq", Code::tooFew, "武魂数量不足"},
    {"Embattle.changeRq", 2001, "已有相同武将在阵上"},
    {"Embattle.changeRq", 2002, "上阵人数已满"},
    {"Embattle.amendRq", 2001, "布阵失败，请重试"},
    {"Equipment.dressRq", 2001, "穿戴装备不匹配"},
    {"Friend.getUserInfoRq", 2001, "没有找到这位玩家"},
    {"Friend.approveAddFriendRq", 2001, "好友数量已达上限"},
    {"Friend.approveAddFriendRq", 2002, "对方好友数量已达上限"},
    {"Friend.sendRequestRq", 2001, "好友数量已达上限"},
    {"Friend.sendRequestRq", 2002, "对方好友数量已达上限"},
    {"Friend.sendRequestRq", 2003, "不能添加自己为好友"},
    {"Email.sendPersonalMailRq", 2001, "找不到收信人"},
    {"Email.sendPersonalMailRq", 2002, "消息不能为空"},
    {"Email.sendPersonalMailRq", 2003, "消息太长了"},
    {"Mall.buyRq", 2001, "背包已经不能再扩充"},
    {"Chat.sendMessageRq", 2001, "内容多于25个字"},
    {"Chat.sendMessageRq", 2002, "该用户在禁言期间"},
    {"Chat.sendMessageRq", 2003, "30秒内连续在频道连续发内容超过5次"},
    {"Chat.sendMessageRq", 2004, "消息不能为空"},
    {"Chat.sendMessageRq", 2005, "私聊玩家不存在"},
    {"Chat.sendMessageRq", 2006, "私聊玩家不在线"},
    {"Chat.sendMessageRq", 2007, "聊天内容包含不合法的内容"},
    {"Chat.sendMessageRq", 2008, "您说话太快了,请先停下来喝杯茶吧"},
    {"Chat.sendMessageRq", 2009, "世界聊天需要vip等级1开放"},
    {"Battle.fightRq", 2001, "现在不能出战"},
    {"Battle.fightRq", 2002, "找不到这位对手"},
    {"Expedition.changePosRq", 2001, "该武将已阵亡，不可上阵"},
    {"Expedition.changePosRq", 2002, "已有相同武将在阵上"},
    {"Contest.regRq", 2001, "现在不是报名时间"},
    {"Contest.regRq", 2002, "还在休整中，请稍候"},
    {"Contest.regRq", 2003, "你已经占有席位"},
    {"Contest.regRq", 2004, "还没有武将上阵"},
    {"Contest.getReportRq", 2001, "没有战报"},
    {"Contest.betRq", 2001, "用户铜币不足"},
    {"Contest.betRq", 2002, "用户已经下注"},
    {"Contest.betRq", 2003, "还未到下注时间"},
    {"Contest.betRq", 2004, "用户是16强玩家之一，不可以下注"},
    {"Arena.refreshRq", 2001, "没有别的对手了"},
    {"OnlyOne.matcherRq", 2002, "还没有武将上阵"},
    {"OnlyOne.matcherRq", 2003, "精力不足"},
    {"OnlyOne.changePosRq", 2001, "上阵人数已满"},
    {"OnlyOne.changePosRq", 2002, "已有相同武将在阵上"},
    {anyAct, Code::tooFew, "数量不足"},
    {anyAct, Code::bagFull, "背包已满"},
    {anyAct, Code::tooFewIngots, "元宝不足"},
    {anyAct, Code::tooLittleCopper, "铜币不足"},
    {anyAct, Code::levelTooLow, "等级不足"},
    {anyAct, Code::tooLittleStamina, "体力不足"},
    {anyAct, Code::usedUp, "今日次数已用完"},
    {anyAct, Code::gone, "已经没有了"},
};

const Row* find(std::string_view act, int code) {
  for (const Row& row : ErrorMap)
    if (row.act == act && row.code == code) return &row;
  return nullptr;
}

}  // namespace

std::optional<Refusal> getError(std::string_view act, int code) {
  const Row* row = find(act, code);
  if (!row) row = find(anyAct, code);
  if (!row) return std::nullopt;
  return Refusal{row->text, act == "Chat.sendMessageRq" ||
                                (act == "User.createRq" && code == CreatePlayer::createdAlready)};
}

}  // namespace client::RcManager
