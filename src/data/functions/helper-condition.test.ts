import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { FunctionType as Type } from '../../core/enums/function-type.ts';
import { BattleType } from '../../core/enums/game.ts';
import { DAY } from '../../core/time/calendar.ts';
import { pass } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { replaceController } from '../../ui/controller/registry.ts';
import { Helper_Condition } from './helper-condition.ts';

const helper = new Helper_Condition();

/** Arguments of all opened screens, latest last. */
const opened: unknown[][] = [];
/**
 * Has the members that `Goto` uses on an open shop. A tab change is kept in `tabs` and not in
 * `opened`, so the two ways of reaching a tab can be told apart.
 */
class Place extends BIZBase {
  tabs: number[] = [];
  materialShopGoTo: unknown;
  override OnActive(...args: unknown[]): void {
    opened.push([this.Name, ...args]);
  }
  ChangeToTap(tab: number): void {
    this.tabs.push(tab);
  }
}
// A jump target that is missing here would leave no entry in `opened`.
for (const name of [
  'BIZHome',
  'BIZShop',
  'BIZBases',
  'BIZBag',
  'BIZChat',
  'BIZWall',
  'BIZRank',
  'BIZWeapon',
  'BIZGang',
  'BIZWorldBoss',
])
  replaceController(name, class extends Place {});

const focus = () => APP.BIZ.Focus as Place;
/** Jumps from the screen `from`, and returns the arguments with which the target was opened. */
async function jump(from: string, id: Type, ...args: [unknown?, unknown?]): Promise<unknown[] | undefined> {
  // A screen that is in focus already isn't activated again, so its pop-ups from the previous jump
  // are still there.
  if (focus()?.Name !== from) APP.BIZ.Active(from);
  await pass(0);
  // Drops the entry of `from` itself, so that undefined means that `Goto` opened nothing.
  opened.length = 0;
  helper.Goto(id, ...args);
  return opened.at(-1);
}

function player(level: number, serverDay = 1): void {
  APP.DATA.Role.level = level;
  vi.spyOn(APP.TIME, 'RealNow').mockReturnValue(1_700_000_000);
  // The opening day counts as day 1: for day 3, the server opened two days before the fixed time.
  APP.DATA.serverOpenTime = 1_700_000_000 - (serverDay - 1) * DAY;
}

beforeAll(async () => {
  await startGame();
  APP.BIZ.Active('BIZHome');
});
beforeEach(() => player(100, 100));

// A toast names only what is still missing: at level 22 on day 3 the day is met and just the level
// appears, at level 20 on day 2 both do.
it.each([
  [22, 3, Type.GuildBoss, '等级达到23级后开启'],
  [20, 2, Type.GuildBoss, '等级达到23级后,开服第3天开启'],
  [25, 2, Type.AbyssChallenge, '开服第4天开启'],
  [25, 4, Type.AbyssChallenge, null],
  [1, 1, Type.CoinShop, null],
])('at level %i on day %i, function %i shows %s', (level, day, id, toast) => {
  player(level, day);
  const shown = vi.spyOn(APP.Tips, 'Show_AutoClose').mockClear();
  // The silent check has to come first, as the second one may show the toast.
  expect(helper.IsFunctionOpenNew(id, true)).toBe(toast === null);
  expect(shown).not.toHaveBeenCalled();
  expect(helper.IsFunctionOpenNew(id)).toBe(toast === null);
  expect(shown.mock.calls).toEqual(toast === null ? [] : [[toast, 1.5]]);
});

it('leads to the guild only players who may join one', async () => {
  const shown = vi.spyOn(APP.Tips, 'Show_AutoClose').mockClear();
  player(11);
  // Whatever leads to `BIZGang` must also pass the check for `Type.Guild`.
  expect(await jump('BIZBag', Type.GuildStore)).toBeUndefined();
  expect(shown.mock.lastCall).toEqual(['等级达到12级后开启', 1.5]);
  player(12);
  expect((await jump('BIZBag', Type.GuildStore))?.[0]).toBe('BIZGang');
});

