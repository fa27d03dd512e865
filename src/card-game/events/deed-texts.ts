import { Deed } from '../tables/enums/events.ts';

/** What is asked for, so many times. */
export const deedTexts: Readonly<Record<Deed, (count: number) => string>> = {
  [Deed.Day]: (count) => `来报到${count}天`,
  [Deed.BusyDay]: (count) => `打过早仗${count}天`,
  [Deed.Stage]: (count) => `打赢${count}关`,
  [Deed.CardDraw]: (count) => `抽${count}张卡`,
  [Deed.CoreDraw]: (count) => `开${count}个核心`,
  [Deed.Growth]: (count) => `升级${count}次`,
  [Deed.Talent]: (count) => `点亮${count}个天赋`,
  [Deed.Meal]: (count) => `吃${count}顿饭`,
  [Deed.Talk]: (count) => `道${count}声早安`,
  [Deed.Point]: (count) => `攒${count}点早起值`,
  [Deed.OwnDraw]: (count) => `在这儿抽${count}次`,
  [Deed.Diamonds]: (count) => `花掉${count}钻石`,
  [Deed.PayTickets]: (count) => `花掉${count}张礼包券`,
  [Deed.ArenaWin]: (count) => `擂台赢${count}场`,
  [Deed.ArenaLoss]: (count) => `擂台输${count}场`,
  [Deed.Payment]: (count) => `一共付过${count}元`,
  [Deed.Level]: (count) => `升到${count}级`,
  [Deed.Stars]: (count) => `攒${count}颗星`,
  [Deed.Imprints]: (count) => `收下${count}枚印记`,
  [Deed.GoldenCards]: (count) => `叫醒${count}位金卡`,
};