it('treats an unknown function as open, but opens nothing for it', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(helper.IsFunctionOpenNew(9999, true, true)).toEqual([true]);
  expect(error).toHaveBeenCalledWith('Function type: 9999 not found.');
  expect(await jump('BIZBag', 9999 as Type)).toBeUndefined();
  expect(await jump('BIZBag', Type.ArcaneSkill)).toBeUndefined();
});

it('counts the main stages that were won', () => {
  const won = (count: number) => helper.IsConditionEnoughNew(2, count);
  APP.DATA.Stage.Clear();
  // Without any stage record even a count of 0 isn't met.
  expect(won(0)).toBe(false);
  APP.DATA.Stage.SetData({ stage: [{ tp: BattleType.Main, stage_id: 1030 }] });
  // The highest stage itself isn't counted as won: `levId` 3 gives 3 - 1 = 2 wins.
  expect([won(2), won(3)]).toEqual([true, false]);
  expect(helper.GetConditionContentNew(2, 3)).toBe('通关第3关后');
  // A condition of an unsupported kind is never met.
  expect(helper.IsConditionEnoughNew(5, 0)).toBe(false);
});

it('opens a function’s screen at the right tab', async () => {
  expect(await jump('BIZBag', Type.CoinShop)).toEqual(['BIZShop', undefined, 1]);
  expect(await jump('BIZBag', Type.MaterialShop, 3012001)).toEqual(['BIZShop', 0, 1]);
  expect(focus().materialShopGoTo).toBe(3012001);
  // -1 reaches the screen as undefined, so its default applies.
  expect(await jump('BIZBag', Type.Rank, 25, -1)).toEqual(['BIZRank', 25, undefined]);
  expect(await jump('BIZBag', Type.Chat)).toEqual(['BIZChat', 3, undefined]);
  expect([focus().Name, APP.BIZ.IsAdditived('BIZChat')]).toEqual(['BIZBag', true]);
});

it('switches the tab of an open shop', async () => {
  expect(await jump('BIZShop', Type.CoinShop)).toBeUndefined();
  await jump('BIZShop', Type.MaterialShop, 7);
  // This function has no entry in `SHOP_TABS`, so the open shop keeps its tab and `tabs` gets no
  // third entry.
  await jump('BIZShop', Type.ShopNormalGacha);
  expect([focus().tabs, focus().materialShopGoTo]).toEqual([[1, 1], 7]);
});

it('uncovers a pop-up that is open already', async () => {
  await jump('BIZHome', Type.Chat);
  const chat = focus().GetBranch('BIZChat');
  APP.BIZ.Additive('BIZRank');
  // The pop-up above is closed and the same chat instance remains, without a second `OnActive`.
  expect([await jump('BIZHome', Type.Chat), focus().activeBranches()]).toEqual([undefined, [chat]]);
});

it('returns to the page to which a link leads, if the player is above it already', async () => {
  await jump('BIZWorldBoss', Type.Rank);
  expect(await jump('BIZWorldBoss', Type.WorldBoss)).toBeUndefined();
  expect([focus().Name, focus().BranchDic.size]).toEqual(['BIZWorldBoss', 0]);
});

it('closes pop-ups before a jump', async () => {
  await jump('BIZBases', Type.Rank);
  // The ranking is still open over `BIZBases` here; `Goto` closes it before it adds the wall.
  expect(await jump('BIZBases', Type.WallSkin)).toEqual(['BIZWall', 1, undefined]);
  expect([...focus().BranchDic.keys()]).toEqual(['BIZWall']);
  expect(await jump('BIZBases', Type.Home)).toEqual(['BIZHome']);
  await jump('BIZHome', Type.Chat);
  // The player is at home already, so the jump only closes the chat.
  expect(await jump('BIZHome', Type.Stage)).toBeUndefined();
  expect(focus().BranchDic.size).toBe(0);
});
